using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

/// <summary>What a card is right now, after everything that changes it.</summary>
public struct CardExecutingInfo
{
    public CardCostType costType;

    /// <summary>Below 0 the card takes all of its energy.</summary>
    public float cost;

    /// <summary>Multiplies costs in Health and Block.</summary>
    public float costModifier;

    /// <summary>1 when the card has become cheaper, -1 when dearer.</summary>
    public int costMod;

    public List<ExecuterTargetData> extendedExecuter;
    public List<CardEffect> cardEffects;
    public List<CardType> cardType;
    public ComboType soulType;
    public CardConsumeType consumeType;

    /// <summary>A modifier has set the mana cost outright; changes no longer count.</summary>
    public bool isSetMana;

    /// <summary>Souls the card gives. A negative n stands for the energy spent and -n - 1 more.</summary>
    public int combo;

    /// <summary>How many times one play runs the card.</summary>
    public int executeTime;
}
