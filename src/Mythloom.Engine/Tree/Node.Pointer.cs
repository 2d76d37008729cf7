using System.Numerics;

namespace Mythloom.Engine;

/// <summary>How the pointer finds nodes. The topmost catching node is hit; the nearest handler from there upwards is notified.</summary>
public partial class Node
{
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

    /// <summary>Called when <see cref="Usable"/> may have changed.</summary>
    protected virtual void OnUsableChanged()
    {
    }

    /// <summary>The area on which the node catches, where that is not its whole rectangle.</summary>
    protected virtual bool IsHitAt(Vector2 pixels) => Covers(pixels);

    /// <summary>Whether the branch can be seen, and so pressed, at this place. For masks.</summary>
    protected virtual bool ShowsAt(Vector2 pixels) => true;

    /// <summary>The topmost node of the branch that catches a press.</summary>
    internal Node? FindHit(Vector2 pixels)
    {
        if (_catching == 0 || !Active || !_blocks || !ShowsAt(pixels)) return null;
        for (int i = _children.Count - 1; i >= 0; i--)
            if (_children[i].FindHit(pixels) is { } hit)
                return hit;
        return _catches && IsHitAt(pixels) ? this : null;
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
