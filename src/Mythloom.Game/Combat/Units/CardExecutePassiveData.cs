using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>A card that was played, whether it was the first or last in hand, and the cards that the player gave up for it.</summary>
public readonly struct CardExecutePassiveData(CardBehaviorData data, bool isEdge, List<CardBehaviorData>? given = null)
{
    public readonly CardBehaviorData _data = data;
    public readonly bool _isEdge = isEdge;
    public readonly List<CardBehaviorData>? _given = given;
}
