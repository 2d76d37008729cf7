using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Gacha;

/// <summary>The rules of a banner without its screen: the price of pulls, and the steps of a pull.</summary>
public abstract class SummonBanner
{
    public const int MultiPull = 10;

    /// <summary>Reported to the quests by banners without a number of their own.</summary>
    protected const int AnyBanner = -1;

    public GachaManager GachaManager { get; } = new();

    public virtual bool IsOpen => true;

    /// <summary>The size of the multi-pull.</summary>
    public virtual int MaxPullLeft => MultiPull;

    public bool IsLimitPull => MaxPullLeft < 1;

    /// <summary>Whether pulls are possible, apart from the price.</summary>
    public bool CanPull => IsOpen && !IsLimitPull && GachaManager.CanRoll;

    protected virtual int[]? Wishlist => null;

    public virtual SummonPrice PriceOf(bool isMany) => new(CostOf(isMany));

    /// <summary>Pays, rolls, credits and saves one pull or the multi-pull. Null, and nothing changes, when it cannot run or cannot be paid.</summary>
    public List<GachaResultData>? Pull(bool isMany)
    {
        Prepare();
        if (!CanPull || PriceOf(isMany).Payable is not { } price) return null;

        GachaManager.SetSeed(DataAPIController.GetData<int>(DataPath.GACHA_SEED));
        Pay(price, isMany);
        var results = ExecuteGacha(isMany ? MaxPullLeft : 1);
        DataAPIController.UpdateSeed();
        Report(results.Count);
        // Saved to disk before anything is shown, so that closing the game can't undo a pull.
        DataAPIController.SaveIntoDeviceIfDirty();
        return results;
    }

    /// <summary>Adds each result to the account before the next roll, so that a second copy of a new hero counts as a duplicate.</summary>
    protected virtual List<GachaResultData> ExecuteGacha(int time)
    {
        List<GachaResultData> results = [];
        int[]? wishlist = Wishlist;
        for (int i = 0; i < time; i++)
        {
            results.Add(GachaManager.Gacha(wishlist));
            DataInventoryAPI.AddItem(results[i].Credited);
        }
        HeroCollection.SetDirty();
        return results;
    }

    /// <summary>Called before pulls, for tables that depend on the save.</summary>
    protected virtual void Prepare() { }

    protected virtual void Pay(Item price, bool isMany) => DataInventoryAPI.SubtractItem(price);

    /// <summary>Reports finished pulls to the quests.</summary>
    protected abstract void Report(int pulls);

    protected Item CostOf(bool isMany) => isMany ? GachaManager.x10GachaCost : GachaManager.x1GachaCost;

    protected static void Count(Config.TaskType task, int amount, params int[] data) => QuestnAchievementController.instance.Add(task, amount, true, data);
}
