using Mythloom.Game.Effects;

namespace Mythloom.Game.Deck;

/// <summary>Cards that were moved from one pile to the other.</summary>
/// <param name="Count">How many flying cards to show.</param>
public readonly record struct PileMove(int Count, IReadOnlyList<CardBehaviorData> Cards)
{
    public static readonly PileMove None = new(0, []);
}
