using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.LiveEvents;

/// <summary>The current floor of the quarry and the contents of its blocks. Each round starts at floor 1, but the player keeps the tools.</summary>
public static partial class QuarryEventAPI
{
    public const int MaxStiffness = 3;

    public static int KEY_QUARRY_EVENT_ID => LimitedEventAPI.CURRENT_EVENT[EventType.MiniGame];

    /// <summary>The number of tools in it may be outdated: use <see cref="GetToolAmount"/>.</summary>
    public static CelestialQuarryData Data { get => ServiceSession.Of<Round>().Data; private set => ServiceSession.Of<Round>().Data = value; }

    public static int MaxRow => CurrentRecord.maxRow;
    public static int MaxColumn => CurrentRecord.maxColumn;
    public static int MaxNormalRewardCount => CurrentRecord.maxNormalReward;
    public static int CurrentFloor => Map.currentFloor;
    public static bool IsFinishTutorial { get => Data.isFinishTutorial; set => Data.isFinishTutorial = value; }

    /// <summary>The indices of all blocks; empty while the event isn't running.</summary>
    public static IEnumerable<int> Blocks => Enumerable.Range(0, Map.blockHp.Length);

    internal static ConfigCelestialQuarryDataRecord CurrentRecord => ConfigController.ConfigCelestialQuarryEvent.GetRecord(CurrentFloor);

    static QuarryEventMapData Map => Data.mapData;

    public static void Initialize()
    {
        if (LimitedEventAPI.IsEventEnded(KEY_QUARRY_EVENT_ID))
        {
            OnEventEnded(KEY_QUARRY_EVENT_ID);
            return;
        }
        Data = DataAPIController.GetData<CelestialQuarryData>(DataPath.CELESTIAL_QUARRY_DATA);
        if (CurrentFloor < 1) NextFloor();
        else GetEventData();
    }

    public static void OnEventEnded(int id)
    {
        if (id != KEY_QUARRY_EVENT_ID) return;
        Data = new();
        SaveMap();
    }

    public static void SaveMap() => DataAPIController.SetData(Map, DataPath.CELESTIAL_QUARRY_MAP_DATA);

    public static void NextFloor()
    {
        Map.isCleared = true;
        GetEventData();
    }

    /// <summary>Generates the next floor if this one is completed, or the same one again if it doesn't match its table row any more.</summary>
    public static void GetEventData()
    {
        if (Map.isCleared) Map.currentFloor++;
        if (Map.isCleared || Map.blockHp.Length != MaxRow * MaxColumn) CreateMap(CurrentRecord.rewardsSpawner);
        Map.useToolDiscoverChest = true;
    }

    public static Item ItemOf(QuarryTool tool, int amount = 1) => new(ItemType.QuarryEvent, (int)tool, amount);

    public static int GetToolAmount(QuarryTool tool) =>
        DataAPIController.TryGetData(DataPath.CELESTIAL_QUARRY_TOOL_DATA, (int)tool, out Item stack) ? stack.amount : 0;

    public static int GetStiffness(int blockIndex) => Map.blockHp.GetSafe(blockIndex, 0);

    public static void SetStiffness(int blockIndex, int newStiffness) => Map.blockHp[blockIndex] = Math.Clamp(newStiffness, 0, MaxStiffness);

    public static bool IsCovered(int blockIndex) => GetStiffness(blockIndex) > 0;

    /// <summary>Row and column of the marker.</summary>
    public static Int2 GetCurrentBlock() => Map.currentBlock;

    public static void SetCurrentBlock(Int2 block) => Map.currentBlock = block;

    [UnusedByGame]
    public static void SetCurrentBlock(int blockIndex) => SetCurrentBlock(To2DArrayIndex(blockIndex));

    public static QuarryState GetState(int blockIndex) => (QuarryState)Map.idRewards.GetValueOrDefault(StringUtility.ToKey(blockIndex));

    public static void SetState(int blockIndex, QuarryState state) => Map.idRewards[StringUtility.ToKey(blockIndex)] = (int)state;

    public static QuarryTool GetToolReward(int blockIndex) =>
        GetState(blockIndex) == QuarryState.Tool ? (QuarryTool)Map.toolsReward.GetValueOrDefault(StringUtility.ToKey(blockIndex)) : QuarryTool.None;

    public static void SetToolReward(int blockIndex, QuarryTool tool) => Map.toolsReward[StringUtility.ToKey(blockIndex)] = (int)tool;

    public static void AddBlockPreview(int blockIndex)
    {
        if (!Map.blockPreview.Contains(blockIndex)) Map.blockPreview.Add(blockIndex);
    }

    /// <summary>Whether the block was scanned and is still covered.</summary>
    public static bool IsBlockPreview(int blockIndex) => IsCovered(blockIndex) && Map.blockPreview.Contains(blockIndex);

    /// <summary>Whether the block, covered or open, contains something that wasn't taken.</summary>
    public static bool CanShowReward(int blockIndex) => GetState(blockIndex) != QuarryState.None && !Map.rewardIndexs.Contains(blockIndex);

    /// <summary>Whether an open block contains something other than the normal door.</summary>
    public static bool IsRewardAppears() => Blocks.Any(static block => !IsCovered(block) && CanShowReward(block) && GetState(block) != QuarryState.NextDoor);

    public static bool IsHasGoldenChest() => Blocks.Any(HoldsGoldenChest);

    public static bool IsUsedDiscoverChest() => Map.useToolDiscoverChest;

    /// <summary>Whether a covered golden chest lies beside the block or, without the condition, in the square around it.</summary>
    public static bool IsDetectGoldChestByBlock(Int2 selectedBlock, bool isNeighbor4Condition) =>
        (isNeighbor4Condition ? GetBlocksByNeighbor4(selectedBlock, true, false) : GetBlocksByNeighbor8(selectedBlock, true, false)).Exists(HoldsGoldenChest);

    public static bool IsDetectGoldChestByCurrentBlock(bool isNeighbor4Condition) => IsDetectGoldChestByBlock(GetCurrentBlock(), isNeighbor4Condition);

    internal static bool HoldsGoldenChest(int blockIndex) => GetState(blockIndex) == QuarryState.GoldenChest && CanShowReward(blockIndex);

    sealed class Round : ISessionMemory
    {
        public CelestialQuarryData Data { get; set; } = new();

        /// <summary>If the round ended during the battle, the save contains its map again. It must not be used in the next round.</summary>
        public void OnBattleUndone()
        {
            if (LimitedEventAPI.IsEventEnded(KEY_QUARRY_EVENT_ID)) OnEventEnded(KEY_QUARRY_EVENT_ID);
        }
    }
}
