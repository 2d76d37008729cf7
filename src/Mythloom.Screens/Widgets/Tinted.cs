using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>Colours of the theme for a part of a text.</summary>
static class Tinted
{
    public static string Text(object words, SKColor colour) => $"<#{(uint)colour & 0xFFFFFF:X6}>{words}</color>";
}
