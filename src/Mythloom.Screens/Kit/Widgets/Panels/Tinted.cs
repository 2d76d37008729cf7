using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>Rich text tags with colours of the theme.</summary>
static class Tinted
{
    /// <summary>Starts a remark on a dark background, such as a condition or a warning.</summary>
    public const string Aside = "<#afa99f><i>";

    public static string Text(object words, SKColor colour) => Texts.Compose($"{From(colour)}{words}</color>");

    /// <summary>The colour tag for all following text.</summary>
    public static string From(SKColor colour) => $"<#{(uint)colour & 0xFFFFFF:X6}>";
}
