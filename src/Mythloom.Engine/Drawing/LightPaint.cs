using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>A reusable paint that shows pictures in another light. It is only created again when the light changes.</summary>
public sealed class LightPaint
{
    readonly SKPaint _paint = new();
    (SKColor Factor, SKColor Added) _light = (SKColors.White, SKColors.Black);

    /// <summary>Null if the pictures are not changed.</summary>
    /// <param name="tint">Multiplied in: black makes a silhouette.</param>
    /// <param name="white">How far everything turns white, 0 to 1.</param>
    /// <param name="dark">How far everything turns to ink, 0 to 1.</param>
    public SKPaint? Mix(SKColor tint, float white = 0, float dark = 0)
    {
        var factor = SKColors.Black.Mix(tint.WithAlpha(255), (1 - white) * (1 - dark));
        var added = SKColors.Black.Mix(Lamplight.Ink, dark).Mix(SKColors.White, white);
        if (factor == SKColors.White && added == SKColors.Black) return null;
        if (_light != (factor, added))
        {
            _light = (factor, added);
            _paint.ColorFilter?.Dispose();
            _paint.ColorFilter = SKColorFilter.CreateLighting(factor, added);
        }
        return _paint;
    }
}
