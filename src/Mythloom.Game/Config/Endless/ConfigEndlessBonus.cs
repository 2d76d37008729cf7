namespace Mythloom.Game.Config;

/// <summary>The heroes who earn more in the endless mode for a while.</summary>
public sealed class ConfigEndlessBonus : SingleDataCreator<ConfigEndlessBonus>
{
    /// <summary>How many heroes one must own before there are any.</summary>
    public int unlockAmountToObtainBonus;

    /// <summary>The share of the owned heroes that is chosen.</summary>
    public float percentAmountOfHero;
    public float percentBonusCurrency;

    /// <summary>The chance that a newly summoned hero joins them.</summary>
    public float chanceToGetBonusWhenSummon;

    /// <summary>One entry for each time that they can be drawn anew.</summary>
    public List<int> refreshCost = [];
}
