using System.Numerics;
using Mythloom.Game.Maps.Island;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Island;

/// <summary>Everything below the regions: three bands of sea with boats, the land, and its lakes.</summary>
sealed record ShoreArt(Graph Island) : Artwork
{
    const float Thickness = 9, BoatRoom = 40, BoatsApart = 520;

    /// <summary>The x coordinate of the hero's ship on the panel. Its y coordinate is that of the camp.</summary>
    public const float LandingX = 50;

    readonly Uncompared<SKRect> _bounds = new(Needlework.BoxOf(Island.Shapes.oceanBorder[^1], 10) with { Left = -20 });

    public override SKRect Bounds => _bounds.Value;

    protected override bool MayComeLate => true;

    public override void Paint(SKCanvas canvas)
    {
        var borders = Island.Shapes.oceanBorder;
        for (int i = borders.Length - 1; i > 0; i--) PaintRing(canvas, borders[i], MapVisualShapeParams.Rings[i - 1], .62f - .14f * i);
        using SKPath land = Needlework.Area(borders[0]), foot = land.Moved(0, Thickness);
        canvas.StrokePath(foot, MapVisualShapeParams.Foam.Fade(.75f), 9);
        canvas.StrokePath(foot, Colour.Ink, 4);
        canvas.FillPath(foot, MapVisualShapeParams.LandBorderColor);
        canvas.StrokePath(land, Colour.Ink, 4);
        canvas.FillPath(land, MapVisualShapeParams.LandColor);
        PaintLakes(canvas);
        PaintBoats(canvas);
    }

    static void PaintRing(SKCanvas canvas, Vector2[][] loops, SKColor colour, float foam)
    {
        using SKPath ring = Needlework.Area(loops), shadow = ring.Moved(0, 4);
        canvas.StrokePath(shadow, Colour.Ink.Fade(.16f), 9);
        canvas.StrokePath(shadow, Colour.Ink.Fade(.25f), 3);
        canvas.FillPath(ring, colour);
        canvas.StrokePath(ring, colour.Mix(MapVisualShapeParams.Foam, .18f), 2);
        canvas.RunningStitch(ring, MapVisualShapeParams.Foam.Fade(foam), 1.8f, 7, 9);
    }

    void PaintLakes(SKCanvas canvas)
    {
        using SKPath lakes = Needlework.Area(Island.Shapes.lake.path), inner = Needlework.Area(Island.Shapes.lake.Seam);
        canvas.FillPath(lakes, MapVisualShapeParams.Rings[0]);
        canvas.FillPath(inner, MapVisualShapeParams.Rings[1]);
        canvas.RunningStitch(inner, MapVisualShapeParams.Foam.Fade(.6f), 1.6f, 5, 6);
    }

    /// <summary>Paints the hero's ship at the camp, and small boats in sufficiently wide bays.</summary>
    void PaintBoats(SKCanvas canvas)
    {
        SKPoint[] coast = [.. Island.Shapes.oceanBorder[0].SelectMany(loop => loop).Select(Needlework.OnPanel)];
        var (camp, ship) = (Island.regions[0].center.point.OnPanel(), Backdrops.Thing("ship"));
        List<SKPoint> boats = [camp with { X = LandingX }, Island.regions[^1].center.point.OnPanel()];
        using (var wake = Needlework.Line([boats[0], camp])) canvas.RunningStitch(wake, MapVisualShapeParams.Foam, 4, 2, 10);
        canvas.Applique(ship, boats[0] + new SKPoint(0, 58), 124, Colour.Brass, Colour.Glow);
        foreach (var at in Island.centers.Where(cell => cell is { ocean: true, border: false }).Select(cell => cell.point.OnPanel()))
        {
            if (coast.Any(point => SKPoint.Distance(point, at) < BoatRoom) || boats.Exists(boat => SKPoint.Distance(boat, at) < BoatsApart)) continue;
            boats.Add(at);
            canvas.Applique(ship, at + new SKPoint(0, 20), boats.Count % 2 == 0 ? 52 : -52, Colour.PaperShade, Colour.Glow);
        }
    }
}
