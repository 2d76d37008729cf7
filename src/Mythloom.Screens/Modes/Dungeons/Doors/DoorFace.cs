using System.Numerics;
using Material.Icons;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Dungeons;

/// <summary>A stone gate with two doors, designed for <see cref="DesignSize"/>. The metal parts show the tier.</summary>
/// <param name="Style">Null for an empty slot.</param>
sealed record DoorFace(Vector2 Size, DoorState State, DungeonSlotStyle? Style, bool IsLit) : Ornament(Size)
{
    public static readonly Vector2 DesignSize = new(460, 620);

    /// <summary>The arch: its centre, and the inner and outer radii of its stones.</summary>
    const float Axis = 230, Spring = 246, Inner = 150, Outer = 214;

    const float Sill = 576;

    static readonly SKColor Stone = new(0xFF8A76A8);

    protected override float Reach => 70;

    SKColor[] Fittings => Style?.Metal ?? Metals.Iron;

    public override void Paint(SKCanvas canvas)
    {
        canvas.Scale(Size.X / DesignSize.X);
        using SKPath frame = Arch(Outer), opening = Arch(Inner);
        canvas.DrawShadow(frame, 24, 8, .7f);
        if (IsLit) canvas.DrawGlow(frame, Style?.tierBorderGlowColor ?? Colour.Lamp, 44, .85f);
        PaintStones(canvas, frame);
        canvas.Save();
        canvas.ClipPath(opening, SKClipOperation.Intersect, true);
        PaintStairs(canvas, opening);
        if (Style is { } style) PaintLeaves(canvas, style);
        canvas.Restore();
        canvas.DrawMetal(opening, Fittings, 9);
        PaintStep(canvas, new(2, Sill, 458, 598));
        PaintStep(canvas, new(-18, 598, 478, 620));
        if (State == DoorState.Sealed) PaintSeal(canvas);
    }

    static SKPath Arch(float radius)
    {
        using SKPath top = Outlines.Circle(Axis, Spring, radius), posts = Outlines.Box(new(Axis - radius, Spring, Axis + radius, Sill));
        return top.Op(posts, SKPathOp.Union);
    }

    static SKPoint OnArch(float degrees, float radius) =>
        new(Axis + radius * MathF.Cos(float.DegreesToRadians(degrees)), Spring - radius * MathF.Sin(float.DegreesToRadians(degrees)));

    static void PaintStep(SKCanvas canvas, SKRect box)
    {
        using var step = Outlines.Rounded(box, 5);
        canvas.FillPath(step, Brush.Down(box, Stone, Stone.Deep));
        canvas.StrokePath(step, Colour.Ink, 4);
    }

    void PaintStones(SKCanvas canvas, SKPath frame)
    {
        const int Wedges = 9, Courses = 4;
        const float Turn = 180f / Wedges, Course = (Sill - Spring) / Courses;
        canvas.FillPath(frame, Colour.Ink);
        for (int i = 0; i < Wedges; i++)
        {
            float from = i * Turn, to = from + Turn, reach = Outer + (i % 2 == 0 ? 14 : 0);
            SKPoint[] corners = [OnArch(from, Inner - 4), OnArch(from, reach), OnArch(to, reach), OnArch(to, Inner - 4)];
            using var wedge = Outlines.Smooth(corners, [true, true, true, true]);
            PaintStone(canvas, wedge, i);
        }
        for (int i = 0; i < Courses; i++)
        {
            foreach (int side in (int[])[-1, 1])
            {
                float top = Spring + i * Course, reach = Outer + (i % 2 == 1 ? 12 : -2);
                using var block = Outlines.Box(new SKRect(Axis + side * (Inner - 4), top, Axis + side * reach, top + Course).Standardized);
                PaintStone(canvas, block, i + 1);
            }
        }
    }

    /// <summary>Every second stone is lighter and has a star.</summary>
    void PaintStone(SKCanvas canvas, SKPath stone, int number)
    {
        var (box, dye) = (stone.Bounds, (Style is null ? Stone.Farther(.3f) : Stone).Farther(number % 2 * .2f));
        canvas.FillPath(stone, Brush.Down(box, dye.Nearer(.16f), dye, dye.Farther(.3f)));
        canvas.DrawLinen(stone, .5f);
        canvas.StrokePath(stone, Colour.Ink, 4);
        if (number % 2 == 1) return;
        using var hole = Outlines.Star(box.MidX, box.MidY, 13, 4, .42f);
        canvas.StrokePath(hole, Colour.Ink, 4);
        canvas.FillPath(hole, Style is null ? Colour.Night : Colour.Lamp);
    }

