namespace Mythloom.Game.Config;

/// <summary>The heroes that earn more in the endless mode for a while.</summary>
public sealed class ConfigEndlessBonus : SingleDataCreator<ConfigEndlessBonus>
{
    /// <summary>How many heroes the player must own before any get the bonus.</summary>
    public int unlockAmountToObtainBonus;

    /// <summary>The share of the owned heroes that is chosen.</summary>
    public float percentAmountOfHero;
    public float percentBonusCurrency;

    /// <summary>The chance that a newly summoned hero joins them.</summary>
    public float chanceToGetBonusWhenSummon;

    /// <summary>The price of each new draw. The number of entries limits the draws.</summary>
    public List<int> refreshCost = [];
}
