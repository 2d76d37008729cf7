using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;

namespace Mythloom.Game.Effects;

/// <summary>Something that changes what a card is: a modifier on the card itself, or one on every card of a hand.</summary>
public interface ICardModifier
{
    string ID { get; }

    CardBehaviorModifierType modifierType { get; }

    /// <summary>It has changed since the hand was last worked out.</summary>
    bool IsDirty { get; }

    void AddModStack(int stack);

    /// <summary>A moment of that kind has passed. True when the modifier has run out.</summary>
    bool OnCheckStack(StatModLifeTimeType lifeTimeType);

    void Apply(ref CardExecutingInfo target, CardBehaviorData dataOwner, IUnit? owner, DeckIndex deck);

    /// <summary>Rewrites the card's description and answers it with what now happens to the card after play.</summary>
    (string des, CardConsumeType consumeType) ProcessDes(string des, CardConsumeType baseCardConsume, List<CardEffect> cardEffectAdded);

    IReadOnlyList<float> Params { get; }
}