    /// <summary>Paints arches and steps that lead into the light or into the dark.</summary>
    void PaintStairs(SKCanvas canvas, SKPath opening)
    {
        const int Depth = 6;
        bool isDark = State == DoorState.Empty;
        for (int i = 0; i < Depth; i++)
        {
            float share = i / (Depth - 1f), scale = 1 - i * .14f;
            using var arch = opening.Moved(SKMatrix.CreateScale(scale, scale, Axis, 420));
            var dye = isDark ? Colour.Dusk.Mix(Colour.Ink, share)
                : share < .5f ? Colour.Ember.Mix(Colour.Flame, share * 2) : Colour.Flame.Nearer(share * 2 - 1);
            canvas.FillPath(arch, dye);
            canvas.StrokePath(arch, (isDark ? Colour.Haze : Colour.OnFlame).Fade(.35f), 3);
        }
    }

    void PaintLeaves(SKCanvas canvas, DungeonSlotStyle style)
    {
        var (left, right) = State switch { DoorState.Sealed => (.985f, .985f), DoorState.Ajar => (.72f, .3f), _ => (.24f, .24f) };
        PaintLeaf(canvas, style, left);
        canvas.Scale(-1, 1, Axis, 0);
        PaintLeaf(canvas, style, right);
    }

    /// <summary>Paints the left door, narrowed to a share of its width while it is open.</summary>
    void PaintLeaf(SKCanvas canvas, DungeonSlotStyle style, float share)
    {
        const float Hinge = Axis - Inner, Plank = Inner / 3;
        canvas.Save();
        canvas.Scale(share, 1, Hinge, 0);
        for (int i = 0; i < 3; i++)
        {
            using var plank = Outlines.Box(new(Hinge + i * Plank, Spring - Inner, Hinge + (i + 1) * Plank, Sill));
            canvas.FillPath(plank, Brush.Ball(Axis, 330, 300, style.Dye.Hot, style.Dye, style.Dye.Deep));
            canvas.DrawLinen(plank, .5f);
            canvas.StrokePath(plank, Colour.Ink.Fade(.8f), 3);
        }
        foreach (int y in (int[])[222, 488])
        {
            using var strap = ShapeText.Rib($"70,{y},24 130,{y},20 190,{y},12");
            using var tip = Outlines.Star(196, y, 24, 4, .5f);
            foreach (var fitting in (SKPath[])[strap, tip])
            {
                canvas.DrawShadow(fitting, 5, 3);
                canvas.StrokePath(fitting, Colour.Ink, 5);
                canvas.FillPath(fitting, Brush.Down(fitting.Bounds, Fittings[..3]));
            }
            for (int x = 100; x < 170; x += 30)
            {
                using var rivet = Outlines.Circle(x, y, 3.5f);
                canvas.FillPath(rivet, Colour.Ink);
            }
        }
        canvas.Restore();
    }

    void PaintSeal(SKCanvas canvas)
    {
        const float Y = 356;
        using var bar = Outlines.Plate(new(Axis - Inner - 22, Y - 15, Axis + Inner + 22, Y + 15), CornerRadius.Tag);
        using SKPath seal = Outlines.Star(Axis, Y, 80, 16, .88f), ring = Outlines.Circle(Axis, Y, 56);
        foreach (var fitting in (SKPath[])[bar, seal])
        {
            canvas.DrawShadow(fitting, 10, 5, .7f);
            canvas.StrokePath(fitting, Colour.Ink, 6);
            canvas.FillPath(fitting, Brush.Down(fitting.Bounds, Fittings[..3]));
        }
        canvas.FillPath(ring, Brush.Ball(Axis, Y, 60, Colour.Plum, Colour.Ink));
        using var keyhole = Icons.Outline(MaterialIconKind.KeyVariant, Axis, Y, 68);
        canvas.FillPath(keyhole, Colour.Lamp);
    }
}
