using System.Numerics;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>Keeps the first hand at once.</summary>
public sealed class UnseenStartingHand : IStartingHand
{
    public void OnShow(CombatStartPhase parent, List<CardBehaviorData> cards) => parent.OnKeep(cards.ConvertAll(static card => (card, Vector2.Zero)));

    public void Hide()
    {
    }
}
