using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Dungeons;

/// <summary>A title with a row of elements, scaled down to fit, or a text if there are none.</summary>
sealed class TitledRow : Node
{
    const float TitleWidth = 200, TitleHeight = 150;

    readonly Row _content = new() { Anchor = Anchor.Left, Place = new(TitleWidth + Space.Large, 0), Align = Anchor.Left, Spacing = Space.Wide };
    readonly LocalLabel? _none;

    /// <param name="title">Key of a general text, like <paramref name="none"/>.</param>
    public TitledRow(Vector2 size, string title, string? none, params ReadOnlySpan<Node> content)
    {
        Size = size;
        Add(new Picture(Colour.Brass.Fade(.3f)) { Anchor = Anchor.Top, Size = new(size.X, 2) });
        Add(new LocalLabel(Theme.Type.Carved(30), new(GameConfig.GENERAL_LOCALIZE_TABLE, title))
        {
            Anchor = Anchor.TopLeft, Size = new(TitleWidth, Math.Min(size.Y, TitleHeight)), Align = Anchor.Left, AutoSize = (Theme.Type.Smallest, 30),
        });
        Add(_content.With(content));
        _content.SizeChanged += () => _content.Scale = new(Math.Min(1, (size.X - _content.Place.X) / Math.Max(1, _content.Width)));
        if (none is null) return;
        Add(_none = new(Theme.Type.Body with { Size = 24, Colour = Colour.Muted }, new(GameConfig.GENERAL_LOCALIZE_TABLE, none))
        {
            Anchor = Anchor.Left, Place = _content.Place, Size = new(size.X - _content.Place.X, size.Y - Space.Large), Align = Anchor.Left,
        });
    }

    public bool IsEmpty { set => (_content.On, _none!.On) = (!value, value); }
}
