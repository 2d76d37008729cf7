using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>Colours of the theme for a part of a text.</summary>
static class Tinted
{
    /// <summary>Begins an aside on dark paper: a condition, or a warning.</summary>
    public const string Aside = "<#afa99f><i>";

    public static string Text(object words, SKColor colour) => Texts.Compose($"{From(colour)}{words}</color>");

    /// <summary>For all that follows.</summary>
    public static string From(SKColor colour) => $"<#{(uint)colour & 0xFFFFFF:X6}>";
}
