namespace Mythloom.Engine;

/// <summary>
/// A node that places its children. It takes the size that they need together unless a size is set. Switched-off children take no
/// room, transparent ones do; those that stretch with it (a background) or <see cref="Node.Floats">float</see> are left alone.
/// </summary>
public abstract class LayoutNode : Node
{
    readonly List<Node> _laidOut = [];
    Room? _across, _down;
    float _downAt;
    RectOffset _padding;
    Anchor _align = Anchor.TopLeft;
    bool _reversed;

    private protected LayoutNode() => FitsContent = Axes.Both;

    public RectOffset Padding { get => _padding; set => Set(ref _padding, value); }

    /// <summary>Where the children are placed if there is more room than they need.</summary>
    public Anchor Align { get => _align; set => Set(ref _align, value); }

    /// <summary>Places the last child first.</summary>
    public bool Reversed { get => _reversed; set => Set(ref _reversed, value); }

    private protected sealed override bool LaysOut => true;

    /// <summary>The children that take room, in the order in which they are placed.</summary>
    private protected IReadOnlyList<Node> LaidOut
    {
        get
        {
            _laidOut.Clear();
            for (int i = 0; i < Children.Count; i++)
                if (Children[i].TakesRoom)
                    _laidOut.Add(Children[i]);
            if (_reversed) _laidOut.Reverse();
            return _laidOut;
        }
    }

    protected internal sealed override Room ContentWidth() => _across ??= MeasureWidth() + _padding.Horizontal;

    protected internal sealed override Room ContentHeight(float width)
    {
        if (_down is { } known && _downAt == width) return known;
        _downAt = width;
        var down = MeasureHeight(width - _padding.Horizontal) + _padding.Vertical;
        _down = down;
        return down;
    }

    protected internal sealed override void ContentChanged()
    {
        (_across, _down) = (null, null);
        base.ContentChanged();
    }

    /// <summary>Without the padding.</summary>
    private protected abstract Room MeasureWidth();

    /// <summary>Without the padding.</summary>
    private protected abstract Room MeasureHeight(float width);

    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        ContentChanged();
    }
}
