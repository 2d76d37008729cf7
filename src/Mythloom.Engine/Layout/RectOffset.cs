namespace Mythloom.Engine;

/// <summary>Distances between a border and what lies inside it.</summary>
public readonly record struct RectOffset(float Left, float Right, float Top, float Bottom)
{
    public RectOffset(float all) : this(all, all, all, all) { }

    public RectOffset(float sides, float ends) : this(sides, sides, ends, ends) { }

    public float Horizontal => Left + Right;

    public float Vertical => Top + Bottom;
}
