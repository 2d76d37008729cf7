using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

// How attempts and dungeons end, and their rewards.
public static partial class DungeonRuns
{
    /// <summary>Ends the current attempt and returns the charges of borrowed passives. After the last attempt the slot is emptied.</summary>
    public static DungeonResult GiveUpAttempt(int slot)
    {
        var result = DungeonResult.Failed(slot, At(slot)!, isClosed: false);
        DungeonModeDataAPI.AbandonDungeonRunAttemptAtIndex(Data, slot);
        if (result.gameResult == GameEndResult.Lose) Empty(slot);
        return result;
    }

    /// <summary>Abandons a dungeon that is not completed, with all its attempts. Null if no attempt was in progress.</summary>
    public static DungeonResult? Close(int slot)
    {
        if (At(slot) is not { isCleared: false } run) return null;
        var result = run.attempt.adventureData is null ? null : DungeonResult.Failed(slot, run, isClosed: true);
        DungeonModeDataAPI.AbandonDungeonRunAttemptAtIndex(Data, slot);
        Empty(slot);
        return result;
    }

    /// <summary>Gives the rewards of a completed dungeon a second time. Returns false if that was done already.</summary>
    public static bool ClaimBonus(DungeonResult result)
    {
        if (result.gameResult != GameEndResult.Win || At(result.runIndex) is not { isCleared: true, isPackBonusRewardClaimed: false } run) return false;
        run.isPackBonusRewardClaimed = true;
        DungeonModeDataAPI.OverrideDungeonModeRun(run, result.runIndex);
        DataInventoryAPI.AddItems(result.winRewards.Items);
        return true;
    }

    /// <summary>
    /// Gives the rewards of a completed dungeon, including an unclaimed bonus, and empties its slot. Returns false if there is nothing to collect.
    /// </summary>
    public static bool Collect(DungeonResult result)
    {
        if (result.gameResult != GameEndResult.Win || At(result.runIndex) is not { isCleared: true }) return false;
        ClaimBonus(result);
        Empty(result.runIndex);
        DataInventoryAPI.AddItems(result.winRewards.Items);
        return true;
    }

    /// <summary>
    /// Called when the boss was defeated. The next tier is unlocked together with the rewards for the first win, so that two dungeons of one tier
    /// can't both give them. The dungeon stays in its slot until <see cref="Collect"/>.
    /// </summary>
    internal static DungeonResult Clear(int slot)
    {
        var run = At(slot)!;
        var (result, tier) = (DungeonResult.Cleared(slot, run), RecordsOf(run).Tier);
        if (!DungeonModeDataAPI.IsTierCleared(tier.tier))
        {
            var (items, heroes) = ItemCollectionExtensions.FullConvertThenAdd(tier.firstClearRewardItems);
            result = result with { firstClearRewards = (DungeonResult.Sorted(items), heroes) };
            DungeonModeDataAPI.UnlockNextTier(tier.tier);
        }
        DataInventoryAPI.AddItems([.. result.firstClearRewards.Items, .. result.dailyTierClearingRewards.Items]);
        var coins = run.attempt.adventureData!.playerInventory.classCurrency;
        foreach (var (key, amount) in coins) DataAPIController.ChangeAmountIntData(amount, DataPath.DIC_CLASS_CURRENCY_DATA, StringUtility.GetKey(key), true);
        coins.Clear();
        (run.isCleared, run.winItems) = (true, [.. result.winRewards.Items]);
        DungeonModeDataAPI.OverrideDungeonModeRun(run, slot);
        Report(result);
        return result;
    }

    /// <summary>Ends the dungeon with all attempts that are left, and doesn't return the charges.</summary>
    internal static DungeonResult Retreat(int slot)
    {
        var result = DungeonResult.Failed(slot, At(slot)!, isClosed: false);
        Empty(slot);
        return result;
    }

    static void Report(DungeonResult result)
    {
        var quests = QuestnAchievementController.instance;
        quests.Add(TaskType.ClearDungeonWithTier, 1, true, result.tier);
        quests.Add(TaskType.ClearDungeon, 1, true);
        quests.Add(TaskType.CompleteAllDungeonMap, 1, true, result.mapId);
        AnalyticsEventManager.PushEvent($"clear_dungeon_{result.tier}");
        FeatureUnlockAPI.OnCompleteDungeonRun();
    }

    static void Empty(int slot) => DungeonModeDataAPI.OverrideDungeonModeRun(null, slot);
}
