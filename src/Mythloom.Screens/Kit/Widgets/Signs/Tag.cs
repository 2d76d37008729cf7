using Material.Icons;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Widgets;

/// <summary>A word on a dark background, readable on any picture.</summary>
public class Tag : Node
{
    readonly Label _text;
    readonly Row _row;

    public Tag(string text = "", float size = 20, MaterialIconKind? icon = null)
    {
        Blocks = false;
        Height = size * 1.75f;
        Add(new Surface(size => new TagFace(size)));
        Add(_row = new Row { Anchor = Anchor.Centre, Align = Anchor.Centre, Spacing = size * .3f, Padding = new(size * .6f, 0) });
        if (icon is { } kind) _row.Add(new Icon(kind, size * 1.15f, Colour.Lamp));
        _row.Add(_text = new Label(Theme.Type.Strong with { Size = size }, text) { Wraps = false });
        _row.SizeChanged += Fit;
    }

    /// <summary>A wider tag is scaled down to this width.</summary>
    public float MostWidth
    {
        get;
        set
        {
            field = value;
            Fit();
        }
    } = float.PositiveInfinity;

    public string Text { get => _text.Text; set => _text.Text = value; }

    void Fit()
    {
        Width = _row.Width;
        if (float.IsFinite(MostWidth)) Scale = new(Math.Min(1, MostWidth / Width));
    }
}
