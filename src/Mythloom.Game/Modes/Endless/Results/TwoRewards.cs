using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>The summon and the usable items at the end of a loop or an expedition. The first one claimed is free, the second costs feathers.</summary>
public abstract class TwoRewards
{
    public abstract ConfigEndlessDifficultyLevelRecord Difficulty { get; }

    /// <summary>The heroes that can be summoned, highest tier first.</summary>
    public abstract List<int> Heroes { get; }

    /// <summary>The rewards that were not claimed yet.</summary>
    public abstract List<EndloopRewardType> Open { get; }

    public abstract int Claimed { get; }

    /// <summary>The price of the next claim in feathers.</summary>
    public int Price => PriceAfter(Claimed);

    /// <summary>The price of the other reward once one is claimed.</summary>
    public int SecondPrice => PriceAfter(1);

    public bool CanPay => DataAPIController.IsEnoughFeatherInRun(Price);

    public List<WeightElement> ConsumablePool =>
        ConfigController.ConfigEndloopConsumableDropPool.GetRecordByKeySearch(Difficulty.consumableItemDropPool)!.pool;

    /// <summary>Gives a reward, and saves claim and price in the same step. Returns false if it was claimed already or can't be paid.</summary>
    /// <param name="onSeen">The player has closed the reward's popup. A summon with a view of its own does not call it.</param>
    public virtual bool TryClaim(EndloopRewardType type, Action? onSeen = null)
    {
        if (!Open.Contains(type) || !CanPay) return false;

        var handler = type == EndloopRewardType.SpecialSummon
            ? Summon(onSeen)
            : new EndloopConsumableReward(ConsumablePool, Difficulty.consumableItemDropQuantity, onSeen);
        handler.OnActive(isGiven =>
        {
            if (!isGiven) return;
            if (Price > 0) DataInventoryAPI.SubtractItem(Item.Currency(CurrencyType.PhoenixFeather, Price));
            Record(type);
        });
        return true;
    }

    protected abstract IRewardHandler Summon(Action? onSeen);

    /// <summary>Removes the reward from <see cref="Open"/> and counts the claim.</summary>
    protected abstract void Record(EndloopRewardType type);

    static int PriceAfter(int claims) => Math.Max(claims, 0) * GameConfig.instance.config.endloopRewardCost;
}
