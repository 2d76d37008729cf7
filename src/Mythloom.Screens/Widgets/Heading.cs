using System.Numerics;
using Material.Icons;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A title between two arrows that end in scrolls. They give way to a long one.</summary>
public class Heading : Node
{
    /// <summary>From the middle to the star at the root of each arrow.</summary>
    const float Rest = 260;

    const float ArrowLength = 210, ArrowHeight = 60;

    readonly Label _title;
    readonly Node _left, _right;
    float _apart;

    public Heading(string text = "", float size = 52)
    {
        Blocks = false;
        Height = size * 1.4f;
        Add(_left = new Node { Size = new(ArrowLength, ArrowHeight), Scale = new(-1, 1) }.With(new Surface(size => new ArrowFace(size))));
        Add(_right = new Node { Size = new(ArrowLength, ArrowHeight) }.With(new Surface(size => new ArrowFace(size))));
        Add(_title = new Label(Theme.Type.Carved(size)) { Anchor = Anchor.Centre, Wraps = false });
        Text = text;
    }

    public string Text
    {
        get => _title.Text;
        set
        {
            _title.Text = value;
            PutArrows();
        }
    }

    /// <summary>How much farther than at rest the arrows are from the title.</summary>
    public float Apart
    {
        get => _apart;
        set
        {
            _apart = value;
            PutArrows();
        }
    }

    void PutArrows()
    {
        float away = Math.Max(Rest, _title.TextSize.X / 2 + 60) - 30 + ArrowLength / 2 + _apart;
        (_left.Place, _right.Place) = (new(-away, 0), new(away, 0));
    }

    sealed record ArrowFace(Vector2 Size) : Ornament(Size)
    {
        public override void Paint(SKCanvas canvas)
        {
            canvas.Translate(0, Middle.Y);
            using var shaft = ShapeText.Rib("4,0,9 70,-2,7 160,3,4 200,-3,3 @-11");
            canvas.DrawShadow(shaft, 6, 3);
            canvas.StrokePath(shaft, Colour.Ink, 4);
            canvas.FillPath(shaft, Brush.Down(shaft.Bounds, Colour.BrassLight, Colour.Brass));
            using var star = Outlines.Star(0, 0, 15, 4, .5f);
            canvas.StrokePath(star, Colour.Ink, 4);
            canvas.FillPath(star, Colour.Lamp);
        }
    }
}

/// <summary>A title on a ribbon, which is as long as its words need.</summary>
public class TitleRibbon : Node
{
    const float Margins = 92;

    readonly Label _title;
    readonly Surface _band;

    public TitleRibbon(string text = "", float size = 36)
    {
        Blocks = false;
        Height = size * 1.83f;
        Add(_band = new Surface(static size => new RibbonFace(size, Colour.Ember)));
        Add(_title = new Label(Theme.Type.Carved(size, Colour.Text)) { Anchor = Anchor.Centre, Wraps = false });
        Text = text;
    }

    public string Text
    {
        get => _title.Text;
        set
        {
            _title.Text = value;
            Width = _title.TextSize.X + Margins;
        }
    }

    public void Dye(SKColor dye) => _band.Show(size => new RibbonFace(size, dye));
}

/// <summary>A word on a dark plate, readable on any picture.</summary>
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
        _row.SizeChanged += () => Width = _row.Width;
    }

    public string Text { get => _text.Text; set => _text.Text = value; }
}

/// <summary>Night over everything behind a popup: a place that can still be seen, but not used. A press beside the popup can close it.</summary>
public class NightVeil : Button
{
    public NightVeil(float darkness = .74f)
    {
        Fill = true;
        Add(new Surface(size => new VeilFace(size, darkness)));
    }

    sealed record VeilFace(Vector2 Size, float Darkness) : Ornament(Size)
    {
        protected override float Reach => 0;

        protected override float Detail => .1f;

        public override void Paint(SKCanvas canvas)
        {
            using var all = Outlines.Box(Box);
            canvas.FillPath(all, Brush.Ball(Middle.X, Middle.Y, Size.X * .6f, new SKColor(0xFF2A1B44).Fade(Darkness), Colour.Ink.Fade(Math.Min(1, Darkness + .16f))));
        }
    }
}
