using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Goods;

/// <summary>The merchant's counter, onto which cards are dragged to buy them. It is highlighted while a card is dragged.</summary>
sealed class BuyArea : Node
{
    readonly Surface _face = new(static size => new CounterTop(size, false, false));
    readonly Label _words = new(Theme.Type.Heading)
    {
        Anchor = Anchor.Bottom, Place = new(0, 34), Size = new(400, 48), Align = Anchor.Centre, Wraps = false, AutoSize = (Theme.Type.Smallest, 34),
    };

    public BuyArea()
    {
        (Name, Size) = ("Counter", new(490, 260));
        Add(_face, _words);
    }

    public void Show(bool takesCards, bool isLit = false)
    {
        _face.Show(size => new CounterTop(size, takesCards, isLit));
        _words.Text = Texts.General(takesCards ? "counter_cards" : "counter_goods");
    }

    sealed record CounterTop(Vector2 Size, bool TakesCards, bool IsLit) : Ornament(Size)
    {
        const int Spokes = 8, Rings = 5;

        static readonly SKColor[] Beads = [Colour.Good, Colour.Lamp, Colour.Water, Colour.Health];

        protected override float Reach => 76;

        public override void Paint(SKCanvas canvas)
        {
            using var top = Outlines.Plate(Box, 22);
            canvas.DrawShadow(top, 30, 10, .7f);
            if (IsLit) canvas.DrawGlow(top, Colour.Lamp, 50, 1);
            canvas.FillPath(top, Brush.Down(Box, IsLit ? Colour.Flame : new(0xFFC9632E), IsLit ? Colour.Ember : new(0xFF8A2F3C), new(0xFF4C1230)));
            canvas.DrawLinen(top, .35f);
            if (TakesCards) PaintSeam(canvas);
            else PaintWeb(canvas);
            canvas.DrawMetal(top, Metals.Gold, 4);
            using var sign =
                Icons.Outline(TakesCards ? MaterialIconKind.HandCoin : MaterialIconKind.Spider, Middle.X, TakesCards ? 104 : 76, TakesCards ? 110 : 84);
            PaintSign(canvas, sign, TakesCards ? Colour.Lamp : Colour.Ink, 4);
        }

        void PaintSeam(SKCanvas canvas)
        {
            using var seam = Outlines.Plate(SKRect.Inflate(Box, -22, -22), 16);
            using var stitches = Brush.Line(Colour.Lamp, 4);
            stitches.PathEffect = SKPathEffect.CreateDash([16, 12], 0);
            canvas.DrawPath(seam, stitches);
        }

        /// <summary>Paints the lower half of a spider's web with beads at the ends of its threads.</summary>
        void PaintWeb(SKCanvas canvas)
        {
            using var thread = Brush.Line(Colour.Lamp.Fade(.7f), 2.4f);
            for (int spoke = 1; spoke < Spokes; spoke++) canvas.DrawLine(Knot(spoke, 0), Knot(spoke, Rings), thread);
            for (int ring = 1; ring <= Rings; ring++)
                for (int spoke = 0; spoke < Spokes; spoke++) canvas.DrawLine(Knot(spoke, ring), Knot(spoke + 1, ring), thread);
            for (int spoke = 1; spoke < Spokes; spoke++)
            {
                var (at, dye) = (Knot(spoke, Rings), Beads[spoke % Beads.Length]);
                using var bead = Outlines.Circle(at.X, at.Y, 11);
                canvas.StrokePath(bead, Colour.Ink, 4);
                canvas.FillPath(bead, Brush.Ball(at.X, at.Y, 12, Colour.Glow, dye, dye.Farther(.3f)));
            }
        }

        SKPoint Knot(int spoke, int ring)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * spoke / Spokes);
            return new(Middle.X + cos * ring * 44, sin * ring * 31);
        }
    }
}
