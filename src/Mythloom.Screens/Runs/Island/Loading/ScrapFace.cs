using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Island;

/// <summary>A small region with one decoration, used by the loading screen.</summary>
sealed record ScrapFace(Vector2 Size, int Map) : Ornament(Size)
{
    const int Corners = 11;

    public override void Paint(SKCanvas canvas)
    {
        var (look, random) = (PatchLook.Of(Map), new SeededRandom(Map));
        using var scrap = Outlines.Smooth([.. Enumerable.Range(0, Corners).Select(Corner)], new bool[Corners]);
        using var seam = scrap.Moved(SKMatrix.CreateScale(.88f, .85f, Middle.X, Middle.Y));
        canvas.StrokePath(scrap, MapVisualShapeParams.Rings[1], 34);
        canvas.StrokePath(scrap, MapVisualShapeParams.Rings[0], 18);
        canvas.FillPath(scrap, Brush.Ball(Middle.X, Middle.Y, Size.X * .6f, look.Dye.Hot, look.Dye, look.Dye.Deep));
        canvas.DrawLinen(scrap, .45f);
        canvas.StrokePath(scrap, Colour.Ink, 3);
        canvas.WhipStitch(seam, Colour.Glow, reach: 4);
        var (thing, dye) = look.Things.First();
        canvas.Applique(Backdrops.Thing(thing), new(Middle.X, Size.Y * .72f), Size.Y * .48f, dye, Colour.Glow);

        SKPoint Corner(int i)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Corners);
            float reach = .76f + .26f * random.NextSingle();
            return new(Middle.X * (1 + cos * reach), Middle.Y * (1 + sin * reach));
        }
    }
}
