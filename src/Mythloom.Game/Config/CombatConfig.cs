namespace Mythloom.Game.Config;

/// <summary>What battles and cards agree on.</summary>
public static class CombatConfig
{
    public const string LAST_CARD_PLAYED_KEY = "LAST_CARD_PLAYED";
    public const string LAST_COMSUMED_CARD_PLAYED_KEY = "LAST_CONSUMED_CARD_PLAYED";

    /// <summary>Health or poison worth one mana.</summary>
    const int PointsPerMana = 5;

    /// <summary>Changes of costs are written in mana; a card paid in Health or poison takes them in its own points.</summary>
    public static int ConvertCost(CardCostType costType, int cost) => costType is CardCostType.HP or CardCostType.Posion ? cost * PointsPerMana : cost;
}
