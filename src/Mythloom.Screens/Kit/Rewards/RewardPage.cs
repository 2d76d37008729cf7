using System.Numerics;

namespace Mythloom.Screens.Rewards;

/// <summary>Elements in rows between header and hint, centred if they fit. The elements are reused.</summary>
/// <param name="step">Distance between the centres of neighbouring elements.</param>
sealed class RewardPage<T>(Func<T> make, Vector2 step) : Node where T : Node
{
    /// <summary>The area below the header and above the hint, relative to the centre of the screen.</summary>
    const float Top = 250, Bottom = -440, MostWidth = 1800;

    const float UsualMiddle = -16;

    readonly List<T> _cells = [];

    public IReadOnlyList<T> Cells => _cells;

    /// <param name="scale">Scale of the elements; reduced if there are too many of them.</param>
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
        Scale = new(scale);
        Place = new(0, Math.Min(UsualMiddle, Top - size.Y * scale / 2));
        On = true;
    }
}
