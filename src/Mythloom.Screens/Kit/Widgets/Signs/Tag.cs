using Material.Icons;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A word on a dark background, readable on any picture.</summary>
public class Tag : FittedPlate
{
    readonly Label _text;
    readonly Row _row;
    readonly Icon? _icon;

    public Tag(string text = "", float size = 20, MaterialIconKind? icon = null) : base(margins: 0)
    {
        Blocks = false;
        Height = size * 1.75f;
        Add(new Surface(size => new TagFace(size)));
        Add(_row = new Row { Anchor = Anchor.Centre, Align = Anchor.Centre, Spacing = size * .3f, Padding = new(size * .6f, 0) });
        if (icon is { } kind) _icon = _row.Add(new Icon(kind, size * 1.15f, Colour.Lamp));
        _row.Add(_text = new Label(Theme.Type.Strong with { Size = size }, text) { Wraps = false, On = text.Length > 0 });
        _row.SizeChanged += Fit;
    }

    public string Text
    {
        get => _text.Text;
        set => (_text.Text, _text.On) = (value, value.Length > 0);
    }

    /// <summary>Hides the icon where it would make the letters too small.</summary>
    public bool HasIcon { set => _icon?.On = value; }

    public SKColor TextColour { set => _text.Colour = value; }

    protected override Node Words => _row;

    protected override float WordsWidth => _row.Width;
}
