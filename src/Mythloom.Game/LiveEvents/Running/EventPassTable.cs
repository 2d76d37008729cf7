using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.LiveEvents;

/// <summary>The levels and rewards of an event's pass. Index i is level i + 1. Levels beyond the table are loop levels with random rewards.</summary>
public sealed class EventPassTable(ConfigEvent config, bool hasDeluxe)
{
    public IReadOnlyList<RewardPassType> Tracks { get; } =
        hasDeluxe ? [RewardPassType.Free, RewardPassType.Premium, RewardPassType.Deluxe] : [RewardPassType.Free, RewardPassType.Premium];

    /// <summary>The number of levels in the table.</summary>
    public int Count => Levels.Count;

    public int ExpPerLoopLevel => Loop.expPerLoopLevel;

    IReadOnlyList<ConfigBattlePassRecord> Levels => config.ConfigDozuBattlePass?.Records ?? [];
    ConfigDozuEventBattlePass Loop => config.ConfigDozuEventBattlePass!;

    public int LevelAt(int exp) => Count == 0 ? 0 : config.ConfigDozuBattlePass!.GetLevel(exp, ExpPerLoopLevel);

    /// <summary>The experience at which a level begins.</summary>
    public int GetTargetEXP(int level) =>
        level < 1 || Count == 0 ? 0 : level <= Count ? Levels[level - 1].expRequired : Levels[^1].expRequired + ExpPerLoopLevel * (level - Count);

    /// <summary>The experience needed from a level to the next.</summary>
    public int GetTargetDeltaEXP(int level) => GetTargetEXP(level + 1) - GetTargetEXP(level);

    public (int Current, int Required) GetEXPProgress(int exp, int level) => (exp - GetTargetEXP(level), GetTargetDeltaEXP(level));

    /// <summary>The reward of a level on a track; for a loop level the most likely one. <see cref="Item.Free"/> for none.</summary>
    public Item RewardOf(int index, RewardPassType track)
    {
        var (pool, draws) = LoopOf(track);
        var reward = index < Count
            ? Pick(track, Levels[index].freeReward, Levels[index].premiumReward, Levels[index].deluxeReward)
            : pool.MaxBy(static entry => entry.weight) is { } likeliest && draws > 0 ? likeliest.item * draws : default;
        return reward == default || !Tracks.Contains(track) ? Item.Free : reward;
    }

    /// <summary>The unclaimed rewards up to a level, lowest level first.</summary>
    internal IEnumerable<(int Index, RewardPassType Track)> Waiting(NorseEventData data, int level) =>
        from index in Enumerable.Range(0, level)
        from track in Tracks
        where IsOpen(data, index, track)
        select (index, track);

    internal bool IsOpen(NorseEventData data, int index, RewardPassType track) => !IsClaimed(data, index, track) && RewardOf(index, track) != Item.Free;

    internal bool IsClaimed(NorseEventData data, int index, RewardPassType track) =>
        index < Count ? FlagsOf(data, track).GetSafe(index, false) : LoopsOf(data, track).Contains(index);

    /// <summary>Marks a reward as claimed and returns its items.</summary>
    internal List<Item> Claim(NorseEventData data, int index, RewardPassType track)
    {
        if (index >= Count)
        {
            LoopsOf(data, track).Add(index);
            var (pool, draws) = LoopOf(track);
            return [.. Enumerable.Range(0, draws).Select(_ => RandomFromWeight<Item>.GetRandomItemFromItemWeight(pool))];
        }
        Fit(ref data.freeBattlePassRewardClaimed);
        Fit(ref data.premiumBattlePassRewardClaimed);
        Fit(ref data.deluxeBattlePassRewardClaimed);
        FlagsOf(data, track)[index] = true;
        return [RewardOf(index, track)];
    }

    static T Pick<T>(RewardPassType track, T free, T premium, T deluxe) => track switch
    {
        RewardPassType.Free => free,
        RewardPassType.Premium => premium,
        RewardPassType.Deluxe => deluxe,
        _ => throw new ArgumentOutOfRangeException(nameof(track), track, "No pass has this track."),
    };

    static bool[] FlagsOf(NorseEventData data, RewardPassType track) =>
        Pick(track, data.freeBattlePassRewardClaimed, data.premiumBattlePassRewardClaimed, data.deluxeBattlePassRewardClaimed);

    static List<int> LoopsOf(NorseEventData data, RewardPassType track) =>
        Pick(track, data.freeLoopedRewardClaimed, data.premiumLoopedRewardClaimed, data.deluxeLoopedRewardClaimed);

    (List<ItemWeight> Pool, int Draws) LoopOf(RewardPassType track) => Pick(track, (Loop.poolFreeLoopReward, Loop.quantityFreeLoopReward),
        (Loop.poolPremiumLoopReward, Loop.quantityPremiumLoopReward), (Loop.poolDeluxeLoopReward, Loop.quantityDeluxeLoopReward));

    /// <summary>Records of older versions may have fewer tracks or levels.</summary>
    void Fit(ref bool[] flags) => Array.Resize(ref flags, Math.Max(flags.Length, Count));
}
