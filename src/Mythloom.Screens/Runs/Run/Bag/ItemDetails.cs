using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Run;

/// <summary>Name and description of the selected item, with tooltips for keywords.</summary>
sealed class ItemDetails : Node
{
    const float Margin = 20, NameHeight = 46, TwoLines = 72;

    readonly Label _name = new(Theme.Type.Heading)
    {
        Anchor = Anchor.TopLeft, Place = new(Margin, -12), Align = Anchor.Left, Wraps = false, AutoSize = (20, 34),
    };
    readonly Label _text = new(Theme.Type.Body) { Anchor = Anchor.Bottom, Place = new(0, Space.Medium), AutoSize = (Theme.Type.Smallest, 24) };

    public ItemDetails(float width, float height)
    {
        Size = new(width, height);
        _name.Width = _text.Width = width - 2 * Margin;
        Add(new Surface(static size => new TagFace(size, CornerRadius.Button)), _name, _text, new LinkKeywordTooltipTrigger(_text));
    }

    /// <param name="name">May have a second line.</param>
    public void Show(string name, string text)
    {
        _name.Height = name.Contains('\n') ? TwoLines : NameHeight;
        _text.Height = Height - _name.Height - 2 * Space.Medium - Space.Hair;
        _name.Text = name;
        _text.Text = text;
        _text.Align = Anchor.TopLeft;
    }
}
