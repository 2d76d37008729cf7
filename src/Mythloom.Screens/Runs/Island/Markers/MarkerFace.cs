using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Island;

/// <summary>The marker of a region: a round picture of its location with a border in its colour.</summary>
sealed record MarkerFace(Vector2 Size, Artwork? Place, SKColor Dye, RegionState State) : Ornament(Size)
{
    protected override float Reach => 52;

    public override void Paint(SKCanvas canvas)
    {
        float radius = Size.X / 2;
        bool isOut = State is RegionState.Missed or RegionState.Passed;
        using SKPath rosette = Outlines.Star(Middle.X, Middle.Y, radius + 13, 20, .89f), window = Outlines.Circle(Middle.X, Middle.Y, radius);
        canvas.DrawShadow(rosette, 14, 6, .7f);
        if (State == RegionState.Open) canvas.DrawGlow(rosette, Colour.Glow, 24, 1);
        canvas.StrokePath(rosette, Colour.Ink, 5);
        canvas.FillPath(rosette, State == RegionState.Open ? Colour.Flame : isOut ? Colour.Dusk : Dye.Deep.Mix(Dye, .25f));
        if (Place is not null) PaintFilling(canvas, window, Place);
        if (isOut) PaintLampOut(canvas, window);
        canvas.DrawMetal(window, State == RegionState.Missed ? Metals.Iron : State == RegionState.Open ? Metals.Gold : Metals.Copper, 4.5f);
    }
}
