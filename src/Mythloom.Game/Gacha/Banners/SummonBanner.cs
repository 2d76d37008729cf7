using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Gacha;

/// <summary>The rules of a banner, without its screen: what a batch of pulls costs, and the order in which it runs.</summary>
public abstract class SummonBanner
{
    public const int MultiPull = 10;

    /// <summary>Reported to the quests by banners that have no number of their own.</summary>
    protected const int AnyBanner = -1;

    public GachaManager GachaManager { get; } = new();

    public virtual bool IsOpen => true;

    /// <summary>The size of the multi-pull.</summary>
    public virtual int MaxPullLeft => MultiPull;

    public bool IsLimitPull => MaxPullLeft < 1;

    /// <summary>Whether a batch would run if it were paid for.</summary>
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
        // On disk before anything is shown, so that ending the process undoes no roll.
        DataAPIController.SaveIntoDeviceIfDirty();
        return results;
    }

    /// <summary>Credits each result before the next roll, so the second copy of a new hero is a duplicate.</summary>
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

    /// <summary>Before each batch, for a table that depends on the save.</summary>
    protected virtual void Prepare()
    {
    }

    protected virtual void Pay(Item price, bool isMany) => DataInventoryAPI.SubtractItem(price);

    /// <summary>Counts a finished batch.</summary>
    protected abstract void Report(int pulls);

    protected Item CostOf(bool isMany) => isMany ? GachaManager.x10GachaCost : GachaManager.x1GachaCost;

    protected static void Count(Config.TaskType task, int amount, params int[] data) => QuestnAchievementController.instance.Add(task, amount, true, data);
}
