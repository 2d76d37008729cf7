using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Maps.NodeMapGen;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>Gives the rewards of an endless run, saves how far it got, and removes its record, all in one call.</summary>
public static class EndlessSettlement
{
    /// <summary>Added to the share of gold and diamonds that is kept.</summary>
    const float CurrencyBonus = .25f;

    const int LoopLength = DataEndlessModeAPI.STAGE_EACH_DIFF, FirstExpeditionSlots = 2, MostSlotsWon = 6;

    static QuestnAchievementController Quests => QuestnAchievementController.instance;

    /// <summary>Ends the current run.</summary>
    /// <param name="leftovers">The carried items, which the account has got back already.</param>
    public static EndlessModeOverViewData End(GameEndResult result, List<Item> leftovers)
    {
        var summary = WithdrawModeData(result, leftovers, out int energySpent);
        if (energySpent > 0 || result == GameEndResult.Win) Quests.Add(TaskType.SpentCurrency, energySpent, true, (int)CurrencyType.Energy);
        CalculateResult(summary);
        RemoveRun();
        return summary;
    }

    /// <summary>Abandons the saved run from outside. Null if there is none.</summary>
    /// <param name="isForced">It cannot go on in this version of the game, so it counts as a retreat and not as lost.</param>
    public static EndlessModeOverViewData? OnCaculateRunResult(bool isForced)
    {
        if (DataAPIController.GetData<EndlessModeData?>(DataPath.ENDLESS_MODE_DATA)?.adventureData is not { } run) return null;

        DataPath.SetupModePath(DataPath.ENDLESS_MODE_ADVENTURE_DATA);
        var leftovers = DataInventoryAPI.AddConsumableItems(
            run.playerInventory.consumableItemInventory.carryUsableConsumableItems.FindAll(item => ConfigController.ConfigConsumableItem.HasRecord(item.id)));
        var summary = WithdrawModeData(isForced ? GameEndResult.Retreat : GameEndResult.Lose, leftovers, out _);
        int passed = summary.stage - 1;
        if (isForced) TryRaise(DataPath.PLAYER_HIGHEST_ENDLESS_SCORE, passed);
        RaiseHeroRecord(summary.characterID, passed, passed);
        RemoveRun();
        return summary;
    }

    /// <summary>Gives the diamonds of a summary a second time, for feathers. Null if the player has too few.</summary>
    public static EndlessModeOverViewData? TryDoubleDiamonds(EndlessModeOverViewData summary)
    {
        int price = GameConfig.instance.config.x2EndlessResultFeatherCost;
        if (!DataAPIController.IsEnoughFeather(price)) return null;

        DataInventoryAPI.SubtractItem(Item.Currency(CurrencyType.PhoenixFeather, price));
        DataInventoryAPI.AddItem(Item.Currency(CurrencyType.Diamonds, summary.gem));
        return summary with { gem = summary.gem * 2, gemKeep = summary.gemKeep * 2 };
    }

    /// <summary>The shares of the run's gold and diamonds that were paid. The rates of the summary are the same for every end of a run.</summary>
    public static (float Gold, float Gems) PaidShares(EndlessModeOverViewData summary)
    {
        var (gold, gems) = SharesOf(summary.gameResult, ConfigController.ConfigEndlessDifficultyLevel.GetDiffByStage(summary.stage));
        // Doubling the diamonds doubles their rate, too.
        return (gold, gems * summary.gemKeep / (1 + CurrencyBonus));
    }

    /// <summary>Combines equal cards, sorted by number of gems, then by number of copies.</summary>
    public static List<EndlessSummaryCardInfo> GetDeckDataInfo(IEnumerable<CardInHandData> deck) =>
    [
        .. deck.CountBy(card => card).Select(kind => new EndlessSummaryCardInfo(kind.Key, kind.Value))
            .OrderByDescending(kind => kind.data.gems.Count).ThenByDescending(kind => kind.quantity),
    ];

    static EndlessModeOverViewData WithdrawModeData(GameEndResult result, List<Item> leftovers, out int energySpent)
    {
        var record = DataAPIController.GetData<EndlessModeData>(DataPath.ENDLESS_MODE_DATA);
        var run = record.adventureData!;
        var difficulty = ConfigController.ConfigEndlessDifficultyLevel.GetDiffByStage(run.stage);
        var shares = SharesOf(result, difficulty);
        var (gold, gems) = BaseGameplayMode.WithdrawInventoryCurrency(shares.Gold, shares.Gems);

        // Only a victory makes up for skipped stages.
        int stage = result == GameEndResult.Win ? run.stage : run.stage - record.skippedStages;
        float used = difficulty.staminaPrepay + difficulty.staminaPerStage * EndlessGameplayMode.LocalStageOf(stage);
        int refund = result == GameEndResult.Win ? 0 : Math.Max(0, (int)MathF.Ceiling((1 - used) * record.staminaEntry));
        if (refund > 0)
        {
            leftovers.Add(Item.Currency(CurrencyType.Energy, refund));
            DataInventoryAPI.AddItem(leftovers[^1]);
        }
        energySpent = record.staminaEntry - refund;

        int map = record.currentMapData.nodeMap?.GetCurrent() is null ? MapGeneration.GetLoopMap(difficulty.id) : record.currentMapData.currentMapID;
        var kills = run.generalRunInfo;
        return new(
            result, run.characterInfo.id, run.currentAdventClass, [.. run.playerInventory.godBlessingSkill], stage, gold, 1 + CurrencyBonus,
            gems, 1 + CurrencyBonus, kills.monsterKilled, kills.eliteMonsterKilled, kills.bossKilled, leftovers,
            GetDeckDataInfo(run.playerInventory.listDeck), ConfigController.ConfigMap.GetRecordByKeySearch(map)?.bgName ?? difficulty.bgName);
    }

