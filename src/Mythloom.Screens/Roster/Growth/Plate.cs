/*
 * Paints a rounded plate in layers along one outline: a glow if it is chosen, then the filling,
 * then the rim. Light picks the filling, and IsChosen brings the glow and a metal rim.
 */
using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Growth;

/// <summary>The background of a field on a panel: dark, or lit in the given colour.</summary>
sealed record Plate(Vector2 Size, SKColor? Light = null, bool IsChosen = false) : Ornament(Size)
{
    /// <summary>
    /// A chosen plate needs more room, because its glow and thicker rim spill past the box.
    /// </summary>
    protected override float Reach => IsChosen ? 30 : 4;

    public override void Paint(SKCanvas canvas)
    {
        // The corner shrinks with low plates: at a height of 60 it is at most 10.
        using var plate = Outlines.Plate(Box, Math.Min(CornerRadius.Button, Size.Y / 6));
        if (IsChosen) canvas.DrawGlow(plate, Colour.Lamp, 20, .9f);
        if (Light is { } light)
        {
            float reach = Math.Max(Size.X, Size.Y) * .8f;
            canvas.FillPath(plate, Brush.Ball(Middle.X, Size.Y * .3f, reach, light.Mix(Colour.Plum, .55f), light.Mix(Colour.Night, .86f)));
            canvas.DrawLinen(plate, .25f);
        }
        else canvas.FillPath(plate, IsChosen ? Colour.Night : Colour.Ink.Fade(.42f));
        if (IsChosen) canvas.DrawMetal(plate, Metals.Gold, 3.6f);
        else canvas.StrokePath(plate, Light?.Fade(.75f) ?? Colour.Haze.Fade(.35f), 1.8f);
    }
}
