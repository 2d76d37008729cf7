using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>Cards that left the hand, and the reason.</summary>
public readonly struct ModifyHandPassiveData(List<CardBehaviorData> card, ModifyHandType consumeDiscard)
{
    public readonly List<CardBehaviorData> Card = card;
    public readonly ModifyHandType ConsumeDiscard = consumeDiscard;
}
