using System.Numerics;

namespace Mythloom.Screens.Rewards;

/// <summary>Rows of equal things below the header, around the middle as long as they fit. They are kept for the next time.</summary>
/// <param name="step">From the middle of one to that of the next.</param>
sealed class RewardPage<T>(Func<T> make, Vector2 step) : Node where T : Node
{
    /// <summary>The room below the header and above the hint, seen from the middle of the screen.</summary>
    const float Top = 250, Bottom = -440, MostWidth = 1800;

    const float UsualMiddle = -16;

    readonly List<T> _cells = [];

    public IReadOnlyList<T> Cells => _cells;

    /// <param name="scale">Of the things, unless there are too many of them for the room.</param>
    public void Show(int count, int columns, float scale, Action<T, int> fill)
    {
        while (_cells.Count < count) _cells.Add(Add(make()));
        int rows = (count + columns - 1) / columns;
        for (int i = 0; i < _cells.Count; i++)
        {
            _cells[i].On = i < count;
            if (i >= count) continue;
            int row = i / columns, inRow = Math.Min(columns, count - row * columns);
            _cells[i].Place = step * new Vector2(i % columns - (inRow - 1) / 2f, (rows - 1) / 2f - row);
            fill(_cells[i], i);
        }
        var size = step * new Vector2(Math.Min(count, columns), rows);
        scale = Math.Min(scale, Math.Min(MostWidth / size.X, (Top - Bottom) / size.Y));
        (Scale, Place, On) = (new(scale), new(0, Math.Min(UsualMiddle, Top - size.Y * scale / 2)), true);
    }
}
