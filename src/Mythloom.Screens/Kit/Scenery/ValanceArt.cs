using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Scenery;

/// <summary>The strip of cloth above the picture: scallops with a brass hem, and the lamp through one punched star in each.</summary>
sealed record ValanceArt(float Width, float Drop) : Artwork
{
    const float Scallop = 48;

    public override SKRect Bounds => new(0, 0, Width, Drop + 48);

    public override SKRect Box => new(0, 0, Width, Drop);

    public override void Paint(SKCanvas canvas)
    {
        using var cloth = Cut();
        canvas.DrawShadow(cloth, blur: 26, down: 10, opacity: .7f);
        canvas.FillPath(cloth, Brush.Down(0, Drop + 20, new(0x3A, 0x25, 0x60), Colour.Plum, Colour.Night));
        canvas.DrawLinen(cloth);
        canvas.StrokePath(cloth, Colour.Ink, 5);
        canvas.StrokePath(cloth, Brush.Down(Drop - 6, Drop + 20, Colour.Brass, Colour.BrassLight), 2.2f);
        for (float x = 0; x <= Width; x += Scallop)
        {
            using var star = Outlines.Star(x, Drop + Scallop * .12f, Scallop * .1f, 4, inner: .5f);
            canvas.DrawGlow(star, Colour.Flame, blur: 10, opacity: .8f);
            canvas.FillPath(star, Colour.Lamp);
        }
    }

    SKPath Cut()
    {
        using var path = new SKPathBuilder();
        float right = Width + Scallop / 2;
        path.MoveTo(-Scallop, -40);
        path.LineTo(right, -40);
        path.LineTo(right, Drop);
        for (float x = right; x > -Scallop; x -= Scallop)
            path.ArcTo(Scallop * .52f, Scallop * .4f, 0, SKPathArcSize.Small, SKPathDirection.Clockwise, x - Scallop, Drop);
        path.Close();
        return path.Detach();
    }
}
