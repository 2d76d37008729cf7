using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Shell;

/// <summary>A figure of the tales in its own place, behind a tall window.</summary>
/// <param name="Size">Of the window.</param>
/// <param name="Figure">Who it is.</param>
/// <param name="Place">Where it stands.</param>
/// <param name="Aside">How far from the middle.</param>
/// <param name="Scale">How large the figure is.</param>
/// <param name="LooksLeft">It faces the heroes.</param>
/// <param name="IsLit">The lamp stands behind this one.</param>
sealed record SlideArt(Vector2 Size, string Figure, string Place, float Aside, float Scale, bool LooksLeft, bool IsLit) : Ornament(Size)
{
    /// <summary>Size of the things in the place, and of the figures beside those on a stage.</summary>
    const float PlaceUnit = .44f, FigureUnit = .74f;

    /// <summary>From the lower edge to the feet, and to where the dark begins.</summary>
    const float Floor = 52, Shade = 150;

    protected override float Reach => IsLit ? 84 : 46;

    public override void Paint(SKCanvas canvas)
    {
        using var window = Outlines.Plate(Box, Bite.Panel);
        canvas.DrawShadow(window, 24, 9, .6f);
        if (IsLit) canvas.DrawGlow(window, Colour.Lamp, 56, .85f);
        canvas.Save();
        canvas.ClipPath(window, SKClipOperation.Intersect, true);
        // Read here and not by the frames, which the tables keep busy enough.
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
