using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>Look and movement of one kind of floating text. Distances and sizes are in canvas units, times are shares of the duration.</summary>
public sealed record FloatingTextData(string textTypeName)
{
    public enum DrawMode
    {
        /// <summary>At a fixed point of the window.</summary>
        ScreenMode = 0,

        /// <summary>At the caller's position.</summary>
        WorldSpace = 1,
    }

    static readonly Curve Even = new(new(0, 0, 1, 1), new(1, 1, 1, 1));

    public float duration { get; init; } = 1;

    public DrawMode onScreen { get; init; } = DrawMode.WorldSpace;

    /// <summary>Position for <see cref="DrawMode.ScreenMode"/>, as fractions of the window.</summary>
    public Vector2 axis { get; init; } = new(.5f);

    /// <summary>Added to the caller's position.</summary>
    public Vector2 offset { get; init; }

    // Range of a random distance that is also added.
    public Vector2 min { get; init; }

    public Vector2 max { get; init; }

    /// <summary>Range of a random factor for the horizontal movement.</summary>
    public Vector2 xNoise { get; init; } = new(.7f, 1);

    /// <summary>Direction and distance of the movement.</summary>
    public Vector2 animationDirection { get; init; }

    public Curve animCurveX { get; init; } = Even;

    public Curve animCurveY { get; init; } = Even;

    public int fontSize { get; init; } = 20;

    /// <summary>Increase of the font size by the end of the animation.</summary>
    public int increaseAmount { get; init; } = 10;

    public Curve fontSizeAnimation { get; init; } = Even;

    public ColourGradient colorGradient { get; init; } = new(SKColors.White);

    /// <summary>Font, outline and optional gradient.</summary>
    public TextStyle material { get; init; } = Theme.Type.Number(20);

    /// <summary>Width at the end of the growth.</summary>
    public float WidthOf(string message)
    {
        using TextLayout words = new(message, material);
        return words.Measure().X * (fontSize + increaseAmount * fontSizeAnimation.At(1)) / material.Size;
    }
}

/// <summary>All kinds of floating texts by name.</summary>
public static class FloatingTextDataCollection
{
    /// <summary>How far a number rises.</summary>
    const float Height = 70;

    /// <summary>Numbers grow out of the body, hold still above the head to be read, and fade.</summary>
    static readonly Curve Jump = CurveText.Read("0:0 .12:1 .2:.7 1:.7"), Rise = CurveText.Read("0:0 .136:.9 .7:.94 1:1.1");

    public static readonly FloatingTextData[] scriptableText =
    [
        Number("PlayerGetHit", Colour.Bad),
        Number("EnemyGetHit", SKColors.White),
        Number("Healing", Colour.Good),
        Word("OverHealing", Colour.Good),
        Word("wet", Colour.Water.Nearer(.4f)) with { offset = Vector2.Zero },
        Word("locked", Colour.Bad) with { min = Vector2.Zero, max = Vector2.Zero, offset = Vector2.Zero },
        Number("PlayerGetHeavyHit", Colour.Bad, size: 1.35f),
        Number("EnemyGetHeavyHit", SKColors.White, size: 1.35f),
        Number("Blocked", Colour.Block, size: .67f),
    ];

    [UnusedByGame]
    public static int listSize => scriptableText.Length;

    [UnusedByGame]
    public static string GetName(int index) => scriptableText[index].textTypeName;

    static FloatingTextData Number(string name, SKColor colour, float size = 1) => new(name)
    {
        duration = 1.1f, fontSize = (int)(70 * size), increaseAmount = (int)(48 * size), fontSizeAnimation = Jump,
        offset = new(0, -Height), animationDirection = new(0, Height), animCurveY = Rise,
        min = new(-12, 0), max = new(12, 0), colorGradient = Fading(colour), material = Theme.Type.Number(104 * size),
    };

    static FloatingTextData Word(string name, SKColor colour) =>
        Number(name, colour) with { fontSize = 40, increaseAmount = 20, material = Theme.Type.Number(56) };

    static ColourGradient Fading(SKColor colour) => new(colour, colour, colour, colour, colour.Fade(0));
}
