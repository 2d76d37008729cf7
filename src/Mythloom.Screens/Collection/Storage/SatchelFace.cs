/*
 * Paints the hero's bag from back to front: the flap, the leather body, the dark interior and last
 * the dashed seam. It takes Lid and Wall from TrunkFace, so a grid placed by TrunkFace.Inside also
 * fits the bag. IsOverweight only changes the dye of the leather.
 */
using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Storage;

/// <summary>The hero's open bag. It has the same dimensions as <see cref="TrunkFace"/>, with its flap in the place of the lid.</summary>
sealed record SatchelFace(Vector2 Size, bool IsOverweight) : Ornament(Size)
{
    static readonly SKColor Hide = new(0xFF1F8A6A);

    protected override float Reach => 44;

    public override void Paint(SKCanvas canvas)
    {
        const float Lid = TrunkFace.Lid;
        var dye = IsOverweight ? Colour.Danger : Hide;
        using var flap = Outlines.Smooth(
            [new(16, Lid + 20), new(44, 26), new(Middle.X, -4), new(Size.X - 44, 26), new(Size.X - 16, Lid + 20)], [true, false, false, false, true]);
        canvas.DrawShadow(flap, 16, 6, .7f);
        new Leather(dye.Mix(Colour.Ink, .8f), LeatherEdge.Line).Paint(canvas, flap);

        SKRect box = new(0, Lid, Size.X, Size.Y);
        using var bag = Outlines.Rounded(box, 64);
        canvas.DrawShadow(bag, 16, 6, .7f);
        new Leather(dye, LeatherEdge.Line).Paint(canvas, bag);
        // At a size of 520 x 712 the interior is 468 x 564, the same space that TrunkFace.Inside
        // gives its node.
        using var inside = Outlines.Rounded(SKRect.Inflate(box, -TrunkFace.Wall, -TrunkFace.Wall), 42);
        canvas.FillPath(inside, Brush.Ball(box.MidX, box.Top + 120, box.Height * .8f, dye.Deep.Mix(Colour.Ink, .4f), Colour.Ink));
        canvas.DrawLinen(inside, .4f);
        canvas.StrokePath(inside, Colour.Ink, 4);

        // An inset of 17 is less than the Wall of 26, so the stitches run on the leather rim.
        using var seam = Outlines.Rounded(SKRect.Inflate(box, -17, -17), 50);
        using var stitches = SKPathEffect.CreateDash([12, 10], 0);
        using var thread = Brush.Line(Colour.Lamp, 3);
        thread.PathEffect = stitches;
        canvas.DrawPath(seam, thread);
    }
}
