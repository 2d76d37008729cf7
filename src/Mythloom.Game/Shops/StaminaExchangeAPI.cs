using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Shops;

/// <summary>Turns energy into stones, with a weekly limit, and stones back into energy without one.</summary>
public static class StaminaExchangeAPI
{
    public static int Rate => ConfigController.ConfigPlayerStamina.staminaPerEnergyStone;

    /// <summary>The number of stones that can still be made this week.</summary>
    public static int Allowance => Math.Max(DataAPIController.GetData<int>(DataPath.TIME_CONVERT_STAMINA_STONE_REMAIN), 0);

    public static int MostStonesToMake => Math.Min(Allowance, Held(CurrencyType.Energy) / Rate);

    /// <summary>Limited so that the energy doesn't exceed the range of an int.</summary>
    public static int MostStonesToBreak => Math.Min(Held(CurrencyType.EnergyStone), (int.MaxValue - Held(CurrencyType.Energy)) / Rate);

    public static bool TryMakeStones(int stones)
    {
        if (stones < 1 || stones > MostStonesToMake) return false;
        DataAPIController.ChangeAmountIntData(-stones, DataPath.TIME_CONVERT_STAMINA_STONE_REMAIN, isClampZero: true);
        Exchange(Item.Currency(CurrencyType.Energy, stones * Rate), Item.Currency(CurrencyType.EnergyStone, stones));
        return true;
    }

    /// <summary>The energy may exceed its normal maximum.</summary>
    public static bool TryBreakStones(int stones)
    {
        if (stones < 1 || stones > MostStonesToBreak) return false;
        Exchange(Item.Currency(CurrencyType.EnergyStone, stones), Item.Currency(CurrencyType.Energy, stones * Rate));
        return true;
    }

    static int Held(CurrencyType type) => Math.Max(Item.GetItemAmount(Item.Currency(type, 0)), 0);

    static void Exchange(Item given, Item received)
    {
        DataInventoryAPI.SubtractItem(given);
        RewardGiver.Give(received);
    }
}
