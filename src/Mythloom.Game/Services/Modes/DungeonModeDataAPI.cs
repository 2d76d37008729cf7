using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>The opened dungeons: each costs a key, keeps its rooms for all attempts, and unlocks the next tier when it is cleared.</summary>
public static class DungeonModeDataAPI
{
    public const int ENDLESS_DIFF_TO_UNLOCK = 4;

    const string HighestTier = DataPath.DungeonMode.DATA + "/" + nameof(DungeonModeData.highestUnlockedTier);

    /// <summary>Draws the boss of a dungeon. Set by the room that draws the rooms from the same seed.</summary>
    [Joint]
    public static Func<ConfigMonsterCollectionRecord, ConfigDungeonTierRecord, SeededRandom, int> DrawBoss { get; set; } = null!;

    static ConfigController.Dungeon Config => ConfigController.DungeonConfig;

    /// <summary>One more than there are, so that the last one can count as cleared too.</summary>
    static int TopTier => Config.Tier.Records.Count + 1;

    /// <summary>The stored record, not a copy.</summary>
    public static DungeonModeData GetCurrentDungeonModeData() => DataAPIController.GetRefData<DungeonModeData>(DataPath.DungeonMode.DATA);

    /// <summary>The run for a hero's new attempt. It is not stored yet.</summary>
    public static AdventureData CreateInitAdventureData(int playerSelectedCharacterId)
    {
        var hero = OwnedHeroes.Copy(playerSelectedCharacterId);
        int level = HeroTemporaryEnhanceHandler.GetLevel(hero.id, isEndless: false);
        var run = NewRun.Of(hero, level);
        run.levelEnhance = level;
        run.playerInventory.listDeck = NewRun.DeckOf(hero.id);
        run.playerInventory.currency = GetInitCurrencies();
        run.playerInventory.godBlessingSkill = GetGodBlessingSkillIndices(hero.id);
        return run;
    }

    [UnusedByGame]
    public static Dictionary<string, float> GetInitSoulStats(int characterId, int level) => DataAdventureAPI.GetSoulStats(characterId, level);

    public static Dictionary<string, int> GetInitCurrencies() =>
        NewRun.EmptyAmounts(CurrencyType.Gold, CurrencyType.Diamonds, CurrencyType.Coin, CurrencyType.CardSpirit);

    /// <summary>The passives that the hero borrows from others.</summary>
    public static List<int> GetGodBlessingSkillIndices(int characterId) => [.. DataAdditionalPassiveAPI.GetListIDPassive(characterId).Where(id => id > 0)];

    [UnusedByGame]
    public static ClassData[] GetInitClassData(PlayerHeroData hero) => NewRun.SkillsOf(hero);

    [UnusedByGame]
    public static bool CanUnlockMode(EndlessInfoData info) => DataEndlessModeAPI.GetDiffIDByStageID(info.highestStage) >= ENDLESS_DIFF_TO_UNLOCK;

    /// <summary>Spends a key on a new dungeon, which replaces the one in the slot.</summary>
    [Command("dungeon.run.new")]
    public static void GenerateNewRandomFromKeyForSlot(int keyId, int tier, int slotIndex) => Open(keyId, tier, RandomSeed(), slotIndex);

    /// <summary>The same for the first free slot, with a given seed.</summary>
    [Command("dungeon.run.new-from-seed")]
    public static void GenerateNewRandomFromKey(int keyId, int tier, int seed)
    {
        int slot = Array.IndexOf(GetCurrentDungeonModeData().runs, null);
        if (slot < 0) Log.Warning("Not slot available to create new dungeon run.");
        else Open(keyId, tier, seed, slot);
    }

    [UnusedByGame]
    public static DungeonModeRun CreateNewDungeonModeRun(int tier) => CreateNewDungeonModeRun(tier, RandomSeed());

    /// <summary>Uses one of the day's bonuses, if there are any left, now instead of when the dungeon is cleared.</summary>
    public static DungeonModeRun CreateNewDungeonModeRun(int tier, int seed)
    {
        var row = Config.Tier.GetRecordByKeySearch(tier)!;
        bool hasBonus = DungeonDailyTierClearingAPI.HasBonusTierClearingRewards(tier);
        if (hasBonus) DungeonDailyTierClearingAPI.SetClearedQuantity(DungeonDailyTierClearingAPI.GetCurrentData().clearedQuantity + 1);
        return NewRunOf(row, seed, hasBonus);
    }

    /// <summary>The same seed always gives the same dungeon.</summary>
    public static DungeonMapConfigData CreateNewMapConfigData(ConfigDungeonTierRecord tier, int seed)
    {
        SeededRandom random = new(seed);
        int map = RandomFromWeight<int>.GetRandomItemFromItemWeight(tier.mapPool, random);
        int monsters = RandomFromWeight<int>.GetRandomItemFromItemWeight(Config.Map.GetRecordByKeySearch(map)!.monsterGroupIdPool, random);
        int boss = DrawBoss(Config.MonsterCollection.GetRecordByKeySearch(monsters)!, tier, random);
        return new() { mapId = map, seed = seed, tier = tier.tier, monsterCollectionId = monsters, bossMonsterId = boss };
    }

    public static void OverrideDungeonModeRun(DungeonModeRun? run, int slotIndex) =>
        DataAPIController.SetDataArray(run, DataPath.DungeonMode.DATA_RUNS, slotIndex);

