namespace Mythloom.Game.LiveEvents;

/// <summary>The geometry of a floor. A position is (row, column); indexes count row by row.</summary>
public static partial class QuarryEventAPI
{
    /// <summary>Previous and next column, previous and next row.</summary>
    static readonly Int2[] Steps = [new(0, -1), new(0, 1), new(-1, 0), new(1, 0)];

    /// <summary>The index of the marker's block.</summary>
    public static int To1DArrayIndex() => To1DArrayIndex(GetCurrentBlock());

    public static int To1DArrayIndex(Int2 block) => To1DArrayIndex(block.x, block.y);

    public static int To1DArrayIndex(int row, int col) => row * MaxColumn + col;

    public static Int2 To2DArrayIndex(int index) => new(index / MaxColumn, index % MaxColumn);

    public static bool IsNeighbor4(Int2 a, Int2 b) => Math.Abs(a.x - b.x) + Math.Abs(a.y - b.y) == 1;

    /// <summary>Also true for the block itself.</summary>
    public static bool IsNeighbor8(Int2 a, Int2 b) => Math.Abs(a.x - b.x) <= 1 && Math.Abs(a.y - b.y) <= 1;

    /// <param name="eraseStiffnessZero">Leaves out open blocks.</param>
    /// <param name="eraseItSelf">Leaves out the marker's block.</param>
    public static List<int> GetBlocksByNeighbor4(Int2 blockSelected, bool eraseStiffnessZero, bool eraseItSelf) =>
        Around(blockSelected, IsNeighbor4, eraseStiffnessZero, eraseItSelf);

    /// <inheritdoc cref="GetBlocksByNeighbor4"/>
    public static List<int> GetBlocksByNeighbor8(Int2 blockSelected, bool eraseStiffnessZero, bool eraseItSelf) =>
        Around(blockSelected, IsNeighbor8, eraseStiffnessZero, eraseItSelf);

    /// <summary>Whether the neighbours on the left, right, top and bottom are open.</summary>
    public static bool[] GetIndicator(int blockIndex) => Array.ConvertAll(Steps, step => IsOpen(To2DArrayIndex(blockIndex) + step));

    /// <summary>Where a move along a row or column ends: before a covered block, at the first item, or at its goal.</summary>
    public static Int2 FindBlockCanMove(Int2 currentBlock, Int2 selectedBlock)
    {
        Int2 step = new(Math.Sign(selectedBlock.x - currentBlock.x), Math.Sign(selectedBlock.y - currentBlock.y));
        var block = currentBlock;
        while (block != selectedBlock && IsOpen(block + step))
        {
            block += step;
            if (CanShowReward(To1DArrayIndex(block))) break;
        }
        return block;
    }

    static bool IsOpen(Int2 block) => block.x >= 0 && block.x < MaxRow && block.y >= 0 && block.y < MaxColumn && !IsCovered(To1DArrayIndex(block));

    static List<int> Around(Int2 centre, Func<Int2, Int2, bool> isNeighbour, bool coveredOnly, bool withoutMarker) =>
    [
        .. Blocks.Where(block => isNeighbour(centre, To2DArrayIndex(block)))
            .Where(block => (!coveredOnly || IsCovered(block)) && (!withoutMarker || block != To1DArrayIndex())),
    ];
}
