using System.Numerics;
using Material.Icons;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>How much there is of something: its picture and a number on a dark pill. With a way to more it ends in a plus.</summary>
public class Counter : Button
{
    readonly Row _row;
    readonly Label _number;

    /// <param name="picture">Of what is counted.</param>
    /// <param name="height">Of the pill.</param>
    /// <param name="leadsToMore">A press leads to where there is more.</param>
    public Counter(Artwork? picture, float height = 44, bool leadsToMore = false)
    {
        Interactable = leadsToMore;
        Height = height;
        Add(new Surface(size => new CounterFace(size)));
        var padding = new RectOffset(height * .18f, height * (leadsToMore ? .16f : .3f), 0, 0);
        Add(_row = new Row { Anchor = Anchor.Centre, Align = Anchor.Left, Spacing = height * .13f, Padding = padding });
        _row.Add(new Picture(picture) { Size = new(height * .74f), Mode = PictureMode.Whole });
        _row.Add(_number = new Label(Theme.Type.Body with { Size = height * .5f, Weight = FontWeight.ExtraBold }) { Wraps = false });
        if (leadsToMore) _row.Add(new Node { Size = new(height * .68f) }.With(new Surface(size => new PlusFace(size))));
        _row.SizeChanged += () => Width = _row.Width;
    }

    public string Text { get => _number.Text; set => _number.Text = value; }
}

sealed record CounterFace(Vector2 Size) : Ornament(Size)
{
    protected override float Reach => 3;

    public override void Paint(SKCanvas canvas)
    {
        using var pill = Outlines.Pill(Box);
        canvas.FillPath(pill, Brush.Down(Box, Colour.Ink.Fade(.85f), Colour.Night.Fade(.85f)));
        canvas.StrokePath(pill, Colour.Brass.Fade(.7f), 1.8f);
    }
}

sealed record PlusFace(Vector2 Size) : Ornament(Size)
{
    protected override float Reach => 2;

    public override void Paint(SKCanvas canvas)
    {
        using var disc = Outlines.Circle(Middle.X, Middle.Y, Size.X / 2);
        canvas.FillPath(disc, Brush.Ball(Middle.X, Middle.Y - 3, Size.X * .58f, Colour.Glow, Colour.Flame));
        using var plus = Icons.Outline(MaterialIconKind.PlusThick, Middle.X, Middle.Y, Size.X * .62f);
        canvas.FillPath(plus, Colour.OnFlame);
    }
}
