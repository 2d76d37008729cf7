using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>The endless mode: its runs, the rewards of each difficulty, and the heroes that earn more today.</summary>
public static class DataEndlessModeAPI
{
    public const int CURRENT_MODE_VERSION = 3;
    public const int STAGE_EACH_DIFF = ConfigEndlessDifficultyLevel.StagesPerLevel;

    /// <summary>The number of heroes from which on the bonus is drawn again each day.</summary>
    const int HeroesForDailyBonus = 10;

    /// <summary>The events of a single run that quests track, with a flag and a counter for each. A new run sets all flags and clears all counters.</summary>
    static readonly object[] RunFlags =
    [
        "plweec_", "plweec_1", (int)KeyEvent.LoopWithoutBlock, (int)KeyEvent.LoopWithoutNewCard, (int)KeyEvent.LoopWithoutCurse,
        (int)KeyEvent.GamblerStreak, (int)KeyEvent.TrapStreak,
    ];

    /// <summary>Whether the player owns enough heroes for a daily draw of bonus heroes.</summary>
    public static bool HasDailyBonus => Owned().Length >= HeroesForDailyBonus;

    static QuestnAchievementController Quests => QuestnAchievementController.instance;

    public static void Initialize() { }

    /// <summary>Creates the run with which a hero enters.</summary>
    public static void OnInitNewData(EndlessRunStart newData)
    {
        TakeConsumableItem(newData.starterPack);
        KeyEventFlags.SetCount(KeyEvent.LoopRewards, 0);
        int idHero = newData.idCharacter, level = HeroTemporaryEnhanceHandler.GetLevel(idHero, isEndless: true);
        var run = NewRun.Of(OwnedHeroes.Copy(idHero), level);
        run.stage = newData.startStage;
        run.levelEnhance = level;
        run.hasApplyTempLevel = HeroTemporaryEnhanceHandler.HasApplyTemporaryLevel();
        run.playerInventory.listDeck = NewRun.DeckOf(idHero);
        run.playerInventory.consumableItemInventory.carryUsableConsumableItems =
            newData.starterPack.ConvertAll(item => new PlayerConsumableItem(ConsumableItemType.UsableConsumableItem, item.id, item.amount));
        run.specialEventData.currentPool = SpecialEventData.InitEndless();
        DataAPIController.SetData(new EndlessModeData
        {
            adventureData = run,
            currentMapData = new() { currentMapID = -1 },
            goalStage = newData.startStage - 1,
            endloopReward = [EndloopRewardType.ConsumableItem, EndloopRewardType.SpecialSummon],
            isBonus = BonusHeroes().Contains(idHero),
            staminaEntry = newData.staminaEntry,
        }, DataPath.ENDLESS_MODE_DATA);
        Quests.PlayCharacter(idHero);
        foreach (object flag in RunFlags)
        {
            DataAPIController.SetData(true, DataPath.CACHE_BOOL_FLAG, flag);
            DataAPIController.SetData(0, DataPath.CACHE_INT_FLAG, flag);
        }
    }

    /// <summary>Takes the hero's supplies from the account.</summary>
    public static void TakeConsumableItem(List<Item> items)
    {
        foreach (var item in items) DataInventoryAPI.SubtractConsumableItem(item.id, item.amount, DataPath.CONSUMABLE_ITEM_DATA);
    }

    /// <summary>Updates a loaded run and the campaign's maps.</summary>
    public static void CheckVersion()
    {
        DropRunWithoutHero();
        ReadyForBattle();
        var maps = DataAPIController.GetRefData<Dictionary<string, CampaignMapData>>(DataPath.CAMPAIGN_MAP_DATA);
        var rows = ConfigController.ConfigCampaignMap.Records;
        bool IsOpen(int map) => maps.GetValueOrDefault(StringUtility.ToKey(map)) is { isUnlocked: true };
        // Older versions did not save whether a map was finished. A map counts as finished if the player has got further.
        foreach (var row in Enumerable.Reverse(rows))
        {
            if (maps.GetValueOrDefault(StringUtility.ToKey(row.idMap)) is not { state: MapState.Locked } map) continue;
            bool isPassed = map.progress > 0 || rows.Exists(next => next.previousMap == row.idMap && IsOpen(next.idMap));
            map.isUnlocked |= isPassed;
            if (map.isUnlocked) map.state = isPassed ? MapState.Finshed : MapState.Unlocked;
        }
        DataAPIController.SetRefData(DataPath.CAMPAIGN_MAP_DATA);
    }

    /// <summary>The rewards for the hero's first clear of a difficulty, which are granted; null for any later one.</summary>
    public static List<Item>? OnCompletedEndlessDiff(int dataHeroID, int diffLevel)
    {
        Quests.Add(TaskType.PassEndlessDifficulty, 1, true, diffLevel);
        var difficulties = ConfigController.ConfigEndlessDifficultyLevel.Records;
        bool[] cleared = DataAPIController.GetData<bool[]?>(DataPath.DIFF_CLEARED_BY_ID_HERO, dataHeroID) ?? [];
        if (cleared.Length < difficulties.Count) Array.Resize(ref cleared, difficulties.Count);
        if (cleared[diffLevel - 1]) return null;
        cleared[diffLevel - 1] = true;
        DataAPIController.SetData(cleared, DataPath.DIFF_CLEARED_BY_ID_HERO, dataHeroID);
        AnalyticsEventManager.PushEvent($"first_time_clear_ci_diff_{diffLevel}", "id_character", $"{dataHeroID}");

        var rewards = ItemCollectionExtensions.FullConvertThenAdd(EndlessEntry.FirstClearRewards(dataHeroID, diffLevel - 1)).Items;
        DataInventoryAPI.AddItems(rewards);
        return rewards;
    }

