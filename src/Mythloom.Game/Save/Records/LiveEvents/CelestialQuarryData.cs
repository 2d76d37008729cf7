using Newtonsoft.Json;

namespace Mythloom.Game.Save;

/// <summary>The quarry, where the player digs from floor to floor.</summary>
public sealed class CelestialQuarryData : SaveRecord<CelestialQuarryData>
{
    public QuarryEventMapData mapData = new();

    /// <summary>Under "K_" + tool id.</summary>
    [JsonProperty(ItemConverterType = typeof(QuarryToolItemConverter))]
    public Dictionary<string, Item> tools = [];

    public bool isFinishTutorial;
}

/// <summary>One floor. Its blocks are counted row by row; dictionaries hold them under "K_" + number.</summary>
public sealed class QuarryEventMapData : SaveRecord<QuarryEventMapData>
{
    public int currentFloor;

    /// <summary>Row and column of the player.</summary>
    public Int2 currentBlock;

    /// <summary>Hits that each block still needs, from 3 to 0, which is open.</summary>
    public int[] blockHp = [];

    /// <summary>The content of a block, as the number of a <see cref="Config.QuarryState"/>.</summary>
    public Dictionary<string, int> idRewards = [];

    public Dictionary<string, int> toolsReward = [];

    /// <summary>Blocks whose content was revealed.</summary>
    public List<int> blockPreview = [];

    /// <summary>Blocks whose reward was taken.</summary>
    public List<int> rewardIndexs = [];

    /// <summary>True at the start, so that the first visit creates the first floor.</summary>
    public bool isCleared = true;

    public bool useToolDiscoverChest;
    public bool useToolPickaxe;

    public QuarryEventMapData() { }

    public QuarryEventMapData(int currentFloor, int[] newArrayData)
    {
        this.currentFloor = currentFloor;
        blockHp = newArrayData;
        isCleared = false;
    }
}
