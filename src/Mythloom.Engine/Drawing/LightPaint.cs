using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>A reusable paint that shows pictures in another light. It is only created again when the light changes.</summary>
public sealed class LightPaint
{
    /// <summary>How much brighter the whitest light is. Ink is so dark that its lines remain.</summary>
    const float Glare = 3;

    /// <summary>How much red, green and blue add to the brightness of a colour.</summary>
    static readonly float[] Weights = [.2126f, .7152f, .0722f];

    readonly SKPaint _paint = new();
    readonly float[] _matrix = new float[20];
    (SKColor Factor, SKColor Added, float White) _light = (SKColors.White, SKColors.Black, 0);

    /// <summary>Null if the pictures are not changed.</summary>
    /// <param name="tint">Multiplied in: black makes a silhouette.</param>
    /// <param name="white">How far colours burn out to white, 0 to 1. Ink stays dark.</param>
    /// <param name="dark">How far everything turns to ink, 0 to 1.</param>
    public SKPaint? Mix(SKColor tint, float white = 0, float dark = 0)
    {
        var factor = SKColors.Black.Mix(tint.WithAlpha(255), 1 - dark);
        var added = SKColors.Black.Mix(Lamplight.Ink, dark);
        if (factor == SKColors.White && added == SKColors.Black && white <= 0) return null;
        if (_light != (factor, added, white))
        {
            _light = (factor, added, white);
            _paint.ColorFilter?.Dispose();
            _paint.ColorFilter = white > 0 ? BurnOut(factor, added, white) : SKColorFilter.CreateLighting(factor, added);
        }
        return _paint;
    }

    /// <summary>Takes out the colour and multiplies what is left.</summary>
    SKColorFilter BurnOut(SKColor factor, SKColor added, float white)
    {
        ReadOnlySpan<byte> factors = [factor.Red, factor.Green, factor.Blue], sums = [added.Red, added.Green, added.Blue];
        for (int row = 0; row < 3; row++)
        {
            float light = factors[row] / 255f * (1 + Glare * white);
            for (int column = 0; column < 3; column++) _matrix[row * 5 + column] = light * (white * Weights[column] + (row == column ? 1 - white : 0));
            _matrix[row * 5 + 4] = sums[row] / 255f;
        }
        _matrix[18] = 1;
        return SKColorFilter.CreateColorMatrix(_matrix);
    }
}
