using SkiaSharp;
using Topten.RichTextKit;

namespace Mythloom.Engine;

/// <summary>The fonts of the game, read from the files beside it. Any thread may call it.</summary>
public static class Fonts
{
    static readonly Dictionary<string, SKTypeface> Faces = [];

    static Fonts() => FontFallback.CharacterMatcher = new SystemFonts();

    public static SKTypeface Find(FontWeight weight, bool italic = false) => Read($"OpenSans-{weight}{(italic ? "Italic" : "")}");

    /// <summary>Whether this game and this system together have a letter for each character.</summary>
    public static bool CanWrite(string text) => text.EnumerateRunes().All(static rune =>
        Has(Find(FontWeight.Medium), rune.Value) || SystemFonts.Find(rune.Value, isCarved: false, isBold: false) != null);

    /// <summary>The narrow font that titles are carved from.</summary>
    public static SKTypeface Narrow => Read("OpenSans_Condensed-Bold");

    internal static bool Has(SKTypeface face, int character)
    {
        using var font = new SKFont(face);
        return font.ContainsGlyph(character);
    }

    static SKTypeface Read(string name)
    {
        lock (Faces)
        {
            if (Faces.TryGetValue(name, out var face)) return face;
            face = SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "fonts", name + ".ttf"));
            if (face == null)
            {
                Log.Error($"The font {name} is missing.");
                face = SKTypeface.Default;
            }
            return Faces[name] = face;
        }
    }

    internal sealed class Mapper : FontMapper
    {
        public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants) =>
            style.FontWidth == SKFontStyleWidth.Condensed ? Narrow : Find((FontWeight)style.FontWeight, style.FontItalic);
    }
}
