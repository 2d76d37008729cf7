using System.Globalization;
using SkiaSharp;

namespace Mythloom.Engine;

public static class Colours
{
    /// <summary>The first colour at 0, the second at 1.</summary>
    public static SKColor Mix(SKColor a, SKColor b, float t)
    {
        byte Part(byte from, byte to) => (byte)MathF.Round(from + (to - from) * t);
        return new(Part(a.Red, b.Red), Part(a.Green, b.Green), Part(a.Blue, b.Blue), Part(a.Alpha, b.Alpha));
    }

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
