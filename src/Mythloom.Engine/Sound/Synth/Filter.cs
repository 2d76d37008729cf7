using System.Numerics;

namespace Mythloom.Engine.Synth;

/// <summary>A filter with three outputs. A width of 1.4 is neutral; less makes a peak.</summary>
struct Filter
{
    Vector2 _first, _second;
    float _all, _band, _low, _width;

    public Filter(float hertz, float width = 1.4f) => Tune(hertz, width);

    public void Tune(float hertz, float width)
    {
        float g = MathF.Tan(MathF.PI * Math.Clamp(hertz, 10, 21000) / Clip.Rate);
        (_width, _all) = (width, 1 / (1 + g * (g + width)));
        (_band, _low) = (g * _all, g * g * _all);
    }

    /// <summary>Filters left and right at once.</summary>
    public (Vector2 Low, Vector2 Band, Vector2 High) Pass(Vector2 sound)
    {
        var rest = sound - _second;
        var inner = _all * _first + _band * rest;
        var low = _second + _band * _first + _low * rest;
        (_first, _second) = (2 * inner - _first, 2 * low - _second);
        return (low, inner * _width, sound - inner * _width - low);
    }

    public (float Low, float Band, float High) Pass(float sound)
    {
        var (low, band, high) = Pass(new Vector2(sound));
        return (low.X, band.X, high.X);
    }
}
