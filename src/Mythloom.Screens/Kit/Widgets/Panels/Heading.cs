using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A title between two arrows, which move apart for a long title.</summary>
public class Heading : Node
{
    /// <summary>Distance from the middle to the inner end of each arrow.</summary>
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
        Add(_title = new Label(Theme.Type.Carved(size) with { Outline = size * .05f }) { Anchor = Anchor.Centre, Wraps = false });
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

    /// <summary>Additional distance between the arrows and the title, for animations.</summary>
    public float Apart
    {
        get => _apart;
        set
        {
            _apart = value;
            PutArrows();
        }
    }

    protected override void OnLanguageChanged() => PutArrows();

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
