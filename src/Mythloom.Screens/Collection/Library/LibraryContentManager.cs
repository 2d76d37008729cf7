using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Library;

/// <summary>A tab of the card library. It fills the view and has a row of controls next to the tab buttons.</summary>
abstract class LibraryContentManager : Node
{
    /// <summary>Height of header and tabs.</summary>
    public const float Top = 178;

    protected LibraryContentManager()
    {
        (Fill, On) = (true, false);
        Add(Tools);
    }

    /// <summary>Key of the title's text; with the suffix "_info" it is that of the help text.</summary>
    public abstract string Key { get; }

    /// <summary>Panels that have to cover the header as well; the view adds them.</summary>
    public Node Overlay { get; } = new() { Fill = true };

    protected Row Tools { get; } = new() { Anchor = Anchor.TopRight, Place = new(-60, -106), Align = Anchor.Right, Spacing = Space.Wide };

    /// <summary>Reloads the content from the save.</summary>
    public abstract void OnShow();
}
