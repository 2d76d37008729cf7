using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Scenery;

/// <summary>Stars that burst out of the middle of the node and fade.</summary>
sealed class Sparks : Node
{
    const double Seconds = .7;

    readonly (Vector2 Way, float Radius, float Turn)[] _stars;
    readonly SKPath _star = Outlines.Star(0, 0, 1, 4, .38f);
    readonly SKPaint _paint = Brush.Fill(Colour.Glow);
    float _progress = 1;

    public Sparks(int count)
    {
        Blocks = false;
        _stars = new (Vector2, float, float)[count];
        for (int i = 0; i < count; i++)
        {
            float angle = MathF.Tau * (i + Chance.Looks.NextSingle()) / count, way = .45f + .55f * Chance.Looks.NextSingle();
            _stars[i] = (new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * way, 7 + 13 * Chance.Looks.NextSingle(), 180 * Chance.Looks.NextSingle());
        }
    }

    /// <summary>From the start, on real time.</summary>
    public void Burst()
    {
        Tweens.Kill(this);
        Tweens.To(this, static _ => 0, static (sparks, value) => sparks.SetLook(ref sparks._progress, value), 1, Seconds).Ease(Eases.OutCubic).OnRealTime();
    }

    protected override void Draw(SKCanvas canvas, Vector2 size)
    {
        if (_progress >= 1) return;
        _paint.Color = Colour.Glow.Fade(DrawnAlpha * MathF.Min(1, 2 * (1 - _progress)));
        foreach (var (way, radius, turn) in _stars)
        {
            int saved = canvas.Save();
            var place = size / 2 * (Vector2.One + way * _progress);
            canvas.Translate(place.X, place.Y);
            canvas.RotateDegrees(turn * _progress);
            canvas.Scale(radius * (1.1f - _progress * .7f));
            canvas.DrawPath(_star, _paint);
            canvas.RestoreToCount(saved);
        }
    }
}
