using Newtonsoft.Json;

namespace Mythloom.Game.Save;

/// <summary>The opened dungeons, and the highest unlocked tier.</summary>
public sealed class DungeonModeData : SaveRecord<DungeonModeData>
{
    public const int CURRENT_MODE_VERSION = 1;
    public const int MAX_DUNGEON_RUN_AMOUNT = 3;
    public const int MIN_DUNGEON_TIER = 1;

    public int version = CURRENT_MODE_VERSION;
    public int highestUnlockedTier = MIN_DUNGEON_TIER;
    public DungeonModeRun?[] runs = new DungeonModeRun?[MAX_DUNGEON_RUN_AMOUNT];

    [UnusedByGame]
    public DungeonModeRun? GetCurrentDungeonModeRun(int index) => runs[index];
}

/// <summary>One opened dungeon.</summary>
public sealed class DungeonModeRun : SaveRecord<DungeonModeRun>
{
    public DungeonMapConfigData mapConfigData = new();
    public DungeonModeRunAttempt attempt = new();
    public bool isCleared;
    public bool isPackBonusRewardClaimed;

    /// <summary>Whether the day's bonus for its tier was still available when it was opened.</summary>
    public bool hasDailyTierClearingReward;

    /// <summary>The rewards of a cleared dungeon. Some are random, so they are stored until they are collected.</summary>
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)]
    public List<Item>? winItems;
}

public sealed class DungeonModeRunAttempt : SaveRecord<DungeonModeRunAttempt>
{
    /// <summary>The hero's position before entering.</summary>
    public static readonly Int2 InitialNodeCoordinate = new(-1, -1);

    /// <summary>Attempts left.</summary>
    public int amount;

    public Int2 currentNodeCoordinate = InitialNodeCoordinate;
    public List<Int2> visitedLocations = [];
    public AdventureData? adventureData;

    /// <summary>The passives whose charges the attempt used. The hero can borrow others while it is in progress.</summary>
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)]
    public List<int>? borrowedPassives;
}

/// <summary>The index of the opened dungeon that is being played. It is not saved.</summary>
[UnusedByGame]
public sealed class CurrentDungeonData : SaveRecord<CurrentDungeonData>
{
    public const int NO_RUN_INDEX = -1;

    public int runIndex = NO_RUN_INDEX;

    /// <summary>Whether the run has not been copied to its entry among the opened dungeons yet.</summary>
    [JsonIgnore]
    public bool HasUnsavedRun => runIndex != NO_RUN_INDEX && DataAPIController.IsHasData<AdventureData>(nameof(PlayerData.adventureData));
}

/// <summary>The data from which a dungeon is built.</summary>
public sealed class DungeonMapConfigData : SaveRecord<DungeonMapConfigData>
{
    public int mapId;
    public int seed;
    public int tier;
    public int monsterCollectionId;
    public int bossMonsterId;
    public int rerollCount;
}

/// <summary>The day's bonuses for cleared tiers.</summary>
public sealed class DungeonDailyTierClearingData : SaveRecord<DungeonDailyTierClearingData>
{
    public int version = 1;
    public DateTime nextResetTime;
    public int clearedQuantity;

    public static DungeonDailyTierClearingData Create() => Create(Clock.UtcNow.AddDays(7));

    public static DungeonDailyTierClearingData Create(DateTime nextResetTime) => new() { nextResetTime = nextResetTime };
}
