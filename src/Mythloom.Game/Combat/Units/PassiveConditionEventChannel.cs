using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>Tells the passives of one side what happens.</summary>
public sealed class PassiveConditionEventChannel;

public readonly struct ModifyHandPassiveData(List<CardBehaviorData> card, ModifyHandType consumeDiscard)
{
    public readonly List<CardBehaviorData> Card = card;
    public readonly ModifyHandType ConsumeDiscard = consumeDiscard;
}

public readonly struct CardExecutePassiveData(CardBehaviorData data, bool isEdge)
{
    public readonly CardBehaviorData _data = data;
    public readonly bool _isEdge = isEdge;
}
