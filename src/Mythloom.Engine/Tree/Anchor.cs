using System.Numerics;

namespace Mythloom.Engine;

/// <summary>A point of the parent to which a node is attached, as a fraction of its size, y up.</summary>
public readonly record struct Anchor(float X, float Y)
{
    public static readonly Anchor BottomLeft = new(0, 0), Bottom = new(.5f, 0), BottomRight = new(1, 0);
    public static readonly Anchor Left = new(0, .5f), Centre = new(.5f, .5f), Right = new(1, .5f);
    public static readonly Anchor TopLeft = new(0, 1), Top = new(.5f, 1), TopRight = new(1, 1);

    public static implicit operator Vector2(Anchor anchor) => new(anchor.X, anchor.Y);

    [UnusedByGame]
    public static implicit operator Anchor(TextAnchor anchor) => new((int)anchor % 3 * .5f, 1 - (int)anchor / 3 * .5f);
}
