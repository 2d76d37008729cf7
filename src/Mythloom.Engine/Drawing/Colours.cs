using System.Globalization;
using SkiaSharp;

namespace Mythloom.Engine;

public static class Colours
{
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
