using System.Numerics;

namespace Mythloom.Engine;

/// <summary>Children in cells of one size, row by row from the upper left.</summary>
public sealed class Grid(Vector2 cell) : LayoutNode
{
    Vector2 _cell = cell, _spacing;
    int _columns;

    public Vector2 Cell { get => _cell; set => Set(ref _cell, value); }

    /// <summary>Between columns and between rows.</summary>
    public Vector2 Spacing { get => _spacing; set => Set(ref _spacing, value); }

    /// <summary>Cells in a row; 0 for as many as the width holds.</summary>
    public int Columns { get => _columns; set => Set(ref _columns, value); }

    private protected override Room MeasureWidth()
    {
        int count = LaidOut.Count;
        return new(Across(_columns > 0 ? Math.Min(_columns, count) : Math.Min(1, count)), Across(_columns > 0 ? Math.Min(_columns, count) : count));
    }

    private protected override Room MeasureHeight(float width)
    {
        float height = Down(RowsIn(width));
        return new(height, height);
    }

    private protected override void Arrange()
    {
        var children = LaidOut;
        float width = Size.X - Padding.Horizontal, height = Size.Y - Padding.Vertical;
        int columns = ColumnsIn(width), used = Math.Min(columns, children.Count);
        float left = Padding.Left + (width - Across(used)) * Align.X, top = Padding.Top + (height - Down(RowsIn(width))) * (1 - Align.Y);
        for (int i = 0; i < children.Count; i++)
            PutChild(children[i], left + i % columns * (_cell.X + _spacing.X), top + i / columns * (_cell.Y + _spacing.Y), _cell);
    }

    int ColumnsIn(float width)
    {
        if (_columns > 0) return _columns;
        float step = _cell.X + _spacing.X;
        return step <= 0 ? int.MaxValue : (int)Math.Clamp((width + _spacing.X + .001f) / step, 1, int.MaxValue);
    }

    int RowsIn(float width)
    {
        int columns = ColumnsIn(width);
        return (int)(((long)LaidOut.Count + columns - 1) / columns);
    }

    float Across(int columns) => columns * _cell.X + Math.Max(0, columns - 1) * _spacing.X;

    float Down(int rows) => rows * _cell.Y + Math.Max(0, rows - 1) * _spacing.Y;
}