    /// <summary>Draws the bonus heroes of a new day.</summary>
    public static void RefreshGodBonusEndless()
    {
        if (!HasDailyBonus) return;
        DataAPIController.SetData(0, DataPath.ENDLESS_BONUS_TIME_REFRESHED_DAILY);
        DataAPIController.SetData(PickBonusHeroes(), DataPath.HEROES_BONUS_IN_ENDLESS);
    }

    /// <summary>Draws new bonus heroes for feathers, a limited number of times per day.</summary>
    public static bool TryRefreshGodBonusEndless()
    {
        int times = DataAPIController.GetData<int>(DataPath.ENDLESS_BONUS_TIME_REFRESHED_DAILY);
        var prices = ConfigController.ConfigEndlessBonus.refreshCost;
        if (times >= prices.Count) return false;
        var price = Item.Currency(CurrencyType.PhoenixFeather, prices[times]);
        if (!DataAPIController.IsEnoughFeather(price.amount))
        {
            IServicePresenter.Current.HandleNotEnoughCurrency(price);
            return false;
        }
        if (!HasDailyBonus) return false;
        DataInventoryAPI.SubtractItem(price);
        DataAPIController.SetData(times + 1, DataPath.ENDLESS_BONUS_TIME_REFRESHED_DAILY);
        DataAPIController.SetData(PickBonusHeroes(), DataPath.HEROES_BONUS_IN_ENDLESS);
        return true;
    }

    /// <summary>The number of difficulties below a stage.</summary>
    public static int GetDiffIDByStageID(int stage) => stage / STAGE_EACH_DIFF;

    /// <summary>The last difficulty in the group of a player who has reached this stage.</summary>
    public static int GetDiffUnlocked(int stage)
    {
        if (ConfigController.ConfigEndlessDifficultyLevel.Records.Count == 0) return 1;
        int group = ConfigController.ConfigEndlessDifficultyLevel.GetDiffByStage(stage + 1).idDiffGroup;
        return ConfigEndlessDifficultyLevel.MaxIndexByDiffGroup.GetSafe(group - 1, group);
    }

    /// <summary>Draws the first bonus heroes as soon as there are enough; later, the new hero may join them.</summary>
    internal static void OnHeroSummoned(int idHero)
    {
        FillBonusHeroes();
        var bonus = BonusHeroes();
        if (bonus.Contains(idHero) || Chance.Value >= ConfigController.ConfigEndlessBonus.chanceToGetBonusWhenSummon) return;
        bonus.Add(idHero);
        DataAPIController.SetData(bonus, DataPath.HEROES_BONUS_IN_ENDLESS);
    }

    internal static void FillBonusHeroes()
    {
        if (BonusHeroes().Count == 0 && Owned().Length >= ConfigController.ConfigEndlessBonus.unlockAmountToObtainBonus)
            DataAPIController.SetData(PickBonusHeroes(), DataPath.HEROES_BONUS_IN_ENDLESS);
    }

    public static List<int> BonusHeroes() => DataAPIController.GetData<List<int>>(DataPath.HEROES_BONUS_IN_ENDLESS);

    static int[] Owned() => [.. OwnedHeroes.All.Values.Select(hero => hero.id)];

    /// <summary>A share of all owned heroes, without the merchant, who can't be played.</summary>
    static List<int> PickBonusHeroes()
    {
        int[] owned = Owned();
        int count = (int)MathF.Floor(ConfigController.ConfigEndlessBonus.percentAmountOfHero * owned.Length);
        List<int> candidates = [.. owned.Where(id => !ConfigCharacter.IsGetableNPC(id))], picked = [];
        while (picked.Count < count && candidates.Count > 0)
        {
            int at = Chance.Range(0, candidates.Count);
            picked.Add(candidates[at]);
            candidates.RemoveAt(at);
        }
        return picked;
    }

    /// <summary>
    /// Removes a run whose hero is missing. Runs with other missing things are kept, because the player is compensated for giving them up when entering the
    /// mode.
    /// </summary>
    static void DropRunWithoutHero()
    {
        if (DataAPIController.GetRefData<EndlessModeData?>(DataPath.ENDLESS_MODE_DATA)?.adventureData?.characterInfo.id is not { } hero) return;
        if (ConfigController.ConfigCharacter.HasRecord(hero) && OwnedHeroes.Find(hero) is not null) return;
        Log.Warning($"The stored endless run is dropped: there is no hero {hero}.");
        DataAPIController.SetData<EndlessModeData?>(null, DataPath.ENDLESS_MODE_DATA);
        DataAPIController.SetData(DataCampaignModeAPI.DROPPED_RUN_VERSION, DataPath.CURRENT_ENDLESS_MODE_VERSION);
    }

    /// <summary>Updates the hero of a battle that has not begun from the run. A battle in progress keeps its current health.</summary>
    static void ReadyForBattle()
    {
        if (DataAPIController.GetData<int>(DataPath.CURRENT_ENDLESS_MODE_VERSION) != CURRENT_MODE_VERSION) return;
        var run = DataAPIController.GetRefData<AdventureData?>(DataPath.ENDLESS_MODE_ADVENTURE_DATA);
        if (run?.combatData is not { currentCombatState.currentPhase: PhaseType.AwakePhase } battle) return;
        battle.dataCharacterInCombat.currentHp = run.currentHp;
        battle.dataCharacterInCombat.id = run.characterInfo.id;
        DataAPIController.SetRefData(DataPath.ENDLESS_MODE_ADVENTURE_DATA);
    }
}
