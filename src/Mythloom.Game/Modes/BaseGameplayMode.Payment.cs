using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>The money that a run gives to the account, and its curses.</summary>
public abstract partial class BaseGameplayMode
{
    /// <summary>The curses of the mode, without those removed during the run. Some events add others to the same list, which do count.</summary>
    public IReadOnlyList<int> GetDiffCurseIndices()
    {
        HashSet<int> curses = [.. GetOriginalDiffCurseIndices()];
        if (curses.Count == 0) return [];
        curses.SymmetricExceptWith(DataAPIController.GetData<List<int>?>(DataPath.STAGE_EVENT_REMOVE_MONSTER_PASSIVE_ID) ?? []);
        return [.. curses];
    }

    /// <summary>Transfers the run's money to the account at its end. Class coins are kept completely.</summary>
    /// <param name="goldKeep">The share that is kept.</param>
    /// <param name="gemKeep">The share that is kept.</param>
    public static (int Gold, int Gems) WithdrawInventoryCurrency(float goldKeep, float gemKeep)
    {
        if (DataAPIController.GetData<Dictionary<string, int>?>(DataPath.IN_RUN_CURRENCY_DATA) is not { } purse) return (0, 0);
        var kept = (Gold: AddShare(CurrencyType.Gold, goldKeep), Gems: AddShare(CurrencyType.Diamonds, gemKeep));
        foreach (var (key, amount) in DataAPIController.GetData<Dictionary<string, int>?>(DataPath.IN_RUN_CLASS_CURRENCY) ?? [])
            DataAPIController.ChangeAmountIntData(amount, DataPath.DIC_CLASS_CURRENCY_DATA, StringUtility.GetKey(key), true);
        return kept;

        int AddShare(CurrencyType type, float share)
        {
            int amount = (int)MathF.Floor(purse.GetValueOrDefault(StringUtility.ToKey(type)) * share);
            DataInventoryAPI.AddItem(Item.Currency(type, amount));
            return amount;
        }
    }

    [UnusedByGame]
    public static int GetRewardCurrencyValue(CurrencyRewardData data, float multiplier, int stage) =>
        CurrencyRewardManager.GetRewardValue(data, multiplier, stage);

    /// <summary>An amount that grows with the stage; unchanged if there is no data.</summary>
    [UnusedByGame]
    public int GetRewardCurrencyValue(int amount, CurrencyRewardData? data, float factor) => data is null
        ? amount
        : (int)MathF.Ceiling(data.Factors[0] * UtilitiesFunction.CubeRoot(data.Factors[1] * World.CurrentStage + data.Factors[2]) * factor + amount);

    [UnusedByGame]
    public static float GetClassCurrencyValue(IReadOnlyList<float> baseValue, int stage) => baseValue[0] + baseValue[1] * stage;
}
