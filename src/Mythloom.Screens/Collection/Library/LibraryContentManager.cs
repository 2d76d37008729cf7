using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Library;

/// <summary>A tab of the card library. It fills the view and has a row of tools beside the tab buttons.</summary>
abstract class LibraryContentManager : Node
{
    /// <summary>The room that header and tabs take.</summary>
    public const float Top = 178;

    protected LibraryContentManager()
    {
        (Fill, On) = (true, false);
        Add(Tools);
    }

    /// <summary>Entry of the title; that of the help adds "_info".</summary>
    public abstract string Key { get; }

    /// <summary>Panels that must lie over the header too; the view places them.</summary>
    public Node Overlay { get; } = new() { Fill = true };

    protected Row Tools { get; } = new() { Anchor = Anchor.TopRight, Place = new(-60, -106), Align = Anchor.Right, Spacing = Space.Wide };

    /// <summary>Reads the save anew.</summary>
    public abstract void OnShow();
}
