using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Summon;

/// <summary>A loom with a coloured cloth in front of a light. The lower part is unwoven.</summary>
sealed record LoomFace(Vector2 Size, SKColor Dye, bool HasShuttle = true) : Ornament(Size)
{
    /// <summary>Height of the woven part's lower edge, on which the figures stand.</summary>
    public const float Fell = 172;

    const float Post = 46, Beam = 44, Hem = 46, WarpStep = 14;

    static readonly SKColor Wood = new(0xFF9A5A2E);

    protected override float Reach => 56;

    public override void Paint(SKCanvas canvas)
    {
        SKRect cloth = new(Post, Beam, Size.X - Post, Size.Y - Fell);
        PaintWarp(canvas, cloth);
        PaintCloth(canvas, cloth);
        PaintFrame(canvas, cloth);
        if (HasShuttle) PaintShuttle(canvas, new(Size.X - 290, Size.Y - 96));
    }

    void PaintShuttle(SKCanvas canvas, SKPoint middle)
    {
        canvas.Translate(middle);
        canvas.RotateDegrees(-6);
        using var weft = ShapeText.Rib("0,0,4 70,-30,4 130,-34,4 190,-40,4");
        using var shuttle = ShapeText.Cut("-130,0! -60,-24 60,-24 130,0! 60,24 -60,24");
        using var bobbin = Outlines.Pill(new(-56, -12, 56, 12));
        canvas.FillPath(weft, Dye.Hot);
        canvas.DrawShadow(shuttle);
        new Leather(Wood).Paint(canvas, shuttle);
        new Leather(Dye, Texture: LeatherTexture.Stripe).Paint(canvas, bobbin);
    }

    void PaintWarp(SKCanvas canvas, SKRect cloth)
    {
        using var behind = Outlines.Box(new(cloth.Left, cloth.Bottom, cloth.Right, Size.Y - 20));
        canvas.FillPath(behind, Brush.Down(cloth.Bottom, Size.Y, Dye.Deep.Mix(Colour.Ink, .5f), Colour.Ink));
        using var thread = Brush.Line(Brush.Down(cloth.Bottom, Size.Y, Colour.Lamp.Fade(.55f), Dye.Fade(.25f)), 2);
        for (float x = cloth.Left + WarpStep; x < cloth.Right; x += WarpStep) canvas.DrawLine(x, cloth.Bottom, x, Size.Y - 20, thread);
    }

    void PaintCloth(SKCanvas canvas, SKRect cloth)
    {
        using var all = Outlines.Box(cloth);
        SKPoint lamp = new(Size.X * .34f, cloth.MidY + 30);
        canvas.Save();
        canvas.ClipRect(cloth);
        canvas.FillPath(all, Dye.Deep);
        for (int ring = 5; ring >= 0; ring--)
        {
            float radius = 150 + ring * (92 + ring * 9);
            var colour = ring < 2 ? Colour.Glow.Mix(Dye.Hot, .2f + ring * .45f) : Dye.Hot.Mix(Dye, Math.Min(ring - 1, 2) / 2f).Mix(Dye.Deep, (ring - 2) / 5f);
            using var paper = Outlines.Star(lamp.X, lamp.Y, radius, 14 + ring * 6, .9f + ring * .01f, ring * 7);
            canvas.DrawShadow(paper, 22, 4, .3f);
            canvas.FillPath(paper, colour);
        }
        using (var weave = Brush.Line(Colour.Ink.Fade(.07f), 2))
        {
            for (float y = cloth.Top; y < cloth.Bottom; y += WarpStep / 2) canvas.DrawLine(cloth.Left, y, cloth.Right, y, weave);
            for (float x = cloth.Left; x < cloth.Right; x += WarpStep) canvas.DrawLine(x, cloth.Top, x, cloth.Bottom, weave);
        }
        using var hem = Outlines.Box(cloth with { Bottom = cloth.Top + Hem });
        canvas.DrawShadow(hem, 12, 4, .5f);
        canvas.FillPath(hem, Dye.Deep);
        for (int i = 0; cloth.Left + i * Hem < cloth.Right; i++)
        {
            using var diamond = Outlines.Star(cloth.Left + (i + .5f) * Hem, cloth.Top + Hem * .58f, Hem * .3f, 4, i % 2 == 0 ? .7f : .3f);
            canvas.FillPath(diamond, i % 2 == 0 ? Dye.Hot : Colour.Lamp);
        }
        canvas.DrawLinen(all, .4f);
        canvas.Restore();
    }

    void PaintFrame(SKCanvas canvas, SKRect cloth)
    {
        Timber(new(0, -18, Post, Size.Y + 18), LeatherEdge.Bead);
        Timber(new(Size.X - Post, -18, Size.X, Size.Y + 18), LeatherEdge.Bead);
        Timber(new(-26, 6, Size.X + 26, Beam + 6), LeatherEdge.Slot);
        Timber(new(-26, Size.Y - 34, Size.X + 26, Size.Y), LeatherEdge.Slot);
        Timber(new(Post - 20, cloth.Bottom - 4, Size.X - Post + 20, cloth.Bottom + 16), LeatherEdge.None);
        foreach (float x in (ReadOnlySpan<float>)[Post / 2, Size.X - Post / 2])
        {
            using var peg = Outlines.Circle(x, Beam / 2 + 6, 15);
            canvas.FillPath(peg, Brush.Ball(x - 4, Beam / 2, 22, Colour.BrassLight, Colour.Brass, Colour.BrassDark));
            canvas.DrawMetal(peg, Metals.Gold, 2);
        }

        void Timber(SKRect box, LeatherEdge edge)
        {
            using var timber = Outlines.Rounded(box, 14);
            canvas.DrawShadow(timber, 18, 7, .6f);
            new Leather(Wood, edge).Paint(canvas, timber);
        }
    }
}