    static (float Gold, float Gems) SharesOf(GameEndResult result, ConfigEndlessDifficultyLevelRecord difficulty) => result == GameEndResult.Lose
        ? (difficulty.goldRewardKeep + CurrencyBonus, difficulty.diamondRewardKeep + CurrencyBonus)
        : (1 + CurrencyBonus, 1 + CurrencyBonus);

    static void CalculateResult(EndlessModeOverViewData run)
    {
        DataAPIController.UpdateSeed();
        bool isWon = run.gameResult == GameEndResult.Win;

        // Only a win may record the last stage of a loop, because that unlocks the next difficulty. A retreat from the last campfire must not.
        bool isPassed = isWon || run.gameResult == GameEndResult.Retreat && run.stage % LoopLength != 0;
        int stage = isPassed ? run.stage : run.stage - 1;
        if (isWon) ReportWin(run);
        TryRaise(DataPath.PLAYER_HIGHEST_ENDLESS_SCORE, stage);
        // A run that could not go on may have raised the farthest stage before, without the slots.
        if (Math.Min(stage / LoopLength - 1, MostSlotsWon) is > 0 and var slots)
            TryRaise(DataPath.AUTO_MODE_CURRENT_AVAILABLE_SLOT, slots + FirstExpeditionSlots);
        if (isWon)
        {
            TryRaise(DataPath.PLAYER_HIGHEST_ENDLESS_SCORE_CLEARED, stage);
            FeatureUnlockAPI.OnUpdateEndlessHighestScore(DataAPIController.GetData<int>(DataPath.PLAYER_HIGHEST_ENDLESS_SCORE_CLEARED));
        }
        RaiseHeroRecord(run.characterID, stage, run.stage);
    }

    static void ReportWin(EndlessModeOverViewData run)
    {
        const int allColours = 3;
        int idHero = run.characterID;
        AutoModeDataAPI.OnUpdateHeroHighestStage(idHero, run.stage);
        if (run.classSelecting.Where(id => id > 0).DistinctBy(ConfigInitCardDeckRecord.ColourOf).Count() == allColours)
            Quests.Add(TaskType.WCIW3ColorClasses, 1, true);
        Quests.Add(TaskType.WCIWCardAmount, 1, true, run.deckInfo.Where(static kind => !CardInHandData.IsCursedCard(kind.data)).Sum(kind => kind.quantity));
        Quests.Add(TaskType.ClearChaosIslandLevelWith, 1, true, DataEndlessModeAPI.GetDiffIDByStageID(run.stage), idHero);
        Quests.Add(TaskType.ClearChaosIslandWith, 1, true, idHero);

        var hero = DataAPIController.GetData<PlayerHeroData>(DataPath.UNLOCKED_CHARACTERS, idHero);
        Quests.Add(TaskType.UsingClassAsMainClassToBeatEndless, 1, true, hero.MainClass);
        foreach (int id in hero.currentEquipedClass.Where(id => id > 0))
            Quests.Add(TaskType.UsingClassToBeatEndless, 1, true, ConfigInitCardDeckRecord.RootOf(id));
    }

    /// <summary>A hero whose record is below the stage passed gets the stage reached.</summary>
    static void RaiseHeroRecord(int idHero, int passed, int reached)
    {
        if (DataAPIController.GetData<PlayerHeroData?>(DataPath.UNLOCKED_CHARACTERS, idHero) is not { } hero || hero.highestStage >= passed) return;

        hero.highestStage = reached;
        DataAPIController.SetData(hero, DataPath.UNLOCKED_CHARACTERS, idHero);
    }

    static bool TryRaise(string path, int value)
    {
        if (DataAPIController.GetData<int>(path) >= value) return false;

        DataAPIController.SetData(value, path);
        return true;
    }

    static void RemoveRun()
    {
        DataAPIController.SetData<EndlessModeData?>(null, DataPath.ENDLESS_MODE_DATA);
        ViewController.RefreshHeroCollection();
    }
}
