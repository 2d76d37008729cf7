using Material.Icons;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Widgets;

/// <summary>A board for a popup or a part of a screen. With a title it carries a ribbon across its upper edge, and a button to close it if asked.</summary>
public class Panel : Node
{
    readonly TitleRibbon? _ribbon;

    /// <param name="title">On the ribbon; none for a board without one.</param>
    /// <param name="close">Gives it a button that does this.</param>
    /// <param name="bite">Radius of the punch at the corners.</param>
    /// <param name="titleSize">Ribbon and button grow with it.</param>
    public Panel(string? title = null, Action? close = null, float bite = Bite.Popup, float titleSize = 36)
    {
        // Nothing behind a panel is to be pressed through it.
        Catches = true;
        Add(new Surface(size => new PanelFace(size, bite)));
        if (title != null) Add(_ribbon = new TitleRibbon(title) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -4) });
        if (close != null)
            Add(new RoundButton(MaterialIconKind.Close, titleSize * .75f)
            {
                Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-12, -12), Clicked = close,
            });
    }

    public string Title
    {
        get => _ribbon?.Text ?? "";
        set => _ribbon?.Text = value;
    }
}
