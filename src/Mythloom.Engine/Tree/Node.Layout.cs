using System.Numerics;

namespace Mythloom.Engine;

/// <summary>
/// What a node requests from the layout above it, and when layouts run. Nodes that need layout mark all their parents, so that branches without any cost
/// nothing.
/// </summary>
public partial class Node
{
    /// <summary>Handlers of new sizes may change sizes again. After so many passes, the rest waits for the next frame.</summary>
    const int MostPasses = 8;

    SizeWishes? _wishes;
    Axes _fitsContent;
    bool _mustArrange, _isUnsettled, _isArranging, _isTakingSize;

    /// <summary>The axes along which the node takes the size that its content asks for. A size that is set from outside ends that.</summary>
    public Axes FitsContent
    {
        get => _fitsContent;
        set
        {
            if (_fitsContent == value) return;
            _fitsContent = value;
            ContentChanged();
        }
    }

    /// <summary>Stays where it is while its parent lays out the others. So does every child that stretches with its parent.</summary>
    public bool Floats
    {
        get => _wishes?.Floats ?? false;
        set
        {
            (_wishes ??= new()).Floats = value;
            _parent?.ContentChanged();
        }
    }

    /// <summary>-1 for none, as for all properties of this group.</summary>
    public float MinWidth { get => _wishes?.Minimum.X ?? -1; set => SetWish(ref (_wishes ??= new()).Minimum.X, value); }

    public float MinHeight { get => _wishes?.Minimum.Y ?? -1; set => SetWish(ref (_wishes ??= new()).Minimum.Y, value); }

    public float MaxWidth { get => _wishes?.Maximum.X ?? -1; set => SetWish(ref (_wishes ??= new()).Maximum.X, value); }

    public float MaxHeight { get => _wishes?.Maximum.Y ?? -1; set => SetWish(ref (_wishes ??= new()).Maximum.Y, value); }

    /// <summary>Overrides the size that the content asks for.</summary>
    public float PreferredWidth { get => _wishes?.Preferred.X ?? -1; set => SetWish(ref (_wishes ??= new()).Preferred.X, value); }

    [UnusedByGame]
    public float PreferredHeight { get => _wishes?.Preferred.Y ?? -1; set => SetWish(ref (_wishes ??= new()).Preferred.Y, value); }

    /// <summary>The node's part of the room that is left over in its row.</summary>
    [UnusedByGame]
    public float FlexibleWidth { get => _wishes?.Flexible.X ?? -1; set => SetWish(ref (_wishes ??= new()).Flexible.X, value); }

    [UnusedByGame]
    public float FlexibleHeight { get => _wishes?.Flexible.Y ?? -1; set => SetWish(ref (_wishes ??= new()).Flexible.Y, value); }

    /// <summary>Whether the node places its children by itself.</summary>
    private protected virtual bool LaysOut => false;

    bool IsLaidOut => _parent is { LaysOut: true } && TakesRoom;

    internal bool TakesRoom => _on && _anchorMin == _anchorMax && !Floats;

    /// <summary>Settles sizes and places now instead of at the end of the frame, so that they can be measured.</summary>
    public void Rebuild()
    {
        var top = this;
        for (var node = this; node != null; node = node._parent)
            if (node._mustArrange)
                top = node;
        top.FinishLayout();
        // The call above skips a node that is switched off with a parent.
        FinishLayout();
    }

    /// <summary>What the content needs across; asked only along axes that fit it.</summary>
    protected internal virtual Room ContentWidth() => Room.None;

    /// <summary>What the content needs down when it has this width.</summary>
    protected internal virtual Room ContentHeight(float width) => Room.None;

    /// <summary>To be called when the content may need another size.</summary>
    protected internal virtual void ContentChanged()
    {
        if (LaysOut || _fitsContent != Axes.None) _mustArrange = true;
        MarkUnsettled();
        if (IsLaidOut) _parent!.ContentChanged();
    }

