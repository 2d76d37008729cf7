using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

/// <summary>Changes a card's values: a modifier on the card itself, or one on every card in hand.</summary>
public interface ICardModifier
{
    string ID { get; }

    CardBehaviorModifierType modifierType { get; }

    /// <summary>True when it has changed since the cards in hand were last calculated.</summary>
    bool IsDirty { get; }

    /// <summary>Whether it affected the last card that was calculated, so the description of that card must mention it.</summary>
    bool IsActive { get; }

    void AddModStack(int stack);

    /// <summary>Called when an event of that kind has happened. Returns true when the modifier has run out.</summary>
    bool OnCheckStack(StatModLifeTimeType lifeTimeType);

    void Apply(ref CardExecutingInfo target, CardBehaviorData dataOwner, IUnit? owner, DeckIndex deck);

    /// <summary>Rewrites the description of a card that it affects; also returns what happens to the card after it is played.</summary>
    (string des, CardConsumeType consumeType) ProcessDes(string des, CardConsumeType baseCardConsume, List<CardEffect> cardEffectAdded);

    IReadOnlyList<float> Params { get; }
}
