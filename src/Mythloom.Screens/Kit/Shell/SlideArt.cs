using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Shell;

/// <summary>A character in front of its location, seen through a tall window.</summary>
/// <param name="Size">Size of the window.</param>
/// <param name="Figure">Name of the figure.</param>
/// <param name="Place">Name of the location.</param>
/// <param name="Aside">Horizontal offset of the figure from the middle.</param>
/// <param name="Scale">Scale of the figure.</param>
/// <param name="LooksLeft">Mirrors the figure, so that it faces the heroes.</param>
/// <param name="IsLit">Adds a light behind the window.</param>
sealed record SlideArt(Vector2 Size, string Figure, string Place, float Aside, float Scale, bool LooksLeft, bool IsLit) : Ornament(Size)
{
    /// <summary>Scale of the location, and of the figures compared with those in a battle.</summary>
    const float PlaceUnit = .44f, FigureUnit = .74f;

    /// <summary>Height of the feet and of the dark gradient above the lower edge.</summary>
    const float Floor = 52, Shade = 150;

    protected override float Reach => IsLit ? 84 : 46;

    public override void Paint(SKCanvas canvas)
    {
        using var window = Outlines.Plate(Box, CornerRadius.Panel);
        canvas.DrawShadow(window, 24, 9, .6f);
        if (IsLit) canvas.DrawGlow(window, Colour.Lamp, 56, .85f);
        canvas.Save();
        canvas.ClipPath(window, SKClipOperation.Intersect, true);
        // Read during painting on a worker thread, because the main thread is busy loading tables.
        Backdrops.Read(Place).Draw(canvas, Size, PlaceUnit);
        using (var foot = Outlines.Box(new(0, Size.Y - Shade, Size.X, Size.Y)))
            canvas.FillPath(foot, Brush.Down(foot.Bounds, Colour.Ink.Fade(0), Colour.Ink.Fade(.75f)));
        canvas.Translate(Middle.X + Aside, Size.Y - Floor);
        canvas.Scale(Scale * FigureUnit * (LooksLeft ? -1 : 1), Scale * FigureUnit);
        var puppet = Puppets.Read(Figure);
        puppet.Paint(canvas, puppet.NewPose());
        canvas.Restore();
        canvas.DrawMetal(window, IsLit ? Metals.Gold : Metals.Copper, 4);
    }
}
