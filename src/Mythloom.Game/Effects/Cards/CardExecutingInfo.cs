using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

/// <summary>A card's current cost, keywords, types and souls, after everything that changes it.</summary>
public struct CardExecutingInfo
{
    bool isOwnEffects, isOwnTypes;

    public CardExecutingInfo(ConfigCardDataRecord record)
    {
        costType = record.costType;
        cost = record.cost;
        costModifier = 1;
        cardEffects = record.cardEffects;
        cardType = record.cardType;
        soulType = record.soulType;
        consumeType = record.cardConsumeType;
        combo = record.soul;
        executeTime = 1;
    }

    public CardCostType costType;

    /// <summary>Below 0 the card spends all energy of its kind.</summary>
    public float cost;

    /// <summary>Multiplies costs in Health and Block.</summary>
    public float costModifier;

    /// <summary>1 when the card has become cheaper, -1 when more expensive.</summary>
    public int costMod;

    /// <summary>Shared with the table until the card changes it: read only.</summary>
    public List<CardEffect> cardEffects { get; private set; }

    /// <summary>Shared with the table until the card changes it: read only.</summary>
    public List<CardType> cardType { get; private set; }

    public ComboType soulType;
    public CardConsumeType consumeType;

    /// <summary>A modifier has set the mana cost to a fixed value; other changes are ignored.</summary>
    public bool isSetMana;

    /// <summary>Souls the card gives. A negative n means the energy spent plus (-n - 1).</summary>
    public int combo;

    /// <summary>How many times one play runs the card.</summary>
    public int executeTime;

    /// <summary>Whether a card with the other values shows the same.</summary>
    public readonly bool LooksLike(in CardExecutingInfo other) =>
        (cost, costType, soulType, consumeType, combo) == (other.cost, other.costType, other.soulType, other.consumeType, other.combo)
        && AreEqual(cardEffects, other.cardEffects) && AreEqual(cardType, other.cardType);

    /// <summary>Returns false if the card has it already.</summary>
    public bool Add(CardEffect effect)
    {
        if (cardEffects.Contains(effect)) return false;
        OwnEffects().Add(effect);
        return true;
    }

    /// <summary>Returns false if the card doesn't have it.</summary>
    public bool Remove(CardEffect effect) => cardEffects.Contains(effect) && OwnEffects().Remove(effect);

    public void Add(CardType type)
    {
        if (cardType.Contains(type)) return;
        if (!isOwnTypes) cardType = [.. cardType];
        isOwnTypes = true;
        cardType.Add(type);
    }

    static bool AreEqual<T>(List<T> all, List<T>? others) => ReferenceEquals(all, others) || others is not null && all.SequenceEqual(others);

    List<CardEffect> OwnEffects()
    {
        if (!isOwnEffects) cardEffects = [.. cardEffects];
        isOwnEffects = true;
        return cardEffects;
    }
}
