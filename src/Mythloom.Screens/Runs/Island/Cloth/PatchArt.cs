/*
 * Paints one region of the island as a piece of cloth. Paint works from the bottom up: the fill,
 * then cell shades and quilting inside a clip, then the outline and seam, and finally the
 * decorations. One seeded random generator is handed through the helpers in that order, so an
 * added, removed or moved draw changes whatever is painted after it. The state affects only
 * colours and the outline, never the number of draws, so a region keeps its layout when its state
 * changes.
 */
using Mythloom.Game.Maps.Island;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Island;

/// <summary>A region: a stitched area in the colour of its map, with decorations.</summary>
sealed record PatchArt(Graph Island, Region Region, RegionState State) : Artwork
{
    /// <summary>Minimum distances of the decorations from markers, from roads and from each other.</summary>
    const float MarkerClearance = 82, RoadClearance = 25, ThingsApart = 38;

    /// <summary>
    /// A region without neighbours needs the wider margin for its fringe, whose threads reach up to
    /// 78 units to the right of the edge.
    /// </summary>
    readonly Uncompared<SKRect> _bounds = new(Needlework.BoxOf(Island.Shapes.regionShapes[Region].path, Region.neighbor.Count == 0 ? 90 : 40));

    public override SKRect Bounds => _bounds.Value;

    protected override bool MayComeLate => true;

    PatchLook Look => PatchLook.Of(Region.node.IdNode);

    public override void Paint(SKCanvas canvas)
    {
        var shape = Island.Shapes.regionShapes[Region];
        using SKPath patch = Needlework.Area(shape.path), seam = Needlework.Area(shape.Seam);
        var dye = Look.Dye;
        var middle = Region.center.point.OnPanel();
        var random = new SeededRandom(Region.land.Count + Region.center.index);
        // The fringe comes before the fill, so that the patch covers the inner ends of the
        // threads.
        if (Region.neighbor.Count == 0) PaintFringe(canvas, patch, random);
        float reach = Math.Max(patch.Bounds.Width, patch.Bounds.Height) * .72f;
        canvas.FillPath(patch, Brush.Ball(middle.X, middle.Y, reach, Lit(dye.Mix(dye.Hot, .8f)), Lit(dye), Lit(dye.Mix(dye.Deep, .38f))));
        canvas.Save();
        // Inside the clip only the inner half of a stroke along the edge is seen: the widths 34
        // and 20 give shaded bands of 17 and 10 units, darkest where they overlap.
        canvas.ClipPath(patch, antialias: true);
        PaintScraps(canvas, random);
        // The channels add up to at most 765. A grey of 200 gives 600 and gets dark stitches, one
        // of 190 gives 570 and gets light ones.
        bool isPale = dye.Red + dye.Green + dye.Blue > 580;
        canvas.Quilt(patch.Bounds, Look.Quilting, isPale ? Lit(dye.Deep).Fade(.26f) : Lit(Colour.Glow).Fade(.42f));
        foreach (float width in (ReadOnlySpan<float>)[34, 20]) canvas.StrokePath(patch, Lit(dye.Deep).Fade(.17f), width);
        canvas.Restore();
        canvas.DrawLinen(patch, .3f);
        canvas.StrokePath(patch, State == RegionState.Open ? Colour.Glow : Colour.Ink, State == RegionState.Open ? 6 : 3);
        canvas.WhipStitch(seam, Lit(dye.Hot.Nearer(.7f)), reach: 4);
        PaintThings(canvas, seam, random);
    }

    /// <summary>Darkens a colour according to the state of the region.</summary>
    SKColor Lit(SKColor colour) => State switch
    {
        RegionState.Open or RegionState.Current => colour,
        RegionState.Ahead => colour.Mix(colour.Deep, .34f).Mix(Colour.Plum, .1f),
        RegionState.Passed => colour.Mix(colour.Deep, .5f).Mix(Colour.Plum, .24f),
        _ => colour.Mix(Colour.Dusk, .6f).Mix(Colour.Night, .38f),
    };

