using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>A packet of folded paper with a sign in a round window.</summary>
sealed record PackPicture(PictureShape Shape, SKColor Dye, bool IsTied) : SquarePicture
{
    static readonly SKColor Paper = new(0xFFF8E9C9), Shade = new(0xFFD9B582);

    protected override float Light => 16;

    public override void Paint(SKCanvas canvas)
    {
        using var packet = ShapeText.Cut("-42,-62! 46,-60! 50,-52! 48,60! -44,62! -48,54!");
        canvas.DrawShadow(packet, 7, 4);
        canvas.FillPath(packet, Brush.Ball(10, -14, 96, Lamplight.Glow, Paper, Shade));
        Fold("-42,-62! -24,-40! -26,44! -44,62! -48,54!", Shade);
        Fold("-44,62! -26,44! 34,43! 48,60!", Dye.Deep.Mix(Dye, .5f));
        Fold("-42,-62! 46,-60! 50,-52! 7,-30!", Dye);
        canvas.StrokePath(packet, Lamplight.Ink, 2);
        if (IsTied) new ThreadPicture(Dye).Paint(canvas);

        using var window = Outlines.Circle(7, -9, 35);
        canvas.DrawShadow(window, 3, 1.5f);
        canvas.FillPath(window, Brush.Ball(7, -15, 40, Dye.Hot, Dye, Dye.Deep));
        canvas.StrokePath(window, Lamplight.Ink, 3.6f);
        canvas.StrokePath(window, Metals.Gold[1], 1.8f);
        using var sign = Shape.Outline(46);
        using var placed = sign.Moved(7, -9);
        canvas.FillPath(placed, Lamplight.Glow);

        void Fold(string outline, SKColor colour)
        {
            using var flap = ShapeText.Cut(outline);
            canvas.DrawShadow(flap, 3, 1, .35f);
            canvas.FillPath(flap, Brush.Down(flap.Bounds, colour.Hot.Mix(colour, .5f), colour));
            canvas.StrokePath(flap, Lamplight.Ink.Fade(.6f), .8f);
        }
    }
}

/// <summary>The thread around a <see cref="PackPicture"/>, with its bow.</summary>
sealed record ThreadPicture(SKColor Dye) : SquarePicture
{
    const string Yarn = "-48,29,3 0,33,3 50,29,3 | -48,35,3 0,34,3 49,36,3 | 7,33,3 -8,20,3 -20,25,3 -12,33,3 7,33,3 | 7,33,3 24,20,3 36,25,3 26,33,3 7,33,3"
        + " | 7,33,3 -2,45,3 -12,53,2 | 7,33,3 22,46,3 42,47,3 60,56,2 | o 7,33,4";

    protected override float Light => 8;

    public override void Paint(SKCanvas canvas)
    {
        foreach (var strand in ShapeText.ReadAll(Yarn))
        {
            using (strand)
            {
                canvas.StrokePath(strand, Lamplight.Ink, 1.6f);
                canvas.FillPath(strand, Dye.Hot.Mix(Dye, .6f));
            }
        }
    }
}
