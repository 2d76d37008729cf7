using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>Gradients for the shine of metals, from one end of an edge to the other.</summary>
public static class Metals
{
    public static readonly SKColor[] Iron = [new(0xFFC9C6D6), new(0xFF7F7B92), new(0xFF4A4660), new(0xFF8D89A0)];
    public static readonly SKColor[] Copper = [new(0xFFFFC9A0), new(0xFFD0743F), new(0xFF7C3524), new(0xFFC9693A)];
    public static readonly SKColor[] Silver = [new(0xFFFFFFFF), new(0xFFB9CCE2), new(0xFF5F7396), new(0xFFC4D6EA)];
    public static readonly SKColor[] Gold = [new(0xFFFFF3C4), new(0xFFF5B73C), new(0xFF9A5A1C), new(0xFFF0B040)];
    public static readonly SKColor[] Opal = [new(0xFFFFF0F8), new(0xFFFF9EC4), new(0xFF8FB4FF), new(0xFF9DF0D0), new(0xFFFFE08A), new(0xFFFF9EC4)];

    /// <summary>From the commonest to the rarest.</summary>
    public static readonly SKColor[][] All = [Iron, Copper, Silver, Gold, Opal];
}
