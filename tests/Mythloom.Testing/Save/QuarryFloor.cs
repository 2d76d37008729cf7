using Mythloom.Game.Config;
using Mythloom.Game.Services;
using static Mythloom.Game.LiveEvents.QuarryEventAPI;

namespace Mythloom.Tests.Save;

/// <summary>Writes and reads the quarry's floor as rows of stiffness digits from top to bottom, separated by spaces.</summary>
public static class QuarryFloor
{
    public static string Stones => string.Join(' ', Blocks.Select(GetStiffness).Chunk(MaxColumn).Select(row => string.Concat(row)));

    /// <summary>The marker stays where it is. Hidden tools are bombs.</summary>
    public static void Lay(string stones, params (int Block, QuarryState Thing)[] things)
    {
        Data.mapData.idRewards.Clear();
        foreach (var (block, digit) in stones.Replace(" ", "").Index()) SetStiffness(block, digit - '0');
        foreach (var (block, thing) in things)
        {
            SetState(block, thing);
            SetToolReward(block, QuarryTool.Bomb);
        }
        SaveMap();
    }

    public static void Give(QuarryTool tool, int amount = 1) => DataInventoryAPI.AddItem(ItemOf(tool, amount));
}
