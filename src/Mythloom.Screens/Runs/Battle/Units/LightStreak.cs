using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Battle;

/// <summary>A streak of light that flies from a weapon to its target and destroys itself there.</summary>
public sealed class LightStreak : Node
{
    public LightStreak(Vector2 start, Vector2 end, double seconds)
    {
        Size = Vector2.Zero;
        Place = start;
        var art = Add(new Picture(new StreakArt()) { Pivot = Anchor.Right });
        art.Angle = float.RadiansToDegrees(MathF.Atan2(end.Y - start.Y, end.X - start.X));
        float distance = Vector2.Distance(start, end);
        Tweens.Number(0, 1, seconds, way =>
        {
            Place = Vector2.Lerp(start, end, way);
            // It comes out of the weapon, so it is never longer than its way.
            art.Scale = new(MathF.Min(1, way * distance / StreakArt.Length));
        }).For(this).Ease(Eases.Linear).OnCompleted(Destroy);
    }

    /// <summary>Paints it ahead.</summary>
    public static Task Prepare() => new StreakArt().Prepare();

    /// <summary>Flies to the right, with its tip at 0,0.</summary>
    sealed record StreakArt : Artwork
    {
        public const float Length = 340;

        const float Thickness = 30;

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
