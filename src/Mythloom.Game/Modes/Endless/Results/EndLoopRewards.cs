using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>The two rewards after the final boss. The first that is taken is free, the second costs feathers; leaving records the clear.</summary>
public sealed class EndLoopRewards(EndlessGameplayMode mode)
{
    /// <summary>The stored count of claims once the player has left.</summary>
    const int Left = -1;

    /// <summary>The key under which quests count the claims of a run.</summary>
    const int ClaimCounter = 17;

    public ConfigEndlessDifficultyLevelRecord Difficulty => mode.Difficulty;

    /// <summary>Those that are still to be had.</summary>
    public List<EndloopRewardType> Open => DataAPIController.GetData<List<EndloopRewardType>>(DataPath.CURRENT_END_LOOP_REWARD);

    public int Claimed => DataAPIController.GetData<int>(DataPath.END_LOOP_REWARD_CLAIMED);

    /// <summary>The clear is recorded and paid; only <see cref="Finish"/> remains.</summary>
    public bool HasLeft => Claimed == Left;

    /// <summary>Of the next claim, in feathers.</summary>
    public int Price => Math.Max(Claimed, 0) * GameConfig.instance.config.endloopRewardCost;

    public bool CanPay => DataAPIController.IsEnoughFeatherInRun(Price);

    public List<WeightElement> ConsumablePool =>
        ConfigController.ConfigEndloopConsumableDropPool.GetRecordByKeySearch(Difficulty.consumableItemDropPool)!.pool;

    /// <summary>Hands a reward out; claim and price are stored together with the grant. False if it is taken already or cannot be paid.</summary>
    /// <param name="onSeen">The player has closed the popup with the consumables. The summon has a view of its own.</param>
    public bool TryClaim(EndloopRewardType type, Action? onSeen = null)
    {
        if (mode.IsOver || HasLeft || !Open.Contains(type) || !CanPay) return false;

        IRewardHandler handler = type == EndloopRewardType.SpecialSummon
            ? new SpecialSummonReward(Difficulty.gachaAmount)
            : new EndloopConsumableReward(ConsumablePool, Difficulty.consumableItemDropQuantity, onSeen);
        handler.OnActive(isGiven =>
        {
            if (isGiven) Record(type);
        });
        return true;
    }

    /// <summary>Gives up what is not claimed, and records the clear.</summary>
    /// <returns>The rewards of the hero's first clear, which are granted; null for any later one.</returns>
    public List<Item>? Leave()
    {
        if (mode.IsOver || HasLeft) return null;

        DataAPIController.SetData(Left, DataPath.END_LOOP_REWARD_CLAIMED);
        return DataEndlessModeAPI.OnCompletedEndlessDiff(mode.Provider.WorldInformation.IdCharacter, Difficulty.id);
    }

    /// <summary>Ends the run as won.</summary>
    public void Finish()
    {
        Leave();
        mode.OnWin();
    }

    void Record(EndloopRewardType type)
    {
        if (Price > 0) DataInventoryAPI.SubtractItem(Item.Currency(CurrencyType.PhoenixFeather, Price));
        DataAPIController.SetData(Open.FindAll(other => other != type), DataPath.CURRENT_END_LOOP_REWARD);
        DataAPIController.SetData(Claimed + 1, DataPath.END_LOOP_REWARD_CLAIMED);
        DataAPIController.ChangeAmountIntData(1, DataPath.CACHE_INT_FLAG, ClaimCounter, false);
    }
}
