using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Battle;

/// <summary>A streak of light that flies from a weapon to its target and destroys itself there.</summary>
sealed class LightStreak : Node
{
    /// <summary>Seconds of the flight. Before it, the bow is drawn or the arm raised.</summary>
    const double Flight = .1;

    /// <param name="arrival">Seconds until it reaches its end.</param>
    public LightStreak(Vector2 start, Vector2 end, double arrival)
    {
        Size = Vector2.Zero;
        Place = start;
        Alpha = 0;
        var art = Add(new Picture(new StreakArt()) { Pivot = Anchor.Right });
        art.Angle = float.RadiansToDegrees(MathF.Atan2(end.Y - start.Y, end.X - start.X));
        this.TweenPlace(end, Flight).Ease(Eases.Linear).Delay(arrival - Flight).OnStarted(() => Alpha = 1).OnCompleted(Destroy);
    }

    /// <summary>Paints it ahead.</summary>
    public static Task Prepare() => new StreakArt().Prepare();

    /// <summary>Flies to the right, with its tip at 0,0.</summary>
    sealed record StreakArt : Artwork
    {
        const float Length = 340, Thickness = 30;

        public override SKRect Bounds => SKRect.Inflate(Box, 40, 40);

        public override SKRect Box => new(-Length, -Thickness / 2, 0, Thickness / 2);

        protected override bool MayComeLate => true;

        protected override bool HasOneSize => true;

        public override void Paint(SKCanvas canvas)
        {
            using var streak = Outlines.Smooth([new(0, 0), new(-40, Thickness / 2), new(-Length, 0), new(-40, -Thickness / 2)], [true, false, true, false]);
            canvas.DrawGlow(streak, Colour.Flame, 30, .9f);
            canvas.StrokePath(streak, Colour.Ink, 6);
            canvas.FillPath(streak, Brush.Across(-Length, 0, Colour.Flame, Colour.Lamp, Colour.Glow, SKColors.White));
        }
    }
}
