using System.Buffers.Binary;
using System.Runtime.InteropServices;
using SkiaSharp;
using Topten.RichTextKit;

namespace Mythloom.Engine;

/// <summary>The fonts of the game, read from the files beside it. Any thread may call it.</summary>
public static class Fonts
{
    const string Condensed = "OpenSans_Condensed-Bold.ttf";

    static readonly Dictionary<string, SKTypeface?> Faces = [];

    static Fonts() => FontFallback.CharacterMatcher = new LanguageFonts();

    /// <summary>Where the files lie.</summary>
    public static string Folder { get; set; } = Path.Combine(AppContext.BaseDirectory, "fonts");

    public static SKTypeface Find(FontWeight weight, bool italic = false) => Read(FileOf(weight, italic));

    /// <summary>Whether the game has the letters of a language. Files that are missing or damaged are reported, and cost only their language.</summary>
    public static bool CanWrite(string language) => !LanguageFonts.FacesOf(language).Contains(null);

    /// <summary>The narrow font that titles are carved from.</summary>
    public static SKTypeface Narrow => Read(Condensed);

    /// <summary>Makes sure that the game can write at all. Otherwise, its window could not even say what is missing.</summary>
    /// <exception cref="DllNotFoundException">The library that places the letters is missing or damaged.</exception>
    /// <exception cref="DamagedFileException" />
    internal static void Check()
    {
        using HarfBuzzSharp.Buffer letters = new();
        foreach (var weight in Enum.GetValues<FontWeight>())
        {
            Require(FileOf(weight, italic: false));
            Require(FileOf(weight, italic: true));
        }
        Require(Condensed);

        static void Require(string file)
        {
            if (Open(file) == null) throw new DamagedFileException($"fonts/{file}");
        }
    }

    internal static bool Has(SKTypeface face, int character)
    {
        using var font = new SKFont(face);
        return font.ContainsGlyph(character);
    }

    /// <summary>Null for a file that is missing or damaged, which is reported once.</summary>
    internal static SKTypeface? Open(string file)
    {
        string path = Path.Combine(Folder, file);
        lock (Faces)
        {
            if (Faces.TryGetValue(path, out var face)) return face;
            using var data = SKData.Create(path);
            face = data != null && IsWhole(data.AsSpan()) ? SKTypeface.FromData(data) : null;
            if (face == null) Log.Error($"The font {file} is missing or damaged.");
            return Faces[path] = face;
        }
    }

    /// <summary>Skia also opens a file that is cut off, whose letters are then invisible. So this checks the sum that the format prescribes.</summary>
    static bool IsWhole(ReadOnlySpan<byte> file)
    {
        const uint prescribed = 0xB1B0AFBA;
        uint sum = 0;
        foreach (uint number in MemoryMarshal.Cast<byte, uint>(file)) sum += BinaryPrimitives.ReverseEndianness(number);
        return sum == prescribed;
    }

    static string FileOf(FontWeight weight, bool italic) => $"OpenSans-{weight}{(italic ? "Italic" : "")}.ttf";

    static SKTypeface Read(string file) => Open(file) ?? SKTypeface.Default;

    internal sealed class Mapper : FontMapper
    {
        /// <summary>The family of signs that are taken from the font of the text's language, though Open Sans has them.</summary>
        public const string OfLanguage = "language";

        public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants) =>
            style.FontFamily == OfLanguage && LanguageFonts.Own(style.FontWeight, (int)style.FontWidth) is { } own ? own
            : style.FontWidth == SKFontStyleWidth.Condensed ? Narrow : Find((FontWeight)style.FontWeight, style.FontItalic);
    }
}
