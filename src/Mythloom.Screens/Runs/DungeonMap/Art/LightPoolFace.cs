/*
 * Fills its box with a round gradient that fades to nothing at half the width, so that no edge
 * shows at the left and right.
 */
using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.DungeonMap;

/// <summary>The light of a lantern on the map's background.</summary>
sealed record LightPoolFace(Vector2 Size, SKColor Dye) : Ornament(Size)
{
    protected override float Reach => 0;

    /// <summary>
    /// The picture is one soft gradient without sharp shapes, so little detail is enough.
    /// </summary>
    protected override float Detail => .25f;

    protected override bool HasOneSize => true;

    public override void Paint(SKCanvas canvas)
    {
        using var pool = Outlines.Box(Box);
        var warm = Dye.Hot.Mix(Colour.Flame, .6f);
        canvas.FillPath(pool, Brush.Ball(Middle.X, Middle.Y, Size.X / 2, Colour.Lamp, warm.Fade(.62f), warm.Fade(.2f), warm.Fade(.05f), warm.Fade(0)));
    }
}
