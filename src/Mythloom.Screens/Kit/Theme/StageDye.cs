using SkiaSharp;

namespace Mythloom.Screens.Theme;

/// <summary>Colours of the kinds of stages a player can choose.</summary>
public static class StageDye
{
    public static readonly SKColor Fight = new(0xFFC0392E), Elite = new(0xFF8A2BB0), Danger = new(0xFFB8621E);

    public static readonly SKColor Safe = new(0xFF1F8A6A), Mist = new(0xFF5B6B9C);
}
