using System.Numerics;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>Answers at once whether the first hand is kept.</summary>
public sealed class UnseenStartingHand : IStartingHand
{
    /// <summary>Whoever plays the battle may ask for another hand; null keeps every one.</summary>
    public Func<IReadOnlyList<CardBehaviorData>, bool>? Keeps { get; set; }

    public void OnShow(CombatStartPhase parent, List<CardBehaviorData> cards)
    {
        if (Keeps?.Invoke(cards) == false) parent.OnRedraw();
        else parent.OnKeep(cards.ConvertAll(static card => (card, Vector2.Zero)));
    }

    public void Hide()
    {
    }
}
