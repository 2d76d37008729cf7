/*
 * Digs through the floors of the quarry event, one action per move. Dig lists the reachable blocks
 * anew each time, then fetches a reward, takes a door or lets TryBreak use a tool. Reachable links
 * each block to the one before it, and Go follows these links to walk there.
 */
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using static Mythloom.Game.LiveEvents.QuarryEventAPI;

namespace Mythloom.Tests.Months;

/// <summary>
/// Plays the quarry as long as there are tools: takes what can be reached, leaves through an open door, and otherwise breaks the softest stone far
/// from the start.
/// </summary>
static class Quarry
{
    /// <summary>
    /// Ends the loop even if the moves stop leading anywhere.
    /// </summary>
    const int MostMoves = 2000;

    static readonly QuarryTool[] Aimed = [QuarryTool.Bomb, QuarryTool.Missiles, QuarryTool.Scan];

    public static void Dig(Diary diary)
    {
        for (int move = 0; move < MostMoves && Blocks.Any(); move++)
        {
            // Every move can open blocks or change the floor, so an older list would be outdated.
            var open = Reachable();
            if (open.Find(block => CanShowReward(block.Index) && !IsDoor(block.Index)) is { } find) Go(find);
            else if (open.Find(block => IsDoor(block.Index)) is { } door)
            {
                Go(door);
                if (!QuarryTurns.TryLeaveFloor()) return;
                diary.Count("quarry floors");
            }
            else if (!TryBreak(open)) return;
            diary.Look();
        }
    }

    static bool IsDoor(int block) => GetState(block) is QuarryState.NextDoor or QuarryState.NextDoorByGoldenChest;

    static void Go(Place place)
    {
        // Recursion walks the path from its start; the block where the marker already stands is
        // skipped.
        if (place.From is { } before) Go(before);
        if (place.Index != To1DArrayIndex()) QuarryTurns.Walk(place.Index);
    }

    static bool TryBreak(List<Place> open)
    {
        // The default is -1 because 0 is a valid block.
        foreach (var tool in Aimed.Where(tool => GetToolAmount(tool) > 0))
            if (Blocks.Where(IsCovered).OrderByDescending(block => QuarryTurns.AreaOf(tool, block).Count).FirstOrDefault(-1) is >= 0 and var target
                && QuarryTurns.Use(tool, target) is not null) return true;
        var tools = new[] { QuarryTool.Pickaxe, QuarryTool.DiamondPickaxe }.Where(tool => GetToolAmount(tool) > 0).ToList();
        if (tools.Count == 0) return false;
        var stones = open.SelectMany(place => GetBlocksByNeighbor4(To2DArrayIndex(place.Index), true, false).Select(stone => (place, stone)));
        // Without any stone the default pair has a null place. The sort is stable, so a stone with
        // several open neighbours is struck from the nearest.
        var (from, softest) = stones.OrderBy(way => GetStiffness(way.stone)).ThenByDescending(way => Distance(way.stone)).FirstOrDefault();
        if (from is null) return false;
        Go(from);
        return QuarryTurns.Use(tools[0], softest) is not null;
    }

    /// <summary>
    /// Rows count up from the last, columns from 0: with 6 rows, x 3 and y 2 give 2 + 2 = 4.
    /// </summary>
    static int Distance(int block) => MaxRow - 1 - To2DArrayIndex(block).x + To2DArrayIndex(block).y;

    /// <summary>The open blocks that the marker can reach, the nearest first.</summary>
    static List<Place> Reachable()
    {
        // A breadth-first search: the list is both queue and result, and grows while it is read.
        List<Place> found = [new(To1DArrayIndex(), null)];
        for (int next = 0; next < found.Count; next++)
        {
            foreach (int block in GetBlocksByNeighbor4(To2DArrayIndex(found[next].Index), false, true))
                if (!IsCovered(block) && !found.Exists(place => place.Index == block)) found.Add(new(block, found[next]));
        }
        return found;
    }

    sealed record Place(int Index, Place? From);
}
