using System.Reflection;

namespace Mythloom.Game.Save;

public sealed partial class PlayerData
{
    /// <summary>Roots that a lost battle must not roll back. They are never part of the temporary copy.</summary>
    public static readonly List<string> DONT_CACHED_WTF =
    [
        nameof(cacheBoolFlag), nameof(cacheIntFlag), nameof(UUID), nameof(timeCreated), nameof(analyticsEventTracking), nameof(weeklyPassData),
        nameof(adsWatchedCount), nameof(growthFundPassData3), nameof(growthFundPassData4), nameof(growthFundPassData5), nameof(notUnlockedClass),
        nameof(classRewardClaimed), nameof(dungeonDailyTierClearingData), nameof(dungeonModeData), nameof(chainDealData),
    ];

    /// <summary>How to copy each root from one tree to another.</summary>
    public static readonly Dictionary<string, Action<PlayerData, PlayerData>> tempDataToData =
        typeof(PlayerData).GetFields(BindingFlags.Instance | BindingFlags.Public)
            .Where(root => root.Name is not (nameof(quarryChainDealData) or nameof(tempEnhanceFinishTime)))
            .ToDictionary(root => root.Name, root => (Action<PlayerData, PlayerData>)FieldCopy.Of(root));

    static readonly Action<object, object>[] Owned = [.. FieldCopy.OwnedBy(typeof(PlayerData)).Select(FieldCopy.Of)];

    /// <summary>A copy of the whole tree.</summary>
    public PlayerData Clone()
    {
        var copy = CloneSharingRoots();
        foreach (var copyRoot in Owned) copyRoot(this, copy);
        return copy;
    }

    /// <summary>Another tree with the same root objects.</summary>
    public PlayerData CloneSharingRoots() => (PlayerData)MemberwiseClone();

    /// <summary>Copies one root: to the main copy when a battle is committed, and back from it when the battle is discarded.</summary>
    public static void TrySaveFromCacheData(string key, PlayerData from, PlayerData to)
    {
        if (tempDataToData.TryGetValue(key, out var copy))
        {
            copy(from, to);
            return;
        }
        Log.Error("cannot read data to temp " + key);
        if (typeof(PlayerData).GetField(key) is { } root) root.SetValue(to, Cloner.Process(root.GetValue(from)));
    }
}
