using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.LiveEvents;

/// <summary>Rules shared by both chain deals: six packs that are taken in order. If a cycle ends at a free pack, the player still gets that one.</summary>
/// <param name="path">The save path of the chain's record.</param>
/// <param name="offerKey">Followed by a pack's index, the key of its row in the offer catalogue.</param>
public sealed class PackChain(string path, string offerKey, Func<ConfigFreeChainPack> freePacks, Func<ConfigChainPackRewardPool> pools)
{
    public const int CHAIN_LENGTH = 6;

    /// <summary>Raised when a pack was taken, or a cycle began or ended.</summary>
    public event Action? Changed;

    public ChainDealData? Data => DataAPIController.IsModelNull ? null : DataAPIController.GetRefData<ChainDealData?>(path);

    public bool IsOutOfStock => Data?.CurrentPack >= CHAIN_LENGTH;

    /// <summary>Cycles begin and end only outside battles, because a lost battle would undo the change.</summary>
    internal static bool MayTurn => !DataAPIController.IsModelNull && !DataAPIController.IsUsingTemporaryData;

    /// <summary>The index of the free pack that the player still gets; 0 for none. Saved, so that it isn't lost when the game is closed.</summary>
    internal int OwedPack
    {
        get => DataAPIController.GetData<int>(DataPath.CACHE_INT_FLAG, $"{offerKey}owed");
        private set => DataAPIController.SetData(value, DataPath.CACHE_INT_FLAG, $"{offerKey}owed");
    }

    public ChainPackUIData GetPack(int index)
    {
        int current = Data?.CurrentPack ?? 0;
        var state = index < current ? PackState.Claimed : index == current ? PackState.Current : PackState.Lock;
        return new(index, TypeOf(index), state, ContentsOf(index)) { SelectedItem = Data?.BuyDic.GetSafe(index, default) ?? default };
    }

    public IReadOnlyList<Item> PoolOf(int index) => pools().GetRecordByKeySearch(index)?.rewardPool ?? [];

    /// <summary>Does nothing unless it is the current pack and the chosen item is in its pool.</summary>
    internal void Claim(ChainPackUIData pack)
    {
        if (Data is not { } data || pack.ID != data.CurrentPack || !PoolOf(pack.ID).Contains(pack.SelectedItem)) return;
        data.BuyDic[data.CurrentPack++] = pack.SelectedItem;
        DataAPIController.SetData(data, path);
        RewardGiver.Give([.. ContentsOf(pack.ID), pack.SelectedItem]);
        Changed?.Invoke();
    }

    /// <summary>Starts a new cycle. If the old one ended at a free pack, the player still gets it, unless an earlier one is waiting.</summary>
    internal void Turn(DateTime time)
    {
        if (Data is { } ended && TypeOf(ended.CurrentPack) == PackType.Free && OwedPack == 0) OwedPack = ended.CurrentPack;
        DataAPIController.SetData(new ChainDealData { StartTime = time }, path);
        Changed?.Invoke();
    }

    /// <summary>Gives the free pack of an ended cycle, with a random choice.</summary>
    internal bool WithdrawReward(out List<Item> rewards)
    {
        rewards = [];
        if (OwedPack is not (> 0 and int pack)) return false;
        OwedPack = 0;
        rewards.AddRange(ContentsOf(pack));
        if (rewards.Count > 0 && PoolOf(pack) is { Count: > 0 } pool) rewards.Add(pool[Chance.Range(0, pool.Count)]);
        DataInventoryAPI.AddItems(rewards);
        return rewards.Count > 0;
    }

    static PackType TypeOf(int index) => index % 2 == 1 ? PackType.Free : PackType.Cost;

    List<Item> ContentsOf(int index) => TypeOf(index) == PackType.Free
        ? freePacks().GetRecordByKeySearch(index)?.rewards ?? []
        : ConfigController.ConfigIAP.GetRecordByKeySearch(offerKey + index)?.rewardItems ?? [];
}
