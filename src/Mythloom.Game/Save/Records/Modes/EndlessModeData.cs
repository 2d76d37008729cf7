namespace Mythloom.Game.Save;

/// <summary>The endless mode. Its record exists from the first visit on.</summary>
public sealed class EndlessModeData : SaveRecord<EndlessModeData>
{
    public AdventureData? adventureData;
    public EndlessMapData currentMapData = new();

    /// <summary>Where the present map ends; int.MaxValue during the final boss.</summary>
    public int goalStage;

    /// <summary>What the end of a loop has on offer.</summary>
    public List<EndloopRewardType> endloopReward = [];

    public int endloopRewardClaimed;

    /// <summary>The hero earns more this week.</summary>
    public bool isBonus;

    /// <summary>Energy paid at the start.</summary>
    public int staminaEntry;
}

public enum EndloopRewardType
{
    SpecialSummon = 0,
    ConsumableItem = 1,
}

/// <summary>The island of the present loop.</summary>
public sealed class EndlessMapData : SaveRecord<EndlessMapData>
{
    /// <summary>-1 before the first choice, int.MaxValue during the final boss.</summary>
    public int currentMapID;

    public NodeMapGen.NodeMap? nodeMap;

    /// <summary>Seed of the island's look.</summary>
    public int mapVisualSeed;

    /// <summary>Reserved, always 0.</summary>
    public int loopFinishCount;

    public State state;

    /// <summary>The enemy chosen to grow; -1 while none is.</summary>
    public int currentEnhanceMonsterID = -1;

    public List<int> unlockedMaps = [];
    public List<int> listDefeatedCharacter = [];
    public WorldMapTreasure? worldMapTreasure;

    /// <summary>How far the choice of the next map is.</summary>
    public enum State
    {
        InitNewLoop = 0,
        Selecting = 1,
        Selected = 2,
    }
}

/// <summary>Holds nothing yet, but has its place in the save.</summary>
public sealed class WorldMapTreasure : SaveRecord<WorldMapTreasure>;
