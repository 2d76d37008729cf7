using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>The picture of a map: the location where it begins, with its final boss.</summary>
/// <param name="Foot">Height of the dark strip below the boss.</param>
sealed record MapArt(Vector2 Size, Artwork? Place, string? Boss, float Foot) : Ornament(Size)
{
    /// <summary>Shares of the available space that the boss may take up.</summary>
    const float Wide = .88f, Tall = .9f;

    protected override float Reach => 0;

    public override void Paint(SKCanvas canvas)
    {
        using var all = Outlines.Box(Box);
        if (Place != null) PaintFilling(canvas, all, Place, emblemSize: 1);
        if (Foot > 0) canvas.FillPath(all, Brush.Down(Size.Y - Foot * 1.5f, Size.Y - Foot * .72f, Colour.Ink.Fade(0), Colour.Ink.Fade(.9f)));
        if (Boss == null) return;
        var puppet = Puppets.Read(Boss);
        var pose = puppet.NewPose();
        var body = puppet.Bounds(pose);
        float floor = Size.Y - Math.Max(Foot, Space.Medium), scale = Math.Min(Size.X * Wide / body.Width, floor * Tall / body.Height);
        canvas.Translate(Middle.X, floor);
        canvas.Scale(-scale, scale);
        canvas.Translate(-body.MidX, -body.Bottom);
        puppet.Paint(canvas, pose);
    }
}
