using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Maps;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>
/// All steps of a dungeon in its slot, from opening it with a key to collecting the result. Each step changes the save in one call. Attempts keep only the seed
/// of the rooms and the way through them, so one that no longer fits them is handed back.
/// </summary>
public static partial class DungeonRuns
{
    extension(GameManager)
    {
        /// <summary>Starts an attempt, which uses it up, or resumes the one in the slot with its own hero.</summary>
        /// <exception cref="InvalidOperationException"><see cref="CheckStart"/> refuses; nothing has changed.</exception>
        public static void StartDungeonMode(StartRunParam param)
        {
            if (CheckStart(param) is not DungeonRefusal.None and var refusal) throw new InvalidOperationException($"The dungeon cannot be entered: {refusal}.");
            var run = At(param.saveIndex)!;
            if (run.attempt.adventureData is { } stored && !CanResume(run, stored)) Restart(run);
            if (run.attempt.adventureData is null) BeginAttempt(param);
            GameManager.CURRENT_DUNGEON_INDEX = param.saveIndex;
            DataAPIController.SetData(run.attempt.adventureData!.Clone(), DataPath.DungeonMode.CURRENT_RUN_DATA_ADVENTURE_DATA);
            DataPath.SetupModePath(DataPath.DungeonMode.CURRENT_RUN_DATA_ADVENTURE_DATA);
            GameplayModes.Start(GameMode.Dungeon, static () => new DungeonGameplayMode());
        }
    }

    static DungeonModeData Data => DungeonModeDataAPI.GetCurrentDungeonModeData();

    /// <summary>The record itself, not a copy; null for an empty slot or an index that doesn't exist.</summary>
    public static DungeonModeRun? At(int slot) => Data.runs.ElementAtOrDefault(slot);

    public static (ConfigDungeonTierRecord Tier, ConfigDungeonMapRecord Map) RecordsOf(DungeonModeRun run) =>
        (ConfigController.DungeonConfig.Tier.GetRecordByKeySearch(run.mapConfigData.tier)!,
            ConfigController.DungeonConfig.Map.GetRecordByKeySearch(run.mapConfigData.mapId)!);

    /// <summary>Whether the attempt in progress has beaten the boss, so that only its rewards remain.</summary>
    public static bool IsWon(DungeonModeRun run) => run.attempt.adventureData is { generalRunInfo.bossKilled: > 0 };

    /// <summary>Root ids.</summary>
    public static IReadOnlyList<int> BannedClassesOf(DungeonModeRun run) =>
        DungeonGenerator.GetBannedClassIndices(RecordsOf(run).Tier, RecordsOf(run).Map, run.mapConfigData.seed);

    /// <summary>The banned classes that the hero has equipped, at any level.</summary>
    public static List<int> BannedClassesOn(int idHero, IEnumerable<int> banned) =>
        OwnedHeroes.Find(idHero) is { } hero ? [.. hero.GetAvailableClass(hero.level).Select(ConfigInitCardDeckRecord.RootOf).Intersect(banned)] : [];

    /// <summary>The kinds of items that winning the dungeon and its battles can give, the rarest first. Coins are only for use in the dungeon.</summary>
    public static List<Item> GetTierWinRewardItems(this ConfigDungeonTierRecord tier) =>
    [
        .. tier.winRewardItems.Concat(tier.GetMonsterEventRewardItems(EnemyTier.Monster)).Concat(tier.GetMonsterEventRewardItems(EnemyTier.EliteMonster))
            .Select(item => new Item(item.itemType, item.id)).Distinct().Where(item => item != Item.Currency(CurrencyType.Coin, 0))
            .Order(Comparer<Item>.Create(Item.SortItemByRarity)),
    ];

    /// <summary>The items found in an attempt that the player keeps after a win, the rarest first.</summary>
    public static List<Item> FindsOf(AdventureData adventure) => DungeonResult.Sorted(
    [
        .. adventure.playerInventory.currency.Select(purse => (Type: StringUtility.ConvertKeyToCurrency(purse.Key), Amount: purse.Value))
            .Where(purse => purse.Type is not (CurrencyType.Coin or CurrencyType.DailyQuest or CurrencyType.AchievementQuest))
            .Select(purse => Item.Currency(purse.Type, purse.Amount)),
        .. adventure.playerInventory.classCurrency.Select(coins => Item.ClassCurrency(int.Parse(StringUtility.GetKey(coins.Key)), coins.Value)),
    ]);

    /// <summary>Uses a key to open a new dungeon. If it is refused, the key is kept.</summary>
    public static DungeonRefusal Open(int keyId, int tier, int slot)
    {
        if (slot is < 0 or >= DungeonModeData.MAX_DUNGEON_RUN_AMOUNT || At(slot) is not null) return DungeonRefusal.SlotTaken;
        if (!ConfigController.DungeonConfig.Tier.HasRecord(tier) || !DungeonModeDataAPI.IsTierUnlocked(tier)) return DungeonRefusal.TierLocked;
        if (DataAPIController.GetData<int>(DataPath.DUNGEON_KEY_DATA, keyId) < 1) return DungeonRefusal.NoKey;
        DungeonModeDataAPI.GenerateNewRandomFromKeyForSlot(keyId, tier, slot);
        return DungeonRefusal.None;
    }

    /// <summary>A current attempt can always be resumed, even if its hero's deck and classes have changed.</summary>
    public static DungeonRefusal CheckStart(StartRunParam param)
    {
        if (At(param.saveIndex) is not { isCleared: false } run) return DungeonRefusal.NothingToEnter;
        if (run.attempt.adventureData is not null) return DungeonRefusal.None;
        if (run.attempt.amount < 1) return DungeonRefusal.NothingToEnter;
        if (OwnedHeroes.Find(param.characterId) is not { } hero) return DungeonRefusal.HeroNotOwned;
        if (BannedClassesOn(hero.id, BannedClassesOf(run)).Count > 0) return DungeonRefusal.BannedClass;
        return DataAdditionalPassiveAPI.IsAllowToAdventure(hero.id) ? DungeonRefusal.None : DungeonRefusal.PassiveUsedUp;
    }

    /// <summary>Uses up an attempt and a charge of each borrowed passive, and saves the new run in the slot. Doesn't check whether that is allowed.</summary>
    public static void BeginAttempt(StartRunParam param)
    {
        var run = At(param.saveIndex)!;
        run.attempt = new() { amount = run.attempt.amount - 1, adventureData = DungeonModeDataAPI.CreateInitAdventureData(param.characterId) };
        run.attempt.borrowedPassives = DungeonModeDataAPI.GetGodBlessingSkillIndices(param.characterId);
        DataAdditionalPassiveAPI.SubtractStackWithCurrentHero(param.characterId);
        DataAPIController.SetRefData(DataPath.DungeonMode.DATA);
    }

    static bool CanResume(DungeonModeRun run, AdventureData stored) =>
        StoredRunCheck.FindUnknown(stored) is null && DungeonGenerator.Generate(run.mapConfigData).CanReplay(run.attempt.visitedLocations);

    /// <summary>Returns a saved attempt with its charges if the tables have changed since.</summary>
    static void Restart(DungeonModeRun run)
    {
        Log.Warning("The stored dungeon attempt does not fit the tables any more; it begins again.");
        DungeonModeDataAPI.ReturnPassives(run);
        run.attempt = new() { amount = run.attempt.amount + 1 };
    }
}