    internal void FinishLayout()
    {
        for (int pass = 0; _isUnsettled && pass < MostPasses; pass++) UpdateLayout();
    }

    internal Room RoomAcross()
    {
        var content = _fitsContent.HasFlag(Axes.Width) ? ContentWidth() : Room.None;
        return _wishes == null ? content.Preferred < 0 ? new(OwnSize.X, OwnSize.X) : content
            : SizeWishes.Resolve(_wishes.Minimum.X, _wishes.Preferred.X, _wishes.Maximum.X, _wishes.Flexible.X, content, OwnSize.X);
    }

    internal Room RoomDown(float width)
    {
        var content = _fitsContent.HasFlag(Axes.Height) ? ContentHeight(width) : Room.None;
        return _wishes == null ? content.Preferred < 0 ? new(OwnSize.Y, OwnSize.Y) : content
            : SizeWishes.Resolve(_wishes.Minimum.Y, _wishes.Preferred.Y, _wishes.Maximum.Y, _wishes.Flexible.Y, content, OwnSize.Y);
    }

    /// <summary>Places the children for the present size.</summary>
    private protected virtual void Arrange() { }

    /// <summary>
    /// For layouts: gives a child its size and the place of its upper left corner, counted from that of this node, y down. From then on
    /// the child keeps to that corner, so that its place stays when it is switched off.
    /// </summary>
    internal void PutChild(Node child, float x, float y, Vector2 size)
    {
        child.SetAnchors(Anchor.TopLeft, Anchor.TopLeft);
        child.SetGivenSize(size);
        child.Place = new(x + size.X * child._pivot.X, -y - size.Y * (1 - child._pivot.Y));
    }

    void UpdateLayout()
    {
        if (_mustArrange)
        {
            _mustArrange = false;
            CallSafely(static node =>
            {
                if (node._fitsContent != Axes.None && !node.IsLaidOut) node.TakeContentSize();
                node._isArranging = true;
                node.Arrange();
            });
            _isArranging = false;
        }
        _isUnsettled = false;
        // A handler of a new size has changed something here again.
        if (_mustArrange) MarkUnsettled();
        for (int i = 0; i < _children.Count; i++)
            if (_children[i]._isUnsettled && _children[i]._on)
                _children[i].UpdateLayout();
    }

    void TakeContentSize()
    {
        var size = Nothing;
        if (_fitsContent.HasFlag(Axes.Width)) size.X = RoomAcross().Preferred;
        if (_fitsContent.HasFlag(Axes.Height)) size.Y = RoomDown(float.IsNaN(size.X) ? _size.X : size.X).Preferred;
        _isTakingSize = true;
        SetGivenSize(size);
        _isTakingSize = false;
    }

    void MarkUnsettled()
    {
        for (var node = this; node is { _isUnsettled: false }; node = node._parent) node._isUnsettled = true;
    }

    void SetWish(ref float wish, float value)
    {
        if (wish == value) return;
        wish = value;
        ContentChanged();
    }

    void OwnSizeChanged()
    {
        if (!_isTakingSize && (LaysOut || _fitsContent != Axes.None))
        {
            _mustArrange = true;
            MarkUnsettled();
        }
        if (_parent is { _isArranging: false } && IsLaidOut) _parent.ContentChanged();
    }

    sealed class SizeWishes
    {
        public Vector2 Minimum = new(-1), Preferred = new(-1), Maximum = new(-1), Flexible = new(-1);
        public bool Floats;

        public static Room Resolve(float minimum, float preferred, float maximum, float flexible, Room content, float own)
        {
            if (preferred < 0) preferred = content.Preferred < 0 ? own : content.Preferred;
            if (minimum < 0) minimum = content.Preferred < 0 && flexible < 0 ? own : Math.Max(0, content.Minimum);
            if (maximum >= 0) (preferred, minimum) = (Math.Min(preferred, maximum), Math.Min(minimum, maximum));
            return new(minimum, Math.Max(preferred, minimum), flexible < 0 ? Math.Max(0, content.Flexible) : flexible);
        }
    }
}
