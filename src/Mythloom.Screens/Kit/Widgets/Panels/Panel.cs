using Material.Icons;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Widgets;

/// <summary>The background of a popup or a part of a screen, with an optional title ribbon and close button.</summary>
public class Panel : Node
{
    /// <summary>Beside the ribbon, for the buttons at the corners.</summary>
    const float CornerRoom = 36;

    readonly TitleRibbon? _ribbon;

    /// <param name="title">Text on the ribbon; null for a panel without one.</param>
    /// <param name="close">Adds a close button that calls this.</param>
    /// <param name="cornerRadius">Radius of the concave corners.</param>
    /// <param name="titleSize">Font size of the title; ribbon and close button scale with it.</param>
    public Panel(string? title = null, Action? close = null, float cornerRadius = CornerRadius.Popup, float titleSize = 36)
    {
        // Prevents clicks on elements behind the panel.
        Catches = true;
        Add(new Surface(size => new PanelFace(size, cornerRadius)));
        if (title != null) Add(_ribbon = new TitleRibbon(title) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -4) });
        if (close != null)
            Add(new RoundButton(MaterialIconKind.Close, titleSize * .75f)
            {
                Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-12, -12), Clicked = close, IsHarmless = true,
            });
    }

    public string Title
    {
        get => _ribbon?.Text ?? "";
        set => _ribbon?.Text = value;
    }

    protected override void OnSizeChanged() => _ribbon?.MostWidth = Width - 2 * CornerRoom;
}
