namespace Mythloom.Game.Config;

/// <summary>Rules about costs that battles and cards share.</summary>
public static class CombatConfig
{
    public const string LAST_CARD_PLAYED_KEY = "LAST_CARD_PLAYED";
    public const string LAST_COMSUMED_CARD_PLAYED_KEY = "LAST_CONSUMED_CARD_PLAYED";

    /// <summary>Health or poison worth one mana.</summary>
    const int PointsPerMana = 5;

    /// <summary>Converts a change of cost, which is written in mana, for a card that costs Health or poison.</summary>
    public static int ConvertCost(CardCostType costType, int cost) => costType is CardCostType.HP or CardCostType.Posion ? cost * PointsPerMana : cost;
}
