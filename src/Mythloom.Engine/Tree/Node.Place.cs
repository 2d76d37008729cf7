using System.Numerics;

namespace Mythloom.Engine;

/// <summary>
/// Where a node is. Outside of drawing, y points up. A node hangs in its parent by two anchors (fractions of the parent's
/// size): where they coincide the node has a size of its own, where they differ it stretches with the parent.
/// </summary>
public partial class Node
{
    static readonly Vector2 Half = new(.5f), Nothing = new(float.NaN);

    Vector2 _anchorMin = Half, _anchorMax = Half, _pivot = Half, _place, _sizeOffset, _size, _scale = Vector2.One;

    /// <summary>The size that a layout gave, along the axes where it did.</summary>
    Vector2 _given = Nothing;

    float _angle, _yaw;
    Matrix3x2 _toScreen;
    bool _toScreenKnown;

    /// <summary>Raised inside the call that changed the size, after the new size is set.</summary>
    public event Action? SizeChanged;

    /// <summary>Lower left anchor.</summary>
    public Vector2 AnchorMin { get => _anchorMin; set => SetAnchors(value, _anchorMax); }

    /// <summary>Upper right anchor.</summary>
    public Vector2 AnchorMax { get => _anchorMax; set => SetAnchors(_anchorMin, value); }

    /// <summary>The one point of the parent that the node keeps to; its own pivot goes to the same fraction.</summary>
    public Anchor Anchor
    {
        get => new(_anchorMin.X, _anchorMin.Y);
        set
        {
            SetAnchors(value, value);
            _pivot = value;
            Moved();
        }
    }

    /// <summary>Covers the whole parent, whatever its size.</summary>
    public bool Fill
    {
        get => _anchorMin == Vector2.Zero && _anchorMax == Vector2.One && _sizeOffset == Vector2.Zero;
        set
        {
            if (!value) return;
            SetAnchors(Vector2.Zero, Vector2.One);
            SizeOffset = Vector2.Zero;
            Place = Vector2.Zero;
        }
    }

    /// <summary>
    /// The point about which the node turns and scales and by which it is placed, as a fraction of its size. A new one doesn't move the node.
    /// </summary>
    public Vector2 Pivot
    {
        get => _pivot;
        set
        {
            if (_pivot == value) return;
            var before = CentreInParent;
            _pivot = value;
            Place += before - CentreInParent;
            Moved();
        }
    }

    /// <summary>Offset of the pivot from the anchor.</summary>
    public Vector2 Place
    {
        get => _place;
        set
        {
            if (_place == value) return;
            _place = value;
            Moved();
        }
    }

    /// <summary>How much larger the node is than what its anchors span.</summary>
    public Vector2 SizeOffset { get => _size - Span; set => SetSize(value + Span, Axes.Both); }

    public Vector2 Size { get => _size; set => SetSize(value, Axes.Both); }

    public float Width { get => _size.X; set => SetSize(_size with { X = value }, Axes.Width); }

    public float Height { get => _size.Y; set => SetSize(_size with { Y = value }, Axes.Height); }

    public Vector2 Scale
    {
        get => _scale;
        set
        {
            if (_scale == value) return;
            _scale = value;
            Moved();
        }
    }

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Angle
    {
        get => _angle;
        set
        {
            if (_angle == value) return;
            _angle = value;
            Moved();
        }
    }

    /// <summary>Degrees about the node's vertical axis. The node gets narrower the further it turns, and is mirrored when seen from behind.</summary>
    public float Yaw
    {
        get => _yaw;
        set
        {
            if (_yaw == value) return;
            _yaw = value;
            Moved();
        }
    }

    /// <summary>Direction of the node's upper edge, in the parent.</summary>
    public Vector2 Up
    {
        get
        {
            float angle = float.DegreesToRadians(_angle);
            return new(-MathF.Sin(angle), MathF.Cos(angle));
        }
        set => Angle = float.RadiansToDegrees(MathF.Atan2(-value.X, value.Y));
    }

    /// <summary>The pivot as seen from the parent's pivot.</summary>
    public Vector2 LocalPlace
    {
        get => AnchorPoint + _place - ParentPivot;
        set => Place = value + ParentPivot - AnchorPoint;
    }

    /// <summary>The pivot in pixels from the lower left of the window.</summary>
    public Vector2 ScreenPlace
    {
        get => ToScreen(Vector2.Zero);
        set => LocalPlace = _parent == null ? value : _parent.FromScreen(value);
    }

    /// <summary>In pixels.</summary>
    public (Vector2 BottomLeft, Vector2 TopLeft, Vector2 TopRight, Vector2 BottomRight) ScreenCorners
    {
        get
        {
            Vector2 min = -_pivot * _size, max = min + _size;
            return (ToScreen(min), ToScreen(new(min.X, max.Y)), ToScreen(max), ToScreen(new(max.X, min.Y)));
        }
    }

    /// <summary>Converts points relative to the pivot to pixels.</summary>
    internal Matrix3x2 ToScreenMatrix
    {
        get
        {
            if (_toScreenKnown) return _toScreen;
            _toScreen = _parent == null ? LocalMatrix : LocalMatrix * _parent.ToScreenMatrix;
            _toScreenKnown = true;
            return _toScreen;
        }
    }

    Vector2 ParentSize => _parent?._size ?? Vector2.Zero;

    /// <summary>Size of the area between the anchors.</summary>
    Vector2 Span => ParentSize * (_anchorMax - _anchorMin);

