using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Scenery;

/// <summary>Specks that drift in the light of the lamp, densest in the middle of the node.</summary>
sealed class Dust : Node
{
    readonly Speck[] _specks;
    readonly SKPaint _paint = Brush.Fill(Colour.Glow);
    float _time;

    public Dust(int count)
    {
        _specks = new Speck[count];
        for (int i = 0; i < count; i++)
        {
            float angle = Chance.Looks.NextSingle() * MathF.Tau, away = MathF.Sqrt(Chance.Looks.NextSingle());
            float size = Chance.Looks.NextSingle();
            _specks[i] = new(
                new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * away, .8f + 2.4f * size * size,
                .3f + .7f * Chance.Looks.NextSingle(), Chance.Looks.NextSingle() * MathF.Tau, .1f + .25f * Chance.Looks.NextSingle());
        }
    }

    protected override void OnUpdate()
    {
        if (Ambience.IsMoving) SetLook(ref _time, (float)Clock.Time);
    }

    protected override void Draw(SKCanvas canvas, Vector2 size)
    {
        foreach (var speck in _specks)
        {
            float phase = speck.Phase + _time * speck.Speed;
            var place = (speck.Place + new Vector2(MathF.Sin(phase), MathF.Cos(phase * .7f)) * .05f + Vector2.One) * size / 2;
            _paint.Color = Colour.Glow.Fade(speck.Light * (.7f + .3f * MathF.Sin(phase * 3)) * DrawnAlpha);
            canvas.DrawCircle(place.X, place.Y, speck.Radius, _paint);
        }
    }

    readonly record struct Speck(Vector2 Place, float Radius, float Light, float Phase, float Speed);
}
