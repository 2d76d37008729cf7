namespace Mythloom.Engine;

/// <summary>What the pointer finds. The topmost catching node is hit; its nearest handler upwards hears of it.</summary>
public partial class Node
{
    /// <summary>Whether a press on this node's own area is caught here instead of falling through to what lies below.</summary>
    public bool Catches { get; set; }

    /// <summary>Off: the whole branch lets presses through.</summary>
    public bool Blocks { get; set; } = true;

    /// <summary>Off: the controls of the branch refuse, but still catch the press.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Interactable with all its parents.</summary>
    public bool Usable => Interactable && (_parent == null || _parent.Usable);
}
