using System.Numerics;

namespace Mythloom.Engine;

/// <summary>Children side by side, the first on the left.</summary>
public class Row() : LineLayout(isRow: true);

/// <summary>Children one below the other, the first on top.</summary>
public class Column() : LineLayout(isRow: false);

/// <summary>
/// Along the line each child gets what it prefers; when there is less, all shrink toward their minimum, and what is left over goes to
/// flexible ones. Across it a child gets what it prefers, too, and the whole room if it is flexible.
/// </summary>
public abstract class LineLayout : LayoutNode
{
    readonly bool _isRow;
    float _spacing;
    bool _stretches;
    Room[] _rooms = [];
    Vector2[] _sizes = [];

    private protected LineLayout(bool isRow) => _isRow = isRow;

    /// <summary>Between two children; below 0 they overlap.</summary>
    public float Spacing { get => _spacing; set => Set(ref _spacing, value); }

    /// <summary>All children are as wide as the column, or as high as the row.</summary>
    public bool Stretches { get => _stretches; set => Set(ref _stretches, value); }

    private protected override Room MeasureWidth()
    {
        var children = LaidOut;
        MeasureAcross(children);
        return _isRow ? Sum(children.Count) : LargestRoom(children.Count);
    }

    private protected override Room MeasureHeight(float width)
    {
        var children = LaidOut;
        ShareWidth(children, width);
        MeasureDown(children);
        return _isRow ? LargestRoom(children.Count) : Sum(children.Count);
    }

    private protected override void Arrange()
    {
        var children = LaidOut;
        float width = Size.X - Padding.Horizontal, height = Size.Y - Padding.Vertical;
        ShareWidth(children, width);
        MeasureDown(children);
        if (_isRow)
            for (int i = 0; i < children.Count; i++) _sizes[i].Y = AcrossLine(_rooms[i], height);
        else
            ShareLine(children.Count, height, static (ref size, length) => size.Y = length);

        float way = Math.Max(0, children.Count - 1) * _spacing;
        for (int i = 0; i < children.Count; i++) way += _isRow ? _sizes[i].X : _sizes[i].Y;
        float x = Padding.Left + (_isRow ? (width - way) * Align.X : 0), y = Padding.Top + (_isRow ? 0 : (height - way) * (1 - Align.Y));
        for (int i = 0; i < children.Count; i++)
        {
            var size = _sizes[i];
            if (_isRow) PutChild(children[i], x, y + (height - size.Y) * (1 - Align.Y), size);
            else PutChild(children[i], x + (width - size.X) * Align.X, y, size);
            if (_isRow) x += size.X + _spacing;
            else y += size.Y + _spacing;
        }
    }

    void ShareWidth(IReadOnlyList<Node> children, float width)
    {
        MeasureAcross(children);
        if (_isRow)
            ShareLine(children.Count, width, static (ref size, length) => size.X = length);
        else
            for (int i = 0; i < children.Count; i++) _sizes[i].X = AcrossLine(_rooms[i], width);
    }

    void MeasureAcross(IReadOnlyList<Node> children)
    {
        if (_rooms.Length < children.Count) (_rooms, _sizes) = (new Room[children.Count], new Vector2[children.Count]);
        for (int i = 0; i < children.Count; i++) _rooms[i] = children[i].RoomAcross();
    }

    void MeasureDown(IReadOnlyList<Node> children)
    {
        for (int i = 0; i < children.Count; i++) _rooms[i] = children[i].RoomDown(_sizes[i].X);
    }

    float AcrossLine(Room room, float length) =>
        _stretches || room.Flexible > 0 ? Math.Max(length, room.Minimum) : Math.Clamp(length, room.Minimum, room.Preferred);

    void ShareLine(int count, float length, LengthSetter set)
    {
        var all = Sum(count);
        float squeeze = all.Preferred > all.Minimum ? Math.Clamp((length - all.Minimum) / (all.Preferred - all.Minimum), 0, 1) : 1;
        float left = all.Flexible > 0 ? Math.Max(0, length - all.Preferred) / all.Flexible : 0;
        for (int i = 0; i < count; i++)
        {
            var room = _rooms[i];
            set(ref _sizes[i], float.Lerp(room.Minimum, room.Preferred, squeeze) + left * room.Flexible);
        }
    }

    Room Sum(int count)
    {
        float gaps = Math.Max(0, count - 1) * _spacing;
        var sum = new Room(gaps, gaps);
        for (int i = 0; i < count; i++) sum += _rooms[i];
        return sum;
    }

    Room LargestRoom(int count)
    {
        var most = new Room(0, 0);
        for (int i = 0; i < count; i++) most = Room.Both(most, _rooms[i]);
        return most;
    }

    delegate void LengthSetter(ref Vector2 size, float length);
}
