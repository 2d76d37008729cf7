using System.Numerics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>Tweens for the values of labels, sound sources and other special nodes.</summary>
public static class ControlTweens
{
    public static Tween TweenNormalizedPosition(this ScrollArea area, Vector2 to, double seconds) =>
        Tweens.To(area, a => a.NormalizedPosition, (a, place) => a.NormalizedPosition = place, to, seconds);

    public static Tween TweenVolume(this SoundSource source, float to, double seconds) =>
        Tweens.To(source, s => s.Volume, (s, volume) => s.Volume = volume, to, seconds);

    public static Tween TweenSpacing(this LineLayout line, float to, double seconds) =>
        Tweens.To(line, l => l.Spacing, (l, spacing) => l.Spacing = spacing, to, seconds);

    public static Tween TweenFilled(this Picture picture, float to, double seconds) =>
        Tweens.To(picture, p => p.Filled, (p, filled) => p.Filled = filled, to, seconds);

    public static Tween TweenColour(this Picture picture, SKColor to, double seconds) =>
        Tweens.Along(picture, p => p.Colour, (p, colour) => p.Colour = colour, (from, progress) => from.Mix(to, Math.Clamp(progress, 0, 1)), seconds);

    public static Tween TweenColour(this Label label, SKColor to, double seconds) =>
        Tweens.Along(label, l => l.Colour ?? l.Style.Colour, (l, colour) => l.Colour = colour,
            (from, progress) => from.Mix(to, Math.Clamp(progress, 0, 1)), seconds);

    /// <summary>Reveals the text letter by letter.</summary>
    public static Tween TweenLetters(this Label label, double seconds) =>
        Tweens.Along(label, _ => 0, (l, count) => l.VisibleLetters = count, (_, progress) => (int)MathF.Round(progress * label.Length), seconds)
            .Ease(Eases.Linear);
}