    /// <summary>Abandons an attempt, which stays used up. The charges of borrowed passives are returned.</summary>
    public static void AbandonDungeonRunAttemptAtIndex(DungeonModeData data, int saveIndex)
    {
        if (data.runs[saveIndex] is { } run)
        {
            ReturnPassives(run);
            AbandonDungeonRunAttempt(run);
        }
        DataAPIController.SetData<AdventureData?>(null, nameof(PlayerData.adventureData));
        GameManager.CURRENT_DUNGEON_INDEX = CurrentDungeonData.NO_RUN_INDEX;
        DataAPIController.SetData(data, DataPath.DungeonMode.DATA);
    }

    public static void AbandonDungeonRunAttempt(DungeonModeRun run)
    {
        run.attempt = new() { amount = run.attempt.amount };
        DataAPIController.SetRefData(DataPath.DungeonMode.DATA);
    }

    /// <summary>Draws other rooms for the same key, once.</summary>
    public static void RerollDungeonRun(DungeonModeRun run, int saveIndex)
    {
        ReturnPassives(run);
        var row = Config.Tier.GetRecordByKeySearch(run.mapConfigData.tier)!;
        var next = NewRunOf(row, RandomSeed(), run.hasDailyTierClearingReward);
        next.mapConfigData.rerollCount = 1;
        OverrideDungeonModeRun(next, saveIndex);
    }

    /// <summary>Returns the charges that the current attempt has used.</summary>
    public static void ReturnPassives(DungeonModeRun run)
    {
        if (run.attempt is not { adventureData: { } adventure } attempt) return;
        if (attempt.borrowedPassives is { } used) DataAdditionalPassiveAPI.AddStack(used);
        else DataAdditionalPassiveAPI.AddStackWithCurrentHero(adventure.characterInfo.id);
    }

    public static bool IsTierCleared(int tier) => GetCurrentDungeonModeData().highestUnlockedTier > Math.Max(tier, DungeonModeData.MIN_DUNGEON_TIER);

    public static bool IsTierUnlocked(int tier) => GetCurrentDungeonModeData().highestUnlockedTier >= Math.Max(tier, DungeonModeData.MIN_DUNGEON_TIER);

    /// <summary>Unlocks one more tier. The caller must check that the highest unlocked one was cleared.</summary>
    public static void UnlockNextTier(int tier)
    {
        int next = Math.Min(GetCurrentDungeonModeData().highestUnlockedTier + 1, TopTier);
        DataAPIController.SetData(next, HighestTier);
        AnalyticsEventManager.PushEvent($"first_time_clear_dungeon_tier_{Math.Max(tier - 1, 0)}");
    }

    [Command("dungeon.unlocktier.set")]
    public static void SetDungeonUnlockedTier(int tier)
    {
        DataAPIController.SetData(Math.Max(Math.Min(TopTier, tier), DungeonModeData.MIN_DUNGEON_TIER), HighestTier);
        FeatureUnlockAPI.OnCompleteDungeonRun();
    }

    [Command("dungeon.run.current.set-attempt")]
    public static void SetCurrentDungeonRunAttempt(int attempt)
    {
        int slot = GameManager.CURRENT_DUNGEON_INDEX;
        if (slot >= 0 && GetCurrentDungeonModeData().runs[slot] is not null)
            DataAPIController.UpdateDataByGenericPath(attempt, DataPath.DungeonMode.PATH_ATTEMPT_AMOUNT_BY_INDEX(slot));
    }

    [Command("dungeon.run.current.seed")]
    public static void GetCurrentDungeonRunSeed()
    {
        int slot = GameManager.CURRENT_DUNGEON_INDEX;
        if (slot >= 0) Log.Information($"{GetCurrentDungeonModeData().runs[slot]?.mapConfigData.seed}");
    }

    /// <summary>The kinds of possible rewards, by descending rarity.</summary>
    [UnusedByGame]
    public static IReadOnlyList<Item> GetPossibleDungeonTierLoots(ConfigDungeonTierRecord tier)
    {
        List<Item> loot =
        [
            .. tier.winRewardItems, .. IsTierCleared(tier.tier) ? [] : tier.firstClearRewardItems,
            .. tier.GetMonsterEventRewardItems(EnemyTier.Monster), .. tier.GetMonsterEventRewardItems(EnemyTier.EliteMonster),
        ];
        return [.. loot.Select(item => new Item(item.itemType, item.id)).Distinct().Where(item => item != Item.Currency(CurrencyType.Coin, 0))
            .OrderByDescending(item => Item.GetItemRarity(item.itemType, item.id))];
    }

    static DungeonModeRun NewRunOf(ConfigDungeonTierRecord tier, int seed, bool hasBonus) =>
        new() { mapConfigData = CreateNewMapConfigData(tier, seed), attempt = new() { amount = tier.attemptQuantity }, hasDailyTierClearingReward = hasBonus };

    static int RandomSeed() => Chance.Range(int.MinValue, int.MaxValue);

    static void Open(int keyId, int tier, int seed, int slot)
    {
        // The key is taken last, so that an unknown tier or slot does not cost it.
        OverrideDungeonModeRun(CreateNewDungeonModeRun(tier, seed), slot);
        DataInventoryAPI.SubtractItem(Item.DungeonKey(keyId, 1));
        QuestnAchievementController.instance.Add(TaskType.OpenDungeon, 1, true, 1);
    }
}
