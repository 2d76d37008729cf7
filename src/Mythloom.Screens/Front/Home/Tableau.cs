using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Home;

/// <summary>A figure in a <see cref="Tableau"/>.</summary>
/// <param name="X">Position of its feet from the left edge.</param>
/// <param name="Y">Position of its feet from the upper edge.</param>
readonly record struct PlacedFigure(string Figure, float X, float Y, float Scale, bool LooksLeft = false);

/// <summary>A still picture of a location with one or two figures.</summary>
/// <param name="Unit">Scale of the objects in the location.</param>
/// <param name="Foot">Height of the dark area at the lower edge, on which text is readable.</param>
sealed record Tableau(Vector2 Size, string Place, float Unit, float Foot, PlacedFigure? Behind, PlacedFigure? Before = null) : Ornament(Size)
{
    protected override float Reach => 0;

    public override void Paint(SKCanvas canvas)
    {
        Backdrops.Read(Place).Draw(canvas, Size, Unit);
        using (var foot = Outlines.Box(new(0, Size.Y - Foot * 1.5f, Size.X, Size.Y)))
            canvas.FillPath(foot, Brush.Down(Size.Y - Foot * 1.5f, Size.Y - Foot * .72f, Colour.Ink.Fade(0), Colour.Ink.Fade(.9f)));
        if (Behind is { } behind) Paint(canvas, behind);
        if (Before is { } before) Paint(canvas, before);
    }

    static void Paint(SKCanvas canvas, PlacedFigure who)
    {
        var puppet = Puppets.Read(who.Figure);
        canvas.Save();
        canvas.Translate(who.X, who.Y);
        canvas.Scale(who.LooksLeft ? -who.Scale : who.Scale, who.Scale);
        puppet.Paint(canvas, puppet.NewPose());
        canvas.Restore();
    }
}
