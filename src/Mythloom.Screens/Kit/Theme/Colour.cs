using SkiaSharp;

namespace Mythloom.Screens.Theme;

/// <summary>Colours by purpose. Anything usable is bright, anything unusable is dark; every control state follows that rule.</summary>
public static class Colour
{
    // Backgrounds, from dark to light.
    public static readonly SKColor Ink = Lamplight.Ink, Night = new(0xFF1E1430), Plum = new(0xFF2C1E45), Dusk = new(0xFF43305F), Haze = new(0xFF6F5A8C);

    // Light behind everything that can be used.
    public static readonly SKColor Glow = Lamplight.Glow, Lamp = Lamplight.Lamp, Flame = Lamplight.Flame, Ember = new(0xFFE0571E);

    /// <summary>Text on a brightly lit surface.</summary>
    public static readonly SKColor OnFlame = new(0xFF571A10);

    public static readonly SKColor BrassLight = new(0xFFFFE9B5), Brass = new(0xFFD8A152), BrassDark = new(0xFF7C4B22);

    public static readonly SKColor Text = new(0xFFFFF4DD), Muted = new(0xFFCDBCDC), OnPaper = new(0xFF2B1833);
    public static readonly SKColor Paper = new(0xFFF8E9C9), PaperShade = new(0xFFE5C896);

    public static readonly SKColor Good = new(0xFF5BD38A), Bad = new(0xFFFF5A4E), Alarm = new(0xFFE23A3A);
    public static readonly SKColor Health = new(0xFFE5443F), Block = new(0xFF7EC8F2), Mana = new(0xFF58C9E8), Gold = new(0xFFFFCB45), Diamond = new(0xFF8FE3FF);

    public static readonly SKColor Fire = new(0xFFF4662E), Water = new(0xFF3F9BE0), Earth = new(0xFFF0A04A), Air = new(0xFF7FD6C2), Venom = new(0xFF8CBF3A);

    /// <summary>Ordinary buttons.</summary>
    public static readonly SKColor Button = new(0xFF5B4088);

    /// <summary>Buttons that create or change something, next to the main button.</summary>
    public static readonly SKColor Deed = new(0xFF177A4F);

    /// <summary>Buttons that delete or give up something permanently.</summary>
    public static readonly SKColor Danger = new(0xFFA8303C);

    // What can be chosen, and what costs too much. The lights behind the cards in hand stand in CardBehaviorData.
    public static readonly SKColor Playable = new(0xFF74FDFF), Unaffordable = new(0xFFFF7E7E);

    /// <summary>The cost of a card or skill that the hero cannot pay.</summary>
    public static readonly SKColor OutOfMana = new(0xFFFF6B5C);
}
