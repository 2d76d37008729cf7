using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>Colours on a line from 0 to 1, at even distances.</summary>
public sealed class ColourGradient(params SKColor[] colours)
{
    public SKColor At(float fraction)
    {
        float place = Math.Clamp(fraction, 0, 1) * (colours.Length - 1);
        int from = (int)place;
        return from == colours.Length - 1 ? colours[from] : colours[from].Mix(colours[from + 1], place - from);
    }
}
