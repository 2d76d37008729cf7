using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Maps;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Rewards = (System.Collections.Generic.List<Mythloom.Game.Foundation.Item> Items,
    System.Collections.Generic.List<Mythloom.Game.Foundation.GachaResultData> Results);

namespace Mythloom.Game.Modes;

/// <summary>The content of the result screen for a finished attempt. Creating it gives no rewards; <see cref="DungeonRuns"/> does that.</summary>
public sealed record DungeonResult : ViewParam<DungeonResult>
{
    DungeonResult(int slot, DungeonModeRun run, GameEndResult outcome) : base(ViewIndex.DungeonRunResultView)
    {
        var (setup, adventure) = (run.mapConfigData, run.attempt.adventureData!);
        var (tierRecord, map) = DungeonRuns.RecordsOf(run);
        runIndex = slot;
        gameResult = outcome;
        mapId = setup.mapId;
        tier = setup.tier;
        mapNameLocalizedKey = map.nameLocalizedKey;
        (playerCharacterId, playerCharacterLevelEnhance) = (adventure.characterInfo.id, adventure.levelEnhance);
        (godBlessingIndices, classIndices) = (adventure.playerInventory.godBlessingSkill, adventure.currentAdventClass);
        classData = adventure.characterInfo.classData ?? [];
        cardCollections =
        [
            .. adventure.playerInventory.listDeck.CountBy(card => (card.id, Gem: card.GetGemID()))
                .Select(stack => new CardCollectionData(stack.Key.id, stack.Key.Gem, stack.Value)),
        ];
        attemptQuantity = tierRecord.attemptQuantity - run.attempt.amount;
        RoomCount = tierRecord.layout.depthQuantity;
        RoomsReached = outcome == GameEndResult.Win ? RoomCount : run.attempt.visitedLocations.Count;
        curseIndices = DungeonGenerator.GetCurseIndices(tierRecord, map, setup.seed);
        BossId = setup.bossMonsterId;
    }

    /// <summary>Index of the slot.</summary>
    public int runIndex { get; }

    /// <summary><see cref="GameEndResult.Retreat"/> if another attempt is possible.</summary>
    public GameEndResult gameResult { get; }

    public int mapId { get; }

    public int tier { get; }

    /// <summary>A key of the adventure texts.</summary>
    public string mapNameLocalizedKey { get; }

    public int playerCharacterId { get; }

    public int playerCharacterLevelEnhance { get; }

    public IReadOnlyList<int> godBlessingIndices { get; }

    /// <summary>The skill in each of the hero's slots.</summary>
    public IReadOnlyList<ClassData?> classData { get; }

    public IReadOnlyList<int> classIndices { get; }

    /// <summary>The deck with equal cards combined.</summary>
    public IReadOnlyList<CardCollectionData> cardCollections { get; }

    /// <summary>The number of attempts used, including this one.</summary>
    public int attemptQuantity { get; }

    public IReadOnlyList<int> curseIndices { get; }

    /// <summary>How far the hero came, including the room in which the attempt ended.</summary>
    public int RoomsReached { get; }

    /// <summary>The length of every way through the dungeon.</summary>
    public int RoomCount { get; }

    /// <summary>The boss's character.</summary>
    public int bossMonsterId => MonsterGenerator.DungeonMonster.Id.FromCompositeId(BossId).characterId;

    /// <summary>The boss's row among the monsters.</summary>
    public int BossId { get; }

    /// <summary>The tier's rewards and the money found, which are not given yet: see <see cref="DungeonRuns.Collect"/>.</summary>
    public Rewards winRewards { get; private init; } = ([], []);

    /// <summary>Given when the boss was defeated.</summary>
    public Rewards dailyTierClearingRewards { get; private init; } = ([], []);

    /// <summary>Given when the boss was defeated. Only the result created at that moment contains them.</summary>
    public Rewards firstClearRewards { get; init; } = ([], []);

    /// <summary>For a slot whose boss was defeated.</summary>
    public static DungeonResult Cleared(int runIndex, DungeonModeRun run)
    {
        var (items, heroes) = ItemCollectionExtensions.FullConvertThenAdd(DungeonRuns.RecordsOf(run).Tier.winRewardItems);
        foreach (var type in (CurrencyType[])[CurrencyType.Gold, CurrencyType.Diamonds, CurrencyType.CardSpirit])
            items.AddOrMergeAmount(Item.Currency(type, run.attempt.adventureData!.playerInventory.currency.GetValueOrDefault(StringUtility.ToKey(type))));
        var daily = run.hasDailyTierClearingReward ? ConfigController.DungeonConfig.DailyTierClearing.rewards : [];
        return new(runIndex, run, GameEndResult.Win)
        {
            winRewards = (run.winItems is { } stored ? [.. stored] : Sorted(items), heroes),
            dailyTierClearingRewards = ItemCollectionExtensions.FullConvertThenAdd(daily),
        };
    }

    /// <summary>For a slot that still contains the attempt.</summary>
    /// <param name="isClosed">The dungeon ends, however many attempts are left.</param>
    public static DungeonResult Failed(int runIndex, DungeonModeRun run, bool isClosed) =>
        new(runIndex, run, isClosed || run.attempt.amount < 1 ? GameEndResult.Lose : GameEndResult.Retreat);

    /// <summary>The rarest first, without empty entries.</summary>
    internal static List<Item> Sorted(List<Item> items) =>
        [.. items.Where(item => item.amount > 0 || item.itemType == ItemType.Hero).Order(Comparer<Item>.Create(Item.SortItemByRarity))];
}
