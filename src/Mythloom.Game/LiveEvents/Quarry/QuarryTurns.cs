using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Services;
using static Mythloom.Game.LiveEvents.QuarryEventAPI;

namespace Mythloom.Game.LiveEvents;

/// <summary>The player's moves in the quarry. Each is paid, applied, reported and saved in one call, so the board only has to show it.</summary>
public static class QuarryTurns
{
    /// <summary>A covered golden chest lies beside the marker.</summary>
    public static bool IsBellRinging => IsUsedDiscoverChest() && IsDetectGoldChestByCurrentBlock(true);

    /// <summary>The other tools are aimed at any block, and put away after each use.</summary>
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

    /// <summary>The blocks that a use on this one would hit or scan; none if the tool cannot be aimed there.</summary>
    public static List<int> AreaOf(QuarryTool tool, int block) => !CanAim(tool, block) ? [] : tool switch
    {
        QuarryTool.Bomb => GetBlocksByNeighbor4(To2DArrayIndex(block), true, true),
        QuarryTool.Missiles => GetBlocksByNeighbor8(To2DArrayIndex(block), true, true),
        QuarryTool.Scan => GetBlocksByNeighbor8(To2DArrayIndex(block), false, false),
        _ => [block],
    };

    /// <summary>Null, and nothing paid, if the player has no such tool or it would reach nothing.</summary>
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

    /// <summary>Walks towards a block of the marker's row or column and takes what lies where the walk ends.</summary>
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

    /// <summary>False unless the marker stands on a door.</summary>
    public static bool TryLeaveFloor()
    {
        if (GetState(To1DArrayIndex()) is not (QuarryState.NextDoor or QuarryState.NextDoorByGoldenChest)) return false;
        if (!Data.mapData.useToolPickaxe) Report(TaskType.ClearFloorWithoutUsingPickaxe);
        NextFloor();
        QuestnAchievementController.instance.TriggerNonDC(TaskType.ReachFloorCelestialQuarry, CurrentFloor);
        return true;
    }

    /// <summary>Spends a bell, if the player holds one. The bell listens on every floor without that; only its lesson hands one out.</summary>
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
