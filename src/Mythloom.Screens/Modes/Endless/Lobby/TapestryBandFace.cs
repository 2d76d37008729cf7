using System.Numerics;
using Mythloom.Screens.Home;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Endless;

/// <summary>A section of a tapestry. The sections of a group form one picture; parts that are not woven only show threads.</summary>
/// <param name="Group">Counted from 0: copper, silver, gold.</param>
/// <param name="Band">Index from the top, out of <paramref name="Bands"/>.</param>
/// <param name="Woven">The woven share, 0 to 1.</param>
sealed record TapestryBandFace(Vector2 Size, int Group, int Band, int Bands, float Woven, bool IsLocked) : Ornament(Size)
{
    const float Hem = 26, Weft = 7, Warp = 11;

    static readonly (string Place, string Hero, string Enemy, SKColor Dye)[] Scenes =
    [
        ("jungle", "mulan", "jaguarknight", Colour.Deed),
        ("fjord", "gilgamesh", "humbaba", Colour.Water),
        ("sky_hole", "nezha", "fray_once", Colour.Danger),
    ];

    protected override float Reach => 70;

    SKColor[] Edging => Metals.All[1 + Group % Scenes.Length];

    public override void Paint(SKCanvas canvas)
    {
        using var all = Outlines.Box(Box);
        canvas.FillPath(all, Colour.Ink.Fade(.55f));
        PaintWarp(canvas);
        if (Woven > 0) PaintCloth(canvas);
        using var plate = Outlines.Box(new(0, 0, Size.X * .62f, Size.Y));
        canvas.FillPath(plate, Brush.Across(0, Size.X * .62f, Colour.Ink.Fade(.88f), Colour.Ink.Fade(.8f), Colour.Ink.Fade(.62f), Colour.Ink.Fade(0)));
        foreach (float x in (float[])[0, Size.X - Hem]) PaintHem(canvas, x);
        using var seam = Brush.Line(Edging[1].Fade(IsLocked ? .35f : .9f), 3);
        for (float x = Hem + 6; x < Size.X - Hem - 12; x += 20) canvas.DrawLine(x, Size.Y - 2, x + 11, Size.Y - 2, seam);
        if (Band == 0) PaintRod(canvas);
        if (Band == Bands - 1) PaintFringe(canvas);
    }

    void PaintWarp(SKCanvas canvas)
    {
        using var thread = Brush.Line(IsLocked ? Colour.Haze.Fade(.6f) : Edging[0].Fade(.7f), 2);
        for (float x = Hem + Warp / 2; x < Size.X - Hem; x += Warp)
            for (float y = 0; y < Size.Y; y += Weft)
                canvas.DrawLine(At(x, y), At(x, Math.Min(y + Weft, Size.Y)), thread);

        SKPoint At(float x, float y) => new(x + 4 * MathF.Sin(y / Size.Y * MathF.PI) * MathF.Sin(x * .7f + Band), y);
    }

    /// <summary>Each row ends at a slightly different length.</summary>
    void PaintCloth(SKCanvas canvas)
    {
        SKPath[] rows =
        [
            .. Enumerable.Range(0, (int)MathF.Ceiling(Size.Y / Weft)).Select(row => Outlines.Box(new(0, row * Weft,
                Woven >= 1 ? Size.X : Size.X * Woven + 46 * MathF.Sin(row * 2.4f) * MathF.Cos(row * .9f), Math.Min((row + 1) * Weft + .5f, Size.Y)))),
        ];
        using var cloth = Outlines.Join(rows);
        foreach (var row in rows) row.Dispose();

        var (place, hero, enemy, _) = Scenes[Group % Scenes.Length];
        Vector2 whole = new(Size.X, Size.Y * Bands);
        canvas.Save();
        canvas.ClipPath(cloth);
        canvas.Save();
        canvas.Translate(0, -Band * Size.Y);
        new Tableau(whole, place, .7f, 0, new(enemy, whole.X * .86f, whole.Y - 24, .92f, true), new(hero, whole.X * .62f, whole.Y - 20, .62f)).Paint(canvas);
        canvas.Restore();
        using var gap = Brush.Line(Colour.Ink.Fade(.2f), 1.4f);
        for (float y = 0; y < Size.Y; y += Weft)
        {
            canvas.DrawLine(0, y, Size.X, y, gap);
            for (float x = y / Weft % 2 * Warp / 2; x < Size.X; x += Warp) canvas.DrawLine(x, y, x, y + Weft, gap);
        }
        canvas.Restore();
    }

    void PaintHem(SKCanvas canvas, float x)
    {
        using var hem = Outlines.Box(new(x, 0, x + Hem, Size.Y));
        canvas.FillPath(hem, Brush.Across(x, x + Hem, Edging[2], Edging[0], Edging[1], Edging[2]));
        for (int i = 0; i < 7; i++)
        {
            using var lozenge = Outlines.Star(x + Hem / 2, (i + .5f) * Size.Y / 7, 10, 4, .6f);
            canvas.FillPath(lozenge, Scenes[Group % Scenes.Length].Dye.Deep);
        }
        if (IsLocked) canvas.FillPath(hem, Colour.Night.Fade(.45f));
    }

    void PaintRod(SKCanvas canvas)
    {
        using var rod = Outlines.Pill(new(-36, -22, Size.X + 36, 2));
        canvas.DrawShadow(rod, 10, 6, .7f);
        PaintMetal(canvas, rod);
        foreach (float x in (float[])[-38, Size.X + 38])
        {
            using var knob = Outlines.Star(x, -10, 25, 8, .74f);
            PaintMetal(canvas, knob);
        }
    }

    void PaintFringe(SKCanvas canvas)
    {
        const int Tassels = 25;
        for (int i = 0; i < Tassels; i++)
        {
            float x = Hem / 2 + i * (Size.X - Hem) / (Tassels - 1), end = Size.Y + (i % 2 == 0 ? 46 : 32);
            using var tassel = Outlines.Smooth([new(x, Size.Y - 2), new(x + 9, end - 10), new(x, end), new(x - 9, end - 10)], [true, false, true, false]);
            PaintMetal(canvas, tassel);
        }
    }

    void PaintMetal(SKCanvas canvas, SKPath piece)
    {
        canvas.StrokePath(piece, Colour.Ink, 4);
        canvas.FillPath(piece, Brush.Down(piece.Bounds, Edging[0], Edging[1], Edging[2]));
    }
}
