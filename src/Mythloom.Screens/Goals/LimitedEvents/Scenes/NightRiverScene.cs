using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.LimitedEvents;

/// <summary>Ra in his boat on the river at night. Each completed rune lights a lamp on the water.</summary>
public sealed class NightRiverScene : EventScene
{
    const double Swell = 2.6;

    readonly Surface _lamps = new(static size => new LampsFace(size, 0)) { Fill = false, Anchor = Anchor.Centre, Size = new(700, 150), Place = new(0, 4) };

    public NightRiverScene() : base("night_river")
    {
        Hero.Scale = new(.96f);
        Floor.Add(new Surface(static size => new StarsFace(size)) { Fill = false, Anchor = Anchor.Centre, Size = new(740, 380), Place = new(0, 440) });
        Floor.Add(Hero, _lamps);
    }

    public override string Story => "event_ra_des";

    protected override void ShowRunes(int finished) => _lamps.Show(size => new LampsFace(size, finished));

    protected override void OnEnabled()
    {
        Hero.Place = new(0, 16);
        Hero.TweenPlaceY(28, Swell).Ease(Eases.InOutSine).Loops(-1, Loop.ThereAndBack);
    }

    protected override void OnDisabled() => Tweens.Kill(Hero);

    /// <summary>The twelve hours of the night as stars in an arch around the sun.</summary>
    sealed record StarsFace(Vector2 Size) : Ornament(Size)
    {
        const int Hours = 12;

        public override void Paint(SKCanvas canvas)
        {
            for (int hour = 0; hour < Hours; hour++)
            {
                var (sine, cosine) = MathF.SinCos(MathF.PI * hour / (Hours - 1));
                using var star = Outlines.Star(Middle.X + 316 * cosine, Size.Y - 30 - 310 * sine, hour % 2 == 0 ? 20 : 14, 5, .38f);
                canvas.DrawGlow(star, Colour.Lamp, 12, .7f);
                canvas.FillPath(star, Colour.Glow);
            }
        }
    }

    sealed record LampsFace(Vector2 Size, int Lit) : Ornament(Size)
    {
        const string Petals = "0,8! -40,0 -56,-26! -22,-18|0,8! 40,0 56,-26! 22,-18|0,8! -28,-10 -30,-42! -6,-22|"
            + "0,8! 28,-10 30,-42! 6,-22|0,10! -16,-12 0,-34! 16,-12";

        static readonly SKPoint[] Places = [new(70, 96), new(250, 128), new(450, 128), new(630, 96)];

        protected override float Reach => 60;

        public override void Paint(SKCanvas canvas)
        {
            foreach (var (i, place) in Places.Index())
            {
                canvas.Save();
                canvas.Translate(place);
                PaintLamp(canvas, i < Lit);
                canvas.Restore();
            }
        }

        static void PaintLamp(SKCanvas canvas, bool isLit)
        {
            using var leaf = ShapeText.Cut("-62,10 0,-2 62,10 0,22");
            new Leather(isLit ? Colour.Deed : Colour.Deed.Deep).Paint(canvas, leaf);
            if (isLit)
            {
                using var flame = ShapeText.Cut("0,-14 -20,-44 2,-92! 20,-44");
                canvas.DrawGlow(flame, Colour.Flame, 34, 1);
                canvas.FillPath(flame, Brush.Ball(0, -38, 52, SKColors.White, Colour.Lamp, Colour.Flame));
            }
            foreach (var petal in ShapeText.ReadAll(Petals))
                using (petal) new Leather(isLit ? Colour.Lamp.Mix(Colour.Health, .3f) : Colour.Haze).Paint(canvas, petal);
        }
    }
}