    /// <summary>The size that the node has without its layout.</summary>
    Vector2 OwnSize => Span + _sizeOffset;

    Vector2 ParentPivot => _parent == null ? Vector2.Zero : _parent._pivot * _parent._size;

    /// <summary>The point from which <see cref="Place"/> is measured, relative to the parent's lower left.</summary>
    Vector2 AnchorPoint => ParentSize * (_anchorMin + (_anchorMax - _anchorMin) * _pivot);

    /// <summary>The apparent width of the node, as a share of its real one.</summary>
    float Breadth => _yaw == 0 ? 1 : MathF.Cos(float.DegreesToRadians(_yaw));

    Vector2 SeenScale => _scale with { X = _scale.X * Breadth };

    Matrix3x2 LocalMatrix =>
        Matrix3x2.CreateScale(SeenScale) * Matrix3x2.CreateRotation(float.DegreesToRadians(_angle)) * Matrix3x2.CreateTranslation(LocalPlace);

    Vector2 CentreInParent => Vector2.Transform((Half - _pivot) * _size, LocalMatrix);

    /// <summary>Turns a point as seen from this node's pivot into pixels.</summary>
    public Vector2 ToScreen(Vector2 local) => Vector2.Transform(local, ToScreenMatrix);

    /// <summary>Turns pixels into a point as seen from this node's pivot.</summary>
    public Vector2 FromScreen(Vector2 pixels) => Matrix3x2.Invert(ToScreenMatrix, out var inverse) ? Vector2.Transform(pixels, inverse) : default;

    /// <summary>Whether a point in pixels lies on the node; its left and lower edges belong to it, the others don't.</summary>
    public bool Covers(Vector2 pixels)
    {
        if (!Matrix3x2.Invert(ToScreenMatrix, out var inverse)) return false;
        var point = Vector2.Transform(pixels, inverse) + _pivot * _size;
        return point.X >= 0 && point.Y >= 0 && point.X < _size.X && point.Y < _size.Y;
    }

    protected virtual void OnSizeChanged() { }

    internal void SetAnchors(Vector2 min, Vector2 max)
    {
        if (_anchorMin == min && _anchorMax == max) return;
        var size = _size;
        (_anchorMin, _anchorMax) = (min, max);
        // A node without a span keeps the size it had.
        if (min == max) _sizeOffset = size;
        if (min.X != max.X) EndFit(Axes.Width);
        if (min.Y != max.Y) EndFit(Axes.Height);
        ParentSizeChanged();
    }

    void SetSize(Vector2 size, Axes axes)
    {
        var offset = size - Span;
        if (!axes.HasFlag(Axes.Width)) offset.X = _sizeOffset.X;
        if (!axes.HasFlag(Axes.Height)) offset.Y = _sizeOffset.Y;
        if (offset == _sizeOffset && _size == size && (_fitsContent & axes) == Axes.None) return;
        _sizeOffset = offset;
        EndFit(axes);
        ParentSizeChanged();
    }

    /// <summary>A size that is set from outside replaces the fitting to the content.</summary>
    void EndFit(Axes axes)
    {
        if (axes.HasFlag(Axes.Width)) _given.X = float.NaN;
        if (axes.HasFlag(Axes.Height)) _given.Y = float.NaN;
        FitsContent &= ~axes;
    }

    /// <summary>Takes a size from a layout; NaN leaves an axis to the node.</summary>
    void SetGivenSize(Vector2 size)
    {
        if (_given == size) return;
        _given = size;
        ParentSizeChanged();
    }

    /// <summary>Takes another node's size and its place on the screen.</summary>
    private protected void CoverNode(Node other)
    {
        Pivot = other._pivot;
        Size = other._size;
        StayAt(other.ToScreenMatrix);
    }

    void StayAt(Matrix3x2 onScreen)
    {
        if (_parent == null || !Matrix3x2.Invert(_parent.ToScreenMatrix, out var fromScreen)) return;
        var local = onScreen * fromScreen;
        float width = MathF.Sqrt(local.M11 * local.M11 + local.M12 * local.M12);
        Angle = float.RadiansToDegrees(MathF.Atan2(local.M12, local.M11));
        // Seen edge-on, the node has no apparent width to calculate with.
        if (MathF.Abs(Breadth) > .001f) Scale = new(width / Breadth, width == 0 ? 0 : local.GetDeterminant() / width);
        LocalPlace = local.Translation;
    }

    /// <summary>The parent's size may have changed: takes the new size and hands it on.</summary>
    void ParentSizeChanged()
    {
        // The place hangs on the parent's size even where the node's own size stays.
        Moved();
        var size = OwnSize;
        if (!float.IsNaN(_given.X)) size.X = _given.X;
        if (!float.IsNaN(_given.Y)) size.Y = _given.Y;
        if (size == _size) return;
        _size = size;
        ForEachChild(static child => child.ParentSizeChanged());
        CallSafely(static node =>
        {
            node.OnSizeChanged();
            node.SizeChanged?.Invoke();
        });
        OwnSizeChanged();
    }

    void Moved()
    {
        PlaceChanged();
        LookChanged();
    }

    void PlaceChanged()
    {
        // Without a known matrix no child has one either, since a child's is made from its parent's.
        if (!_toScreenKnown) return;
        _toScreenKnown = false;
        if (_catching > 0) Arrangement++;
        foreach (var child in _children) child.PlaceChanged();
    }
}
