/*
 * Paints a beam of light that widens downwards, a brass ladder in it and a striped ball at its
 * foot. The parts are placed around a vertical axis in the middle of the box.
 */
using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.DungeonMap;

/// <summary>The entrance of the dungeon: a ladder in the light from above. The first paths begin at its foot.</summary>
sealed record EntranceFace(Vector2 Size) : Ornament(Size)
{
    const float RungStep = 46, HalfWidth = 30;

    protected override float Reach => 60;

    public override void Paint(SKCanvas canvas)
    {
        canvas.Translate(Middle.X, 0);
        using var beam = Outlines.Smooth([new(-50, 0), new(50, 0), new(Middle.X, Size.Y + 50), new(-Middle.X, Size.Y + 50)], [true, true, true, true]);
        canvas.FillPath(beam, Brush.Down(beam.Bounds, Colour.Lamp.Fade(.5f), Colour.Flame.Fade(.16f), Colour.Flame.Fade(0)));
        List<SKPath> pieces = [Rail(-HalfWidth), Rail(HalfWidth)];
        // Rungs keep half a step free at both ends. With a height of 414 they lie at 23, 69 and so
        // on up to 345, which makes eight.
        for (float y = RungStep / 2; y < Size.Y - RungStep / 2; y += RungStep) pieces.Add(Outlines.Box(new(-HalfWidth, y - 4, HalfWidth, y + 4)));
        using var ladder = Outlines.Melt(pieces);
        canvas.StrokePath(ladder, Colour.Ink, 6);
        canvas.FillPath(ladder, Brush.Down(ladder.Bounds, Colour.BrassLight, Colour.Brass, Colour.BrassDark));
        // The centre is 10 above the lower edge, which is the point where MapSheet starts the
        // first paths.
        using var clew = Outlines.Circle(0, Size.Y - 10, 26);
        canvas.StrokePath(clew, Colour.Ink, 7);
        new Leather(Colour.Ember, Texture: LeatherTexture.Stripe).Paint(canvas, clew);

        SKPath Rail(float x) => Outlines.Rounded(new(x - 5, 0, x + 5, Size.Y), 5);
    }
}
