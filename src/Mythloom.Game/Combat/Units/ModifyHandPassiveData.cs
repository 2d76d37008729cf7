using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>Cards that left the hand, and the reason.</summary>
public readonly struct ModifyHandPassiveData(List<CardBehaviorData> card, ModifyHandType consumeDiscard)
{
    public readonly List<CardBehaviorData> Card = card;
    public readonly ModifyHandType ConsumeDiscard = consumeDiscard;
}
