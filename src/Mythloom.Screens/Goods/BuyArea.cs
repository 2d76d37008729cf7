/*
 * Draws the merchant's counter in one of several looks. BuyArea holds no state of its own: each
 * Show hands the surface a new CounterTop with the two flags, and Paint derives colours, icon and
 * stitching from them.
 */
using System.Numerics;
using Material.Icons;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Goods;

/// <summary>The merchant's counter. While cards are on show it asks for one to be dropped on it, and lights up while one is carried.</summary>
sealed class BuyArea : Node
{
    /// <summary>
    /// Starts without cards and unlit until Show is called.
    /// </summary>
    readonly Surface _face = new(static size => new CounterTop(size, false, false));

    public BuyArea()
    {
        (Name, Size) = ("Counter", new(490, 260));
        Add(_face);
    }

    public void Show(bool takesCards, bool isLit = false) => _face.Show(size => new CounterTop(size, takesCards, isLit));

    sealed record CounterTop(Vector2 Size, bool TakesCards, bool IsLit) : Ornament(Size)
    {
        protected override float Reach => 76;

        public override void Paint(SKCanvas canvas)
        {
            using var top = Outlines.Plate(Box, 22);
            canvas.DrawShadow(top, 30, 10, .7f);
            // Drawn before the counter itself, so that just the halo around it stays visible.
            if (IsLit) canvas.DrawGlow(top, Colour.Lamp, 50, 1);
            canvas.FillPath(top, Brush.Down(Box, IsLit ? Colour.Flame : new(0xFFC9632E), IsLit ? Colour.Ember : new(0xFF8A2F3C), new(0xFF4C1230)));
            canvas.DrawLinen(top, .35f);
            canvas.DrawMetal(top, Metals.Gold, 4);
            using var sign = Icons.Outline(TakesCards ? MaterialIconKind.HandCoin : MaterialIconKind.Spider, Middle.X, Middle.Y, 118);
            // The idle counter ends with a faded icon; the stitched seam below marks a place to
            // drop a card.
            if (!TakesCards)
            {
                canvas.FillPath(sign, Colour.Ink.Fade(.45f));
                return;
            }
            PaintSign(canvas, sign, Colour.Lamp, 4);
            // Negative amounts shrink the box: 490 by 260 becomes 418 by 188, leaving a margin of
            // 36 on each side.
            using var seam = Outlines.Plate(SKRect.Inflate(Box, -36, -36), 16);
            using var stitches = Brush.Line(Colour.Lamp, 4);
            stitches.PathEffect = SKPathEffect.CreateDash([16, 12], 0);
            canvas.DrawPath(seam, stitches);
        }
    }
}
