using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Services;
using static Mythloom.Game.LiveEvents.QuarryEventAPI;

namespace Mythloom.Game.LiveEvents;

/// <summary>The player's moves in the quarry. Each call pays, applies, reports and saves one move; the board only displays the result.</summary>
public static class QuarryTurns
{
    /// <summary>Whether a covered golden chest is next to the marker.</summary>
    public static bool IsDiscoverGoldenChest => IsUsedDiscoverChest() && IsDetectGoldChestByCurrentBlock(true);

    /// <summary>The other tools can be used on any block, and are deselected after each use.</summary>
    public static bool AllowsWalking(QuarryTool tool) => tool is not (QuarryTool.Bomb or QuarryTool.Missiles or QuarryTool.Scan);

    public static bool IsWalk(QuarryTool tool, int block) =>
        AllowsWalking(tool) && !IsCovered(block) && To2DArrayIndex(block) is var (row, column) && (row == GetCurrentBlock().x || column == GetCurrentBlock().y);

    public static bool CanAim(QuarryTool tool, int block) => tool switch
    {
        QuarryTool.Pickaxe or QuarryTool.DiamondPickaxe => IsCovered(block) && IsNeighbor4(GetCurrentBlock(), To2DArrayIndex(block)),
        QuarryTool.Bomb => !IsCovered(block) && !CanShowReward(block) && IsNeighbor8(GetCurrentBlock(), To2DArrayIndex(block)),
        QuarryTool.Missiles or QuarryTool.Scan => Blocks.Contains(block),
        _ => false,
    };

    /// <summary>The blocks that using the tool here would hit or scan; empty if it can't be used here.</summary>
    public static List<int> AreaOf(QuarryTool tool, int block) => !CanAim(tool, block) ? [] : tool switch
    {
        QuarryTool.Bomb => GetBlocksByNeighbor4(To2DArrayIndex(block), true, true),
        QuarryTool.Missiles => GetBlocksByNeighbor8(To2DArrayIndex(block), true, true),
        QuarryTool.Scan => GetBlocksByNeighbor8(To2DArrayIndex(block), false, false),
        _ => [block],
    };

    /// <summary>Returns null and takes nothing if the player has no such tool or it would have no effect.</summary>
    public static QuarryDig? Use(QuarryTool tool, int block)
    {
        if (GetToolAmount(tool) < 1 || AreaOf(tool, block) is not { Count: > 0 } area) return null;
        DataInventoryAPI.SubtractItem(ItemOf(tool));
        if (tool == QuarryTool.Scan) Scan(area);
        else Hit(tool, area);
        SaveMap();
        Report(TaskType.UseAnyToolCelestialQuarry);
        return new(tool, block, area);
    }

    /// <summary>Moves towards a block in the marker's row or column and takes what is at the end of the move.</summary>
    public static QuarryFind Walk(int goal)
    {
        SetCurrentBlock(FindBlockCanMove(GetCurrentBlock(), To2DArrayIndex(goal)));
        int block = To1DArrayIndex();
        var state = CanShowReward(block) ? GetState(block) : QuarryState.None;
        List<Item> items = state switch
        {
            QuarryState.Tool => [ItemOf(GetToolReward(block))],
            QuarryState.NormalChest => ConfigController.ConfigCelestialQuarryRewardPool.rewards.GetRandomElements(MaxNormalRewardCount),
            QuarryState.GoldenChest => [.. CurrentRecord.goldenRewards],
            _ => [],
        };
        if (state is QuarryState.Tool or QuarryState.NormalChest) Data.mapData.rewardIndexs.Add(block);
        if (state == QuarryState.GoldenChest) SetState(block, QuarryState.NextDoorByGoldenChest);
        SaveMap();
        DataInventoryAPI.AddItems(items);
        if (state is QuarryState.NormalChest or QuarryState.GoldenChest) Report(TaskType.OpenChestCelestialQuarry);
        return new(state, items);
    }

    /// <summary>Returns false unless the marker is on a door.</summary>
    public static bool TryLeaveFloor()
    {
        if (GetState(To1DArrayIndex()) is not (QuarryState.NextDoor or QuarryState.NextDoorByGoldenChest)) return false;
        if (!Data.mapData.useToolPickaxe) Report(TaskType.ClearFloorWithoutUsingPickaxe);
        NextFloor();
        QuestnAchievementController.instance.TriggerNonDC(TaskType.ReachFloorCelestialQuarry, CurrentFloor);
        return true;
    }

    /// <summary>Uses up a bell, if the player has one. Bells work on every floor without being used; they are only given out in the tutorial.</summary>
    public static void UseBell()
    {
        DataInventoryAPI.SubtractItem(ItemOf(QuarryTool.DiscoverChest));
        Data.mapData.useToolDiscoverChest = true;
        SaveMap();
    }

    static void Scan(List<int> area)
    {
        area.ForEach(AddBlockPreview);
        if (area.Exists(static block => IsCovered(block) && HoldsGoldenChest(block))) Report(TaskType.DiscoverGoldenChestUsingAstralCompass);
    }

    static void Hit(QuarryTool tool, List<int> area)
    {
        int power = tool switch { QuarryTool.Pickaxe => 1, QuarryTool.Bomb => 2, _ => MaxStiffness };
        Data.mapData.useToolPickaxe |= tool is QuarryTool.Pickaxe or QuarryTool.DiamondPickaxe;
        foreach (int block in area) SetStiffness(block, GetStiffness(block) - power);
        var broken = area.FindAll(static block => !IsCovered(block));
        if (broken.Count > 0) Report(TaskType.BreakStoneCelestialQuarry, broken.Count);
        if (IsUsedDiscoverChest() && broken.Exists(HoldsGoldenChest)) Report(TaskType.DiscoverGoldenChestUsingBellFortune);
    }

    static void Report(TaskType type, int amount = 1) => QuestnAchievementController.instance.Add(type, amount, true);
}
