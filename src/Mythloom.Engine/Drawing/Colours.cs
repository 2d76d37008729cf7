using System.Globalization;
using SkiaSharp;

namespace Mythloom.Engine;

public static class Colours
{
    extension(SKColor colour)
    {
        /// <summary>The same colour with this opacity (0 to 1), whatever its opacity was.</summary>
        public SKColor Fade(float opacity) => colour.WithAlpha((byte)Math.Clamp(opacity * 255, 0, 255));

        /// <summary>The same colour with this share of its opacity.</summary>
        public SKColor Thin(float share) => share >= 1 ? colour : colour.WithAlpha((byte)(colour.Alpha * share));

        /// <summary>The mixture of both colours: 0 is this one, 1 the other.</summary>
        public SKColor Mix(SKColor other, float share)
        {
            byte Part(byte from, byte to) => (byte)MathF.Round(from + (to - from) * share);
            return new(Part(colour.Red, other.Red), Part(colour.Green, other.Green), Part(colour.Blue, other.Blue), Part(colour.Alpha, other.Alpha));
        }
    }

    /// <exception cref="FormatException">The text is not a colour.</exception>
    public static SKColor Parse(string text) => TryParse(text, out var colour) ? colour : throw new FormatException($"“{text}” is no colour");

    /// <summary>Reads "#RGB", "#RRGGBB" or "#RRGGBBAA".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out SKColor colour)
    {
        colour = default;
        if (text.Length is not (4 or 7 or 9) || text[0] != '#') return false;
        if (!uint.TryParse(text[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint value)) return false;
        colour = text.Length switch
        {
            4 => new((byte)((value >> 8) * 17), (byte)((value >> 4 & 15) * 17), (byte)((value & 15) * 17)),
            7 => new(value | 0xFF000000),
            _ => new(value >> 8 | value << 24),
        };
        return true;
    }
}
