/*
 * Paints one section of the wall behind the map: a gradient sheet, arches standing on the lower
 * border, then both borders and the linen over everything. The theme selects the arch, the border
 * pattern and the dye. The section is tiled sideways by MapSheet, so whatever is painted at the
 * left edge has to continue what is painted at the right edge.
 */
using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.DungeonMap;

/// <summary>A section of the map's background that can be repeated seamlessly: a row of arches between two patterned borders.</summary>
sealed record PaperFace(Vector2 Size, DungeonMapTheme Theme) : Ornament(Size)
{
    /// <summary>Must be a multiple of the fabric's tile, the width of an arch and the border's pattern.</summary>
    public const float Length = 768;

    public const float Border = 46;

    /// <summary>
    /// The length of 768 holds 2 bays and 16 pattern steps. A value that does not divide it would
    /// break the pattern at the seam.
    /// </summary>
    const float Bay = 384, PatternStep = 48;

    protected override float Reach => 0;

    protected override bool HasOneSize => true;

    /// <summary>The outline of one arch, relative to the middle of its floor.</summary>
    string Opening => Theme switch
    {
        DungeonMapTheme.Egypt => "-160,0! -128,-620! -160,-680! -160,-710! 160,-710! 160,-680! 128,-620! 160,0!",
        DungeonMapTheme.Norse => "-166,0! -166,-520! -120,-520! -120,-580! 0,-740! 120,-580! 120,-520! 166,-520! 166,0!",
        _ => "-172,0! -158,-600! -132,-600! -132,-650! -84,-650! -84,-700! 84,-700! 84,-650! 132,-650! 132,-600! 158,-600! 172,0!",
    };

    /// <summary>
    /// One step of the border, 48 wide and relative to the border's middle line. The default
    /// meander enters at x 0 and leaves at x 48 at the same height, so that its copies join.
    /// </summary>
    string Pattern => Theme switch
    {
        DungeonMapTheme.Egypt => "StarFourPoints 12,0,24|o 36,0,3",
        DungeonMapTheme.Norse => "2,-12! 22,-12! 12,14!|28,-12! 44,-12! 36,3!",
        _ => "0,9! 0,13! 48,13! 48,9! 12,9! 12,-9! 36,-9! 36,0! 24,0! 24,4! 40,4! 40,-13! 8,-13! 8,9!",
    };

    /// <summary>
    /// Also colours the props, clouds and rollers, which keeps them in tune with the wall.
    /// </summary>
    public static SKColor DyeOf(DungeonMapTheme theme) => Colour.Night.Mix(theme switch
    {
        DungeonMapTheme.Egypt => Colour.Water.Mix(StageDye.Elite, .45f),
        DungeonMapTheme.Norse => Colour.Water.Mix(Colour.Air, .4f),
        _ => StageDye.Danger,
    }, .3f);

    public override void Paint(SKCanvas canvas)
    {
        var dye = DyeOf(Theme);
        using var sheet = Outlines.Box(Box);
        canvas.FillPath(sheet, Brush.Down(Box, dye.Farther(.5f), dye.Farther(.2f), dye.Farther(.45f)));
        using var opening = ShapeText.Cut(Opening);
        // Starting half a bay in puts the arches at 192 and 576. The gap across the seam is then
        // as wide as the one between them.
        for (float x = Bay / 2; x < Size.X; x += Bay)
        {
            using var bay = opening.Moved(x, Size.Y - Border);
            canvas.FillPath(bay, Brush.Down(bay.Bounds, dye.Farther(.78f), dye.Farther(.52f), dye.Farther(.5f)));
            canvas.StrokePath(bay, dye.Fade(.55f), 2);
        }
        // The borders come after the arches, so that the lower one covers the line along their
        // floor.
        PaintBorder(canvas, 0, dye);
        PaintBorder(canvas, Size.Y - Border, dye);
        canvas.DrawLinen(sheet);
    }

    void PaintBorder(SKCanvas canvas, float top, SKColor dye)
    {
        // Extends a bay beyond both sides, which keeps the band's end lines and the shadow of its
        // ends out of the section.
        using var band = Outlines.Box(new(-Bay, top + 2, Size.X + Bay, top + Border - 2));
        canvas.DrawShadow(band, 18, 0, .9f);
        canvas.FillPath(band, dye);
        canvas.StrokePath(band, Colour.BrassDark, 3);
        using var pattern = Outlines.Join(ShapeText.ReadAll(Pattern));
        for (float x = 0; x < Size.X; x += PatternStep)
        {
            using var hole = pattern.Moved(x, top + Border / 2);
            canvas.FillPath(hole, dye.Mix(Colour.Flame, .5f));
        }
    }
}