    /// <summary>Gives each cell a slightly different shade.</summary>
    void PaintScraps(SKCanvas canvas, SeededRandom random)
    {
        foreach (var cell in Region.AllCells)
        {
            using var scrap = Needlework.Area([cell.corners.Select(corner => corner.point)]);
            float tone = random.NextSingle() - .5f;
            canvas.FillPath(scrap, tone > 0 ? Lit(Colour.Glow).Fade(tone * .2f) : Look.Dye.Deep.Fade(-tone * .24f));
        }
    }

    /// <summary>Paints loose threads at the coast of the goal.</summary>
    void PaintFringe(SKCanvas canvas, SKPath patch, SeededRandom random)
    {
        SKColor[] threads = [Look.Dye.Hot, Look.Dye.Hot, Colour.Lamp, .. Look.Things.Values];
        using var land = Needlework.Area(Island.Shapes.oceanBorder[0]);
        using SKPathMeasure measure = new(patch);
        for (float along = 0; along < measure.Length; along += 5 + 7 * random.NextSingle())
        {
            var from = measure.GetPosition(along);
            // Keeps only points on a right-hand edge with no land beyond it, so the threads hang
            // out over the sea.
            if (!patch.Contains(from.X - 5, from.Y) || land.Contains(from.X + 5, from.Y)) continue;
            float length = 22 + 56 * random.NextSingle(), sway = 36 * (random.NextSingle() - .5f);
            using SKPathBuilder line = new();
            line.MoveTo(from.X - 4, from.Y);
            line.CubicTo(from + new SKPoint(length * .45f, sway), from + new SKPoint(length * .6f, -sway), from + new SKPoint(length, 6 + sway * .6f));
            using var thread = line.Detach();
            canvas.StrokePath(thread, Colour.Ink.Fade(.6f), 4);
            canvas.StrokePath(thread, Lit(threads[random.Next(threads.Length)]), 2);
        }
    }

    void PaintThings(SKCanvas canvas, SKPath seam, SeededRandom random)
    {
        SKPoint[] roads = [.. Island.Shapes.Roads.SelectMany(road => RoadArt.Course(road))];
        SKPoint[] markers = [.. Island.regions.Select(region => region.center.point.OnPanel())];
        SKRect[] names = [.. markers.Select(marker => SKRect.Create(marker.X - 112, marker.Y + 30, 224, 104))];
        List<SKPoint> feet = [];
        // Each cell gets two chances of 60%, so about 16% of the cells are not tried at all. The
        // filter runs lazily, so its draws alternate with those for the offset below; turning the
        // sequence into a list first would change the layout.
        foreach (var cell in Region.AllCells.Concat(Region.AllCells).Where(_ => random.NextSingle() < .6f))
        {
            var foot = (cell.point + random.InsideUnitCircle() * 1.5f).OnPanel() + new SKPoint(0, 14);
            var middle = foot - new SKPoint(0, 16);
            // Tests both lower corners and the top of a decoration, so that it does not stand
            // across the seam.
            bool isInside = seam.Contains(foot.X - 16, foot.Y + 8) && seam.Contains(foot.X + 16, foot.Y + 8) && seam.Contains(foot.X, foot.Y - 26);
            if (!isInside || names.Any(name => name.Contains(middle))) continue;
            if (IsClear(middle, roads, RoadClearance) && IsClear(middle, markers, MarkerClearance) && IsClear(foot, feet, ThingsApart)) feet.Add(foot);
        }
        var kinds = Look.Things.Select(thing => (Shape: Backdrops.Thing(thing.Key), Dye: Lit(thing.Value))).ToArray();
        // Lower decorations are drawn later and overlap those behind them.
        foreach (var foot in feet.OrderBy(foot => foot.Y))
        {
            // The smaller of two draws favours the kinds listed first: with three kinds the
            // chances are 5/9, 3/9 and 1/9.
            var (shape, dye) = kinds[Math.Min(random.Next(kinds.Length), random.Next(kinds.Length))];
            canvas.Applique(shape, foot, (42 + 14 * random.NextSingle()) * (random.Next(2) * 2 - 1), dye, Lit(Colour.Glow));
        }

        static bool IsClear(SKPoint point, IEnumerable<SKPoint> others, float room) => others.All(other => SKPoint.Distance(point, other) >= room);
    }
}
