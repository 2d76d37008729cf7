using System.Numerics;
using Mythloom.Game.Modes;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Mirages;

/// <summary>The lake behind the mirage's screens, which reflects the figures on it.</summary>
sealed class StillWater : Node
{
    static readonly SKColor Shallow = new(0xFF58C4C4), Deep = new(0xFF20407C);

    readonly Node _reflections = new() { Fill = true };
    readonly float _surface;

    /// <param name="surface">Height of the far shore, relative to the middle of the canvas.</param>
    public StillWater(float surface)
    {
        _surface = surface;
        Fill = true;
        Blocks = false;
        Add(new BackdropView { Backdrop = Backdrops.Find(MirageStart.Scenery) }, Sheet(isVeil: false), _reflections, Sheet(isVeil: true));
        Add(new Dust(40) { Size = new(1800, 700), Place = new(0, 160) });
    }

    /// <param name="standing">A node whose pivot is at its feet, positioned relative to the middle of the canvas.</param>
    public void Reflect(Node standing) =>
        _reflections.Add(new Mirror(standing) { Follows = false, Pivot = Anchor.Bottom, Place = standing.Place, Scale = new(1, -1) });

    Node Sheet(bool isVeil) => new Node
    {
        AnchorMin = Anchor.BottomLeft, AnchorMax = Anchor.Right, SizeOffset = new(0, _surface), Place = new(0, _surface / 2),
    }.With(new Surface(size => new WaterFace(size, isVeil)));

    /// <param name="IsVeil">The transparent layer with ripples that is drawn above the reflections.</param>
    sealed record WaterFace(Vector2 Size, bool IsVeil) : Ornament(Size)
    {
        const int Ripples = 90;

        protected override float Reach => 4;

        protected override float Detail => IsVeil ? 1 : .25f;

        public override void Paint(SKCanvas canvas)
        {
            using var all = Outlines.Box(Box);
            if (!IsVeil)
            {
                canvas.FillPath(all, Brush.Down(Box, Shallow.Hot, Shallow, Deep, Colour.Night));
                return;
            }
            canvas.FillPath(all, Brush.Down(Box, Shallow.Fade(.3f), Shallow.Mix(Deep, .5f).Fade(.5f), Deep.Fade(.7f), Colour.Night.Fade(.96f)));
            using var edge = Outlines.Box(new(0, -2, Size.X, 2));
            canvas.FillPath(edge, Colour.Glow.Fade(.7f));
            SeededRandom random = new(Ripples);
            for (int i = 0; i < Ripples; i++)
            {
                float near = MathF.Pow((i + 1f) / Ripples, 1.6f), x = (float)random.NextDouble() * Size.X, y = near * Size.Y * .9f + 6;
                float half = (30 + 110 * near) * (.5f + (float)random.NextDouble());
                using var ripple = Outlines.Pill(new(x - half, y, x + half, y + 2 + 3 * near));
                canvas.FillPath(ripple, Colour.Glow.Fade(.34f * (1 - near) + .04f));
            }
        }
    }
}
