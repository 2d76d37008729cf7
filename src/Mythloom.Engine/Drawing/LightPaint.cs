using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>A reusable paint that shows pictures in another light. It is only created again when the light changes.</summary>
public sealed class LightPaint : SKPaint
{
    /// <summary>How much brighter the whitest light is. Ink is so dark that its lines remain.</summary>
    const float Glare = 3;

    /// <summary>Shares of a colour are counted in whole numbers, with so many bits for the fraction.</summary>
    const int Bits = 10;

    /// <summary>How much red, green and blue add to the brightness of a colour.</summary>
    static readonly float[] Weights = [.2126f, .7152f, .0722f];

    readonly float[] _matrix = new float[20];
    (SKColor Factor, SKColor Added, float White) _light = (SKColors.White, SKColors.Black, 0);

    /// <summary>Whether everything has another colour, and not only turns white or dark for a moment.</summary>
    public bool IsTinted { get; private set; }

    /// <summary>Null if the pictures are not changed.</summary>
    /// <param name="tint">Multiplied in: black makes a silhouette.</param>
    /// <param name="white">How far colours burn out to white, 0 to 1. Ink stays dark.</param>
    /// <param name="dark">How far everything turns to ink, 0 to 1.</param>
    public LightPaint? Mix(SKColor tint, float white = 0, float dark = 0)
    {
        var factor = SKColors.Black.Mix(tint.WithAlpha(255), 1 - dark);
        var added = SKColors.Black.Mix(Lamplight.Ink, dark);
        IsTinted = tint.WithAlpha(255) != SKColors.White;
        if (factor == SKColors.White && added == SKColors.Black && white <= 0) return null;
        if (_light != (factor, added, white))
        {
            _light = (factor, added, white);
            ColorFilter?.Dispose();
            ColorFilter = white > 0 ? BurnOut(factor, added, white) : SKColorFilter.CreateLighting(factor, added);
        }
        return this;
    }

    /// <summary>Changes pixels as the library would with this paint, in a fraction of the time.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal void Apply(Span<uint> pixels)
    {
        var (factor, added, white) = _light;
        float glare = (1 + Glare * white) / 255;
        int grey = Whole(white), own = Whole(1 - white), red = Whole(factor.Red * glare), green = Whole(factor.Green * glare),
            blue = Whole(factor.Blue * glare);
        int addedRed = Whole(added.Red / 255f), addedGreen = Whole(added.Green / 255f), addedBlue = Whole(added.Blue / 255f);
        int partRed = Whole(Weights[0]), partGreen = Whole(Weights[1]), partBlue = Whole(Weights[2]);
        int count = Vector256<uint>.Count;
        for (; pixels.Length >= count; pixels = pixels[count..]) Light(pixels);
        if (pixels.IsEmpty) return;
        Span<uint> last = stackalloc uint[count];
        pixels.CopyTo(last);
        Light(last);
        last[..pixels.Length].CopyTo(pixels);

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        void Light(Span<uint> group)
        {
            var all = Vector256.Create<uint>(group);
            if (all == default) return;
            var channel = Vector256.Create(255);
            Vector256<int> a = (all >>> 24).AsInt32(), r = (all >>> 16).AsInt32() & channel, g = (all >>> 8).AsInt32() & channel, b = all.AsInt32() & channel;
            var bright = (r * partRed + g * partGreen + b * partBlue >> Bits) * grey;
            r = Vector256.Min(a, (r * own + bright >> Bits) * red + a * addedRed >> Bits);
            g = Vector256.Min(a, (g * own + bright >> Bits) * green + a * addedGreen >> Bits);
            b = Vector256.Min(a, (b * own + bright >> Bits) * blue + a * addedBlue >> Bits);
            (a << 24 | r << 16 | g << 8 | b).AsUInt32().CopyTo(group);
        }

        static int Whole(float share) => (int)MathF.Round(share * (1 << Bits));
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
