using System.Numerics;
using Material.Icons;
using Mythloom.Screens.Theme;
using SkiaSharp;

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
            Add(new RoundButton(MaterialIconKind.Close, titleSize * .75f) { Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-12, -12), Clicked = close });
    }

    public string Title
    {
        get => _ribbon?.Text ?? "";
        set => _ribbon?.Text = value;
    }
}

/// <summary>Says what a word means, beside whatever the pointer rests on.</summary>
public class TooltipPanel : Node
{
    const float Margin = 20, TitleSize = 28, SmallestTitle = 18;

    readonly Label _title;
    readonly Surface _board;

    public TooltipPanel(float width = 336)
    {
        Blocks = false;
        Width = width;
        Add(_board = new Surface(size => Board(size, Colour.Brass)));
        Add(_title = new Label(Theme.Type.Carved(TitleSize, Colour.Text))
        {
            Anchor = Anchor.TopLeft, Place = new(Margin, -12), Size = new(width - 2 * Margin, 38), Align = Anchor.Left, Wraps = false, AutoSize = (SmallestTitle, TitleSize),
        });
        Add(Content = new Label(Theme.Type.Body with { Size = 20 }) { Anchor = Anchor.TopLeft, Width = width - 2 * Margin });
    }

    protected Label Content { get; }

    /// <param name="title">The word; empty for a plain text.</param>
    /// <param name="text">What it means; empty for a name alone.</param>
    /// <param name="key">Colour of the edge and the title.</param>
    public void Show(string title, string text, SKColor key)
    {
        (_title.Text, _title.Style) = (title, Theme.Type.Carved(TitleSize, key.Hot));
        Content.Text = text;
        float top = title.Length > 0 ? 54 : 16;
        Content.Place = new(Margin, -top);
        Height = top + (text.Length > 0 ? Content.MeasureText(Content.Width).Y + 14 : 6);
        _board.Show(size => Board(size, key));
    }

    static PanelFace Board(Vector2 size, SKColor key) => new(size, Bite.Button, Inlaid: false) { Tint = new(0xFF1F1533), Edge = key };
}

/// <summary>A short message on lit paper.</summary>
public class ToastPanel : Node
{
    public ToastPanel(string text, MaterialIconKind? icon = null)
    {
        Blocks = false;
        Height = 64;
        Add(new Surface(size => new ToastFace(size)));
        var row = Add(new Row { Anchor = Anchor.Centre, Align = Anchor.Centre, Spacing = Space.Medium, Padding = new(Space.Wide, 0) });
        if (icon is { } kind) row.Add(new Icon(kind, 36, Colour.Ember));
        row.Add(new Label(Theme.Type.Strong with { Colour = Colour.OnPaper }, text) { Wraps = false });
        row.SizeChanged += () => Width = row.Width;
    }
}
