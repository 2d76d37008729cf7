using System.Numerics;
using Material.Icons;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Summon;

/// <summary>A paper screen with a shadow behind it, which is blurred until the screen is lit.</summary>
/// <param name="Puppet">The figure that casts the shadow; if null, the icon is used.</param>
sealed record PaperScreen(Vector2 Size, Puppet? Puppet, MaterialIconKind Sign, bool IsLit) : Ornament(Size)
{
    static readonly SKColor Unlit = new(0xFFB99A8E), UnlitEdge = new(0xFF5E4566);

    protected override float Detail => .7f;

    public override void Paint(SKCanvas canvas)
    {
        using var paper = Outlines.Plate(Box, CornerRadius.Panel);
        canvas.DrawShadow(paper, 16, 7, .6f);
        canvas.FillPath(paper, IsLit
            ? Brush.Ball(Middle.X, Middle.Y, Size.Y * .62f, SKColors.White, Colour.Lamp, Colour.Flame)
            : Brush.Ball(Middle.X, Middle.Y, Size.Y * .62f, Colour.PaperShade, Unlit, UnlitEdge));
        canvas.Save();
        canvas.ClipPath(paper, SKClipOperation.Intersect, true);
        using (var shadow = Shadow())
        using (var ink = Brush.Fill(Colour.Ink.Fade(IsLit ? 1 : .88f)))
        using (ink.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, IsLit ? .8f : 6))
            canvas.DrawPath(shadow, ink);
        canvas.Restore();
        canvas.DrawLinen(paper, .5f);
        canvas.DrawMetal(paper, Metals.Iron, 4);
    }

    /// <summary>The shadow of a figure is where the figure will be on the revealed card.</summary>
    SKPath Shadow()
    {
        if (Puppet is null) return Icons.Outline(Sign, Middle.X, Middle.Y, Size.X * .62f);
        using var outline = Puppet.Silhouette();
        var box = outline.TightBounds;
        float scale = Math.Min(Size.X * .92f / box.Width, Size.Y * .89f / box.Height);
        return outline.Moved(SKMatrix.CreateScaleTranslation(scale, scale, Middle.X - box.MidX * scale, Size.Y * .955f - box.Bottom * scale));
    }
}

/// <summary>A glowing metal frame that shows the rarity of a result.</summary>
sealed record MetalRim(Vector2 Size, SKColor[] Metal, SKColor Light) : Ornament(Size)
{
    protected override float Reach => 80;

    public override void Paint(SKCanvas canvas)
    {
        using var rim = Outlines.Plate(Box, CornerRadius.Panel);
        canvas.Save();
        canvas.ClipPath(rim, SKClipOperation.Difference, true);
        canvas.DrawGlow(rim, Light, 50, 1);
        canvas.DrawGlow(rim, Light, 18, 1);
        canvas.Restore();
        canvas.DrawMetal(rim, Metal, 7);
    }
}

/// <summary>A shard with the portrait of its hero.</summary>
/// <param name="Exchange">Shown on a seal: what the player receives instead of the shards.</param>
sealed record PieceFace(Vector2 Size, Artwork? Portrait, SKColor[] Metal, Artwork? Exchange = null) : Ornament(Size)
{
    const string Shard = "-16,-112! 62,-80! 96,-6! 52,80! -30,100! -92,34! -84,-58!";
    const float PortraitWidth = 224, SealRadius = 33, SignWidth = 44;

    static readonly SKPoint SealPlace = new(72, 74);

    public override void Paint(SKCanvas canvas)
    {
        using var plate = Outlines.Plate(Box, CornerRadius.Panel);
        float y = Size.Y * .41f;
        canvas.FillPath(plate, Brush.Ball(Middle.X, y, Size.Y * .6f, Metal[0], Metal[1].Mix(Colour.Plum, .45f), Colour.Night));
        canvas.DrawLinen(plate);
        canvas.DrawMetal(plate, Metal, 4);
        if (Portrait is null) return;

        canvas.Translate(Middle.X, y);
        using var glass = ShapeText.Cut(Shard);
        canvas.DrawShadow(glass, 16, 7, .7f);
        canvas.Save();
        canvas.ClipPath(glass, SKClipOperation.Intersect, true);
        PaintCentred(canvas, Portrait, PortraitWidth);
        canvas.Restore();
        canvas.DrawMetal(glass, Metal, 5);
        if (Exchange is not null) PaintSeal(canvas, Exchange);
    }

    static void PaintSeal(SKCanvas canvas, Artwork sign)
    {
        canvas.Translate(SealPlace.X, SealPlace.Y);
        using var seal = Outlines.Circle(0, 0, SealRadius);
        canvas.DrawShadow(seal, 12, 5, .7f);
        canvas.FillPath(seal, Brush.Ball(0, -SealRadius * .3f, SealRadius * 1.5f, Colour.Dusk, Colour.Plum, Colour.Ink));
        canvas.DrawMetal(seal, Metals.Gold, 4);
        PaintCentred(canvas, sign, SignWidth);
    }

    static void PaintCentred(SKCanvas canvas, Artwork picture, float width)
    {
        canvas.Scale(width / picture.Box.Width);
        canvas.Translate(-picture.Box.MidX, -picture.Box.MidY);
        picture.Paint(canvas);
    }
}

/// <summary>A spinning wheel behind the results.</summary>
sealed record WheelFace(Vector2 Size, int Spokes) : Ornament(Size)
{
    protected override float Detail => .6f;

    protected override bool MayComeLate => true;

    public override void Paint(SKCanvas canvas)
    {
        float radius = Size.X / 2;
        using var thread = Brush.Line(Colour.Lamp.Fade(.16f), 2);
        using var bead = Brush.Fill(Colour.Lamp.Fade(.5f));
        using var rim = Outlines.Circle(Middle.X, Middle.Y, radius - 20);
        canvas.StrokePath(rim, Colour.Brass.Fade(.55f), 40);
        canvas.StrokePath(rim, Colour.Plum, 33);
        for (int i = 0; i < Spokes; i++)
        {
            canvas.DrawLine(At(i), At(i + Spokes / 3), thread);
            canvas.DrawCircle(At(i), i % 2 == 0 ? 8 : 4, bead);
        }

        SKPoint At(int spoke)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * spoke / Spokes);
            return new(Middle.X + cos * (radius - 20), Middle.Y + sin * (radius - 20));
        }
    }
}
