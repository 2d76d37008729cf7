using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>The panel of a tooltip, with a title and a text.</summary>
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
            Anchor = Anchor.TopLeft, Place = new(Margin, -12), Size = new(width - 2 * Margin, 38),
            Align = Anchor.Left, Wraps = false, AutoSize = (SmallestTitle, TitleSize),
        });
        Add(Content = new Label(Theme.Type.Body with { Size = 20 }) { Anchor = Anchor.TopLeft, Width = width - 2 * Margin });
    }

    protected Label Content { get; }

    /// <param name="title">The explained term; empty for a text without title.</param>
    /// <param name="text">The explanation; empty to show only the title.</param>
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

    static PanelFace Board(Vector2 size, SKColor key) => new(size, CornerRadius.Button, Inlaid: false) { Tint = new(0xFF1F1533), Edge = key };
}
