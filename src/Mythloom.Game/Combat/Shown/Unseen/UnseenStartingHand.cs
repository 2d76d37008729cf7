using System.Numerics;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>Decides at once whether the starting hand is kept.</summary>
public sealed class UnseenStartingHand : IStartingHand
{
    /// <summary>Decides whether the starting hand is kept; null keeps it always. Computer players can set it.</summary>
    public Func<IReadOnlyList<CardBehaviorData>, bool>? Keeps { get; set; }

    public void OnShow(CombatStartPhase parent, List<CardBehaviorData> cards)
    {
        if (Keeps?.Invoke(cards) == false) parent.OnRedraw();
        else parent.OnKeep(cards.ConvertAll(static card => (card, Vector2.Zero)));
    }

    public void Hide() { }
}
