using SkiaSharp;

namespace Mythloom.Screens.Theme;

/// <summary>The text styles: a decorative font for titles and a plain one for everything else.</summary>
public static class Type
{
    public static readonly TextStyle Title = Carved(52), Heading = Carved(34), Label = Carved(26);

    public static readonly TextStyle Body = new(22) { Colour = Colour.Text, LinkColour = Keywords.OnDark }, Strong = Body with { Weight = FontWeight.Bold };

    /// <summary>For light backgrounds.</summary>
    public static readonly TextStyle OnPaper = Body with { Colour = Colour.OnPaper, LinkColour = Keywords.OnPaper };

    public static readonly TextStyle Note = new(18) { Colour = Colour.Muted, Weight = FontWeight.Bold };

    /// <summary>The smallest font size in use.</summary>
    public const float Smallest = 17;

    /// <summary>A golden title.</summary>
    public static TextStyle Carved(float size) => new(size)
    {
        Carved = true,
        Tracking = .03f,
        Gradient = [Colour.Glow, Colour.Lamp, new(0xFFF0A94E)],
        OutlineColour = Colour.Ink,
        Drop = size * .06f,
    };

    /// <summary>The title font in a single colour, for buttons and cards.</summary>
    public static TextStyle Carved(float size, SKColor colour, bool drop = true) =>
        Carved(size) with { Gradient = null, Colour = colour, Drop = drop ? size * .06f : 0 };

    /// <summary>The large word on a result screen.</summary>
    public static TextStyle Outcome(bool isWin) =>
        Carved(150) with { Outline = 9, Gradient = isWin ? [Colour.Glow, Colour.Lamp, Colour.Flame] : [Colour.Muted, Colour.Haze] };

    /// <summary>Numbers that stay readable on any picture.</summary>
    public static TextStyle Number(float size, SKColor? colour = null) => new(size)
    {
        Weight = FontWeight.ExtraBold,
        Colour = colour ?? SKColors.White,
        OutlineColour = Colour.Ink,
        Outline = Math.Clamp(size * .1f, 2.4f, 5),
    };
}
