using System.Numerics;

namespace Mythloom.Engine;

/// <summary>How the pointer finds nodes. The topmost catching node is hit; the nearest handler from there upwards is notified.</summary>
public partial class Node
{
    /// <summary>Whatever reacts to the pointer is hit on at least this many canvas units in each direction, as far as its neighbours leave room.</summary>
    const float LeastTarget = 48;

    /// <summary>Number of catching nodes in the branch, so that the search can skip branches without any.</summary>
    int _catching;

    bool _catches, _blocks = true, _interactable = true;

    /// <summary>Whether a press on this node's own area is caught here instead of falling through to what lies below.</summary>
    public bool Catches
    {
        get => _catches;
        set
        {
            if (_catches == value) return;
            _catches = value;
            CountCatching(value ? 1 : -1);
        }
    }

    /// <summary>If false, the whole branch lets presses through.</summary>
    public bool Blocks
    {
        get => _blocks;
        set
        {
            _blocks = value;
            Arrangement++;
        }
    }

    /// <summary>If false, the controls of the branch are disabled, but still catch presses.</summary>
    public bool Interactable
    {
        get => _interactable;
        set
        {
            if (_interactable == value) return;
            _interactable = value;
            RaiseUsableChanged();
        }
    }

    /// <summary>Interactable with all its parents.</summary>
    public bool Usable => Interactable && (_parent == null || _parent.Usable);

    /// <summary>Counts the changes that can put another node under a resting pointer.</summary>
    internal static int Arrangement { get; private set; }

    /// <summary>Canvas units per unit of the node, along its own axes.</summary>
    Vector2 ScaleOnCanvas
    {
        get
        {
            var matrix = ToScreenMatrix;
            return new Vector2(new Vector2(matrix.M11, matrix.M12).Length(), new Vector2(matrix.M21, matrix.M22).Length()) / Layers.CanvasScale;
        }
    }

    /// <summary>Called when <see cref="Usable"/> may have changed.</summary>
    protected virtual void OnUsableChanged() { }

    /// <summary>The area on which the node catches, where that is not its whole rectangle.</summary>
    protected virtual bool IsHitAt(Vector2 pixels) => Covers(pixels);

    /// <summary>Whether the branch can be seen, and so pressed, at this place. For masks.</summary>
    protected virtual bool ShowsAt(Vector2 pixels) => true;

    /// <summary>The topmost node of the branch that catches a press at this place.</summary>
    internal Node? FindHit(Vector2 pixels)
    {
        var near = FindHit(pixels, withMargins: true);
        if (near == null || near.IsHitAt(pixels)) return near;
        // A margin takes the press from what the small node lies on, and from what is large enough to spare it.
        var hit = FindHit(pixels, withMargins: false);
        var target = hit;
        while (target is not (null or IClickHandler)) target = target._parent;
        if (target == null || target.Covers(near.ToScreen((Half - near._pivot) * near._size))) return near;
        var size = target._size * target.ScaleOnCanvas;
        return Math.Min(size.X, size.Y) > 2 * LeastTarget ? near : hit;
    }

    Node? FindHit(Vector2 pixels, bool withMargins)
    {
        if (_catching == 0 || !Active || !_blocks || !ShowsAt(pixels)) return null;
        for (int i = _children.Count - 1; i >= 0; i--)
            if (_children[i].FindHit(pixels, withMargins) is { } hit)
                return hit;
        return _catches && (IsHitAt(pixels) || withMargins && IsInMargin(pixels)) ? this : null;
    }

    /// <summary>Whether a place lies so close to a small node that a press there is meant for it.</summary>
    bool IsInMargin(Vector2 pixels)
    {
        if (this is not (IHoverHandler or IClickHandler) || _size.X <= 0 || _size.Y <= 0) return false;
        var least = new Vector2(LeastTarget) / ScaleOnCanvas;
        if (least.X <= _size.X && least.Y <= _size.Y || !Matrix3x2.Invert(ToScreenMatrix, out var inverse)) return false;
        var away = Vector2.Abs(Vector2.Transform(pixels, inverse) + (_pivot - Half) * _size) * 2;
        return away.X <= Math.Max(least.X, _size.X) && away.Y <= Math.Max(least.Y, _size.Y);
    }

    void RaiseUsableChanged()
    {
        CallSafely(static node => node.OnUsableChanged());
        ForEachChild(static child =>
        {
            if (child._interactable) child.RaiseUsableChanged();
        });
    }

    void CountCatching(int more)
    {
        if (more == 0) return;
        for (var node = this; node != null; node = node._parent) node._catching += more;
        Arrangement++;
    }
}
