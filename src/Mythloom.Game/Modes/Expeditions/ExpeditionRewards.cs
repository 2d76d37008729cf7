using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>The two rewards after a successful expedition: the first that is taken is free, the second costs feathers. They are not saved.</summary>
/// <param name="pool">The characters that it has met.</param>
public sealed class ExpeditionRewards(int diff, IReadOnlyList<int> pool)
{
    public ConfigEndlessDifficultyLevelRecord Difficulty { get; } = AutoModeDataAPI.DifficultyOf(diff);

    public List<EndloopRewardType> Open { get; } = [EndloopRewardType.SpecialSummon, EndloopRewardType.ConsumableItem];

    public int Claimed { get; private set; }

    /// <summary>Of the next claim, in feathers.</summary>
    public int Price => Claimed * GameConfig.instance.config.endloopRewardCost;

    public bool CanPay => DataAPIController.IsEnoughFeatherInRun(Price);

    public List<int> Heroes => EndlessGachaPuller.HeroesAmong(pool);

    public List<WeightElement> ConsumablePool =>
        ConfigController.ConfigEndloopConsumableDropPool.GetRecordByKeySearch(Difficulty.consumableItemDropPool)!.pool;

    /// <summary>False if the reward is taken already or cannot be paid.</summary>
    /// <param name="onSeen">The player has closed its popup.</param>
    public bool TryClaim(EndloopRewardType type, Action? onSeen = null)
    {
        if (!CanPay || !Open.Remove(type)) return false;
        IRewardHandler handler = type == EndloopRewardType.SpecialSummon
            ? new FixPoolSummonReward(Difficulty.gachaAmount, pool, diff * DataEndlessModeAPI.STAGE_EACH_DIFF - 1, onSeen)
            : new EndloopConsumableReward(ConsumablePool, Difficulty.consumableItemDropQuantity, onSeen);
        handler.OnActive(_ =>
        {
            if (Price > 0) DataInventoryAPI.SubtractItem(Item.Currency(CurrencyType.PhoenixFeather, Price));
            Claimed++;
        });
        return true;
    }
}
