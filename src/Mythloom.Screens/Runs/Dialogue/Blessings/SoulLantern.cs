using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Dialogue;

/// <summary>The paper lantern behind an offered hero.</summary>
sealed record SoulLantern(Vector2 Size) : Ornament(Size)
{
    const float CapHeight = 22, CapShare = .22f;

    protected override float Reach => 70;

    public override void Paint(SKCanvas canvas)
    {
        using var paper = Outlines.Rounded(SKRect.Inflate(Box, 0, -CapHeight / 2), Size.Y * .42f);
        canvas.DrawGlow(paper, Colour.Flame, 50, .7f);
        canvas.FillPath(paper, Brush.Ball(Middle.X, Middle.Y, Size.X * .6f, Colour.Glow, Colour.Lamp, Colour.Ember));
        canvas.DrawLinen(paper, .4f);
        using var rib = Brush.Line(Colour.Ember.Fade(.3f), 2.4f);
        foreach (float share in (ReadOnlySpan<float>)[.1f, .24f, .39f]) canvas.DrawOval(SKRect.Inflate(Box, -Size.X * share, -CapHeight / 2), rib);
        canvas.StrokePath(paper, Colour.Ink, 4);
        foreach (float top in (ReadOnlySpan<float>)[0, Size.Y - CapHeight])
        {
            using var cap = Outlines.Rounded(SKRect.Create(Middle.X - Size.X * CapShare, top, 2 * Size.X * CapShare, CapHeight), 6);
            canvas.FillPath(cap, Colour.BrassDark);
            canvas.DrawMetal(cap, Metals.Gold, 3);
        }
    }
}
