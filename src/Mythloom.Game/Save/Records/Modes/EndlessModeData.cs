namespace Mythloom.Game.Save;

/// <summary>The endless mode. The record is created on the first visit.</summary>
public sealed class EndlessModeData : SaveRecord<EndlessModeData>
{
    public AdventureData? adventureData;
    public EndlessMapData currentMapData = new();

    /// <summary>The last stage of the current map; int.MaxValue during the final boss.</summary>
    public int goalStage;

    /// <summary>The stages that the run has jumped over.</summary>
    public int skippedStages;

    /// <summary>The rewards offered at the end of a loop.</summary>
    public List<EndloopRewardType> endloopReward = [];

    public int endloopRewardClaimed;

    /// <summary>Whether the hero earns more this week.</summary>
    public bool isBonus;

    /// <summary>Energy paid at the start.</summary>
    public int staminaEntry;
}

public enum EndloopRewardType
{
    SpecialSummon = 0,
    ConsumableItem = 1,
}

/// <summary>The island of the current loop.</summary>
public sealed class EndlessMapData : SaveRecord<EndlessMapData>
{
    /// <summary>-1 before the first choice, int.MaxValue during the final boss.</summary>
    public int currentMapID;

    public NodeMapGen.NodeMap? nodeMap;

    /// <summary>Seed of the island's appearance.</summary>
    public int mapVisualSeed;

    /// <summary>Reserved, always 0.</summary>
    public int loopFinishCount;

    public State state;

    /// <summary>The enemy that was chosen to be enhanced; -1 for none.</summary>
    public int currentEnhanceMonsterID = -1;

    public List<int> unlockedMaps = [];
    public List<int> listDefeatedCharacter = [];
    public WorldMapTreasure? worldMapTreasure;

    /// <summary>The state of the choice of the next map.</summary>
    public enum State
    {
        InitNewLoop = 0,
        Selecting = 1,
        Selected = 2,
    }
}

/// <summary>An empty record that belongs to the save format.</summary>
public sealed class WorldMapTreasure : SaveRecord<WorldMapTreasure>;
