using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>The panel of a tooltip, with a title and a text.</summary>
public class TooltipPanel : Node
{
    const float Margin = 20, TitleRow = 38, TitleSize = 28, SmallestTitle = 18, TextSize = 20, SmallText = 18;

    static readonly TextStyle Text = Theme.Type.Body with { Size = TextSize }, Small = Theme.Type.Body with { Size = SmallText };

    readonly Label _title;
    readonly Surface _board;

    public TooltipPanel(float width = 336)
    {
        Blocks = false;
        Width = width;
        Add(_board = new Surface(size => Board(size, Colour.Brass)));
        Add(_title = new Label(Theme.Type.Carved(TitleSize, Colour.Text))
        {
            Anchor = Anchor.TopLeft, Place = new(Margin, -12), Width = width - 2 * Margin,
            Align = Anchor.Left, Wraps = false, AutoSize = (SmallestTitle, TitleSize),
        });
        Add(Content = new Label(Text) { Anchor = Anchor.TopLeft, Width = width - 2 * Margin });
    }

    /// <summary>A note without a title row, which stands below the other panels.</summary>
    public bool IsNote { get; private set; }

    protected Label Content { get; }

    /// <param name="title">The explained term, perhaps with a second line; empty for a text without title.</param>
    /// <param name="text">The explanation; empty to show only the title.</param>
    /// <param name="key">Colour of the edge and the title.</param>
    public void Show(string title, string text, SKColor key)
    {
        IsNote = false;
        Content.Style = Text;
        (_title.Text, _title.Style) = (title, Theme.Type.Carved(TitleSize, key.Hot));
        Content.Text = text;
        _title.Height = title.Contains('\n') ? 2 * TitleRow : TitleRow;
        float top = title.Length > 0 ? 16 + _title.Height : 16;
        Content.Place = new(Margin, -top);
        Height = top + (text.Length > 0 ? Content.MeasureText(Content.Width).Y + 14 : 6);
        _board.Show(size => Board(size, key));
    }

    /// <summary>Shows a term that the player has met often, in small letters and with the title before the text.</summary>
    /// <param name="title">Empty for a text that says what it is about.</param>
    public void ShowNote(string title, string text, SKColor key)
    {
        IsNote = true;
        Content.Style = Small;
        _title.Text = "";
        Content.Text = title.Length > 0 ? Texts.Compose($"<b>{Tinted.Text(title, key.Hot)}</b>  {text}") : text;
        Content.Place = new(Margin, -10);
        Height = Content.MeasureText(Content.Width).Y + 18;
        _board.Show(size => Board(size, key.Fade(.6f)));
    }

    static PanelFace Board(Vector2 size, SKColor key) => new(size, CornerRadius.Button, Inlaid: false) { Tint = new(0xFF1F1533), Edge = key };
}
