using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// A short animation over a figure. 0,0 is the middle of the body, <see cref="Height"/> above the feet; x points the way the blow goes.
/// </summary>
public sealed class StageEffect
{
    /// <summary>Height of the body's middle above the feet.</summary>
    public const float Height = 225;

    readonly EffectPainter[] _layers;

    internal StageEffect(EffectLayer[] layers)
    {
        _layers = [.. layers.Select(layer => new EffectPainter(layer))];
        Seconds = _layers.Max(layer => layer.End) / 1000;
    }

    public float Seconds { get; }

    public Task Prepare(float scale = 1) => Task.WhenAll(_layers.Select(layer => layer.Picture?.Prepare(scale) ?? Task.CompletedTask));

    /// <summary>Draws one moment. Call it twice: once for what lies behind the figure, and once for what lies in front of it.</summary>
    public void Draw(SKCanvas canvas, float seconds, bool behind, float alpha = 1)
    {
        foreach (var layer in _layers)
            if (layer.IsBehind == behind)
                layer.Draw(canvas, seconds * 1000, alpha);
    }
}
