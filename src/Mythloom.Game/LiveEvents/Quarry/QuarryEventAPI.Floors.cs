using Mythloom.Game.Config;

namespace Mythloom.Game.LiveEvents;

/// <summary>Generates floors. All contents are drawn once and saved.</summary>
public static partial class QuarryEventAPI
{
    const int DrawsPerThing = 200;
    const float NarrowMarginChance = .75f, SoftStartChance = .7f;

    static Int2 StartBlock => new(MaxRow - 1, 0);

    /// <summary>Replaces the current floor by a new one with the same number and these contents.</summary>
    public static void CreateMap(IReadOnlyList<QuarryState> rewards)
    {
        Data.mapData = new(CurrentFloor, new int[MaxRow * MaxColumn]) { currentBlock = StartBlock, useToolDiscoverChest = true };
        foreach (int block in Blocks) SetStiffness(block, RandomFromWeight<int>.GetRandomIndexFromListRate(CurrentRecord.stiffPool));
        SetStiffness(To1DArrayIndex(), 0);
        List<QuarryState> things = [.. rewards];
        things.Shuffle();
        if (things.Count < Map.blockHp.Length) things.ForEach(Hide);
        EnsureDoor();
        DecreaseStiffness(StartBlock);
        SaveMap();
        Log.Information("Create new quarry Map!");
    }

    /// <summary>A free block, more likely one far from the start; -1 if there is none.</summary>
    public static int CalculateBlockGoldenChest()
    {
        List<WeightElement> candidates =
        [
            .. Blocks.Where(static block => GetState(block) == QuarryState.None && !IsNearStart(block, 1, 1))
                .Select(static block => new WeightElement(block, StepsFromStart(block) * StepsFromStart(block))),
        ];
        return candidates.Count == 0 ? -1 : RandomFromWeight<int>.GetRandomIndexFromListRate(candidates);
    }

    /// <summary>Makes the two blocks next to a corner easy to break.</summary>
    public static void DecreaseStiffness(Int2 startIndex)
    {
        foreach (int block in GetBlocksByNeighbor4(startIndex, false, false)) SetStiffness(block, Chance.Value < SoftStartChance ? 1 : 2);
    }

    /// <summary>Places an item in a random free block. If none is found, the item is left out.</summary>
    static void Hide(QuarryState thing)
    {
        bool keepsAway = thing is QuarryState.GoldenChest or QuarryState.NextDoor;
        for (int draw = 0; draw < DrawsPerThing; draw++)
        {
            int block = To1DArrayIndex(Chance.Range(0, MaxRow), Chance.Range(0, MaxColumn)), margin = Chance.Value < NarrowMarginChance ? 1 : 2;
            if (IsNearStart(block, margin, margin) || GetState(block) != QuarryState.None) continue;
            if (keepsAway && IsNearStart(block, Math.Min(MaxRow - 2, 2), Math.Min(MaxColumn - 2, 2))) continue;
            if (thing == QuarryState.GoldenChest) block = CalculateBlockGoldenChest();
            if (block >= 0) SetState(block, thing);
            if (thing == QuarryState.Tool) SetToolReward(block, (QuarryTool)RandomFromWeight<int>.GetRandomIndexFromListRate(CurrentRecord.toolPool));
            return;
        }
    }

    /// <summary>A floor without a door could never be left. If there is none, the farthest block becomes the door, whatever it contained.</summary>
    static void EnsureDoor()
    {
        if (!Blocks.Any(static block => GetState(block) == QuarryState.NextDoor)) SetState(Blocks.MaxBy(StepsFromStart), QuarryState.NextDoor);
    }

    static bool IsNearStart(int block, int rows, int columns) => To2DArrayIndex(block) is var (row, column) && MaxRow - 1 - row <= rows && column <= columns;

    static int StepsFromStart(int block) => MaxRow - 1 - To2DArrayIndex(block).x + To2DArrayIndex(block).y;
}
