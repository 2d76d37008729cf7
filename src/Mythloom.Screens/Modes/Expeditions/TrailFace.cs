using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Expeditions;

/// <summary>The background of an expedition slot: a location with a dashed path, and dark ends for text.</summary>
/// <param name="Slot">Determines the location, so that neighbouring slots differ.</param>
/// <param name="IsFree">Without an expedition: the whole location is dark, with a ring for the hero.</param>
sealed record TrailFace(Vector2 Size, int Slot, bool IsFree = false) : Ornament(Size)
{
    /// <summary>Width of the dark ends, and distances of the path from them and from the lower edge.</summary>
    public const float LeftEnd = 116, RightEnd = 176, Margin = 44, WayHeight = 16;

    /// <summary>Position of the ring in an empty slot.</summary>
    public const float RingX = 72;

    static readonly string[] Places =
    [
        "coast_noon", "cedar_hush", "birch_blue", "sands", "jungle", "fjord", "reed_dusk", "jade", "isles", "obsidian_steps", "patch_terrace", "coast_dawn",
    ];

    protected override float Reach => 0;

    /// <summary>The x coordinate for a share of the path.</summary>
    public static float XOf(float width, float share) => float.Lerp(LeftEnd + Margin, width - RightEnd - Margin, share);

    public override void Paint(SKCanvas canvas)
    {
        Backdrops.Read(Places[Slot % Places.Length]).Draw(canvas, Size, Size.Y / 560);
        using var all = Outlines.Box(Box);
        SKColor dark = Colour.Ink.Fade(.88f), clear = Colour.Ink.Fade(0);
        if (IsFree) canvas.FillPath(all, Colour.Night.Fade(.42f));
        else
        {
            canvas.FillPath(all, Brush.Across(LeftEnd - 30, LeftEnd + Margin, dark, clear));
            canvas.FillPath(all, Brush.Across(Size.X - RightEnd - Margin, Size.X - RightEnd + 20, clear, dark));
        }
        canvas.FillPath(all, Brush.Down(Size.Y - 44, Size.Y - 10, clear, Colour.Ink.Fade(.7f)));

        float y = Size.Y - WayHeight;
        using var dashes = SKPathEffect.CreateDash([9, 9], 0);
        using var stitch = Brush.Line(Colour.Muted, 2.5f);
        stitch.PathEffect = dashes;
        canvas.DrawLine(XOf(Size.X, 0), y, XOf(Size.X, 1), y, stitch);
        foreach (float share in (float[])[0, 1])
        {
            using var knot = Outlines.Circle(XOf(Size.X, share), y, 6);
            canvas.FillPath(knot, Colour.Brass);
        }
        if (!IsFree) return;
        using var ring = Outlines.Circle(RingX, Size.Y / 2, 34);
        canvas.FillPath(ring, Colour.Night.Fade(.6f));
        canvas.DrawPath(ring, stitch);
    }
}
