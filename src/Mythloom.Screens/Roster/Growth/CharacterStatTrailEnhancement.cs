using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Growth;

/// <summary>A light that moves across the node from left to right when a value has increased.</summary>
sealed class CharacterStatTrailEnhancement : Node
{
    const double Growing = .16, Shrinking = .45;

    readonly Surface _light = new(static size => new TrailFace(size)) { Alpha = 0 };

    public CharacterStatTrailEnhancement()
    {
        Blocks = false;
        Add(_light);
    }

    public void Show(double delay = 0)
    {
        Tweens.Kill(this);
        (_light.Alpha, _light.Scale) = (0, Vector2.One);
        (_light.Pivot, _light.Scale) = (Anchor.Left, new(0, 1));
        new Sequence(this).Interval(delay)
            .Then(_light.TweenScaleX(1, Growing)).Together(_light.TweenAlpha(1, Growing))
            .Then(() => _light.Pivot = Anchor.Right)
            .Then(_light.TweenScaleX(0, Shrinking)).Together(_light.TweenAlpha(0, Shrinking))
            .OnRealTime();
    }

    sealed record TrailFace(Vector2 Size) : Ornament(Size)
    {
        protected override float Reach => 0;

        protected override float Detail => .25f;

        public override void Paint(SKCanvas canvas)
        {
            canvas.Scale(Size.X / Size.Y, 1);
            using var disc = Outlines.Circle(Middle.Y, Middle.Y, Middle.Y);
            canvas.FillPath(disc, Brush.Ball(Middle.Y, Middle.Y, Middle.Y, Colour.Glow.Fade(.95f), Colour.Lamp.Fade(.6f), Colour.Flame.Fade(0)));
        }
    }
}
