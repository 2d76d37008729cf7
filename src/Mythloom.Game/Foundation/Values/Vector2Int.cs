using Newtonsoft.Json;

namespace Mythloom.Game.Foundation;

/// <summary>A pair of whole numbers. As a card's id: its number and its variant. As a range: both ends.</summary>
[method: JsonConstructor]
public readonly record struct Vector2Int(int x, int y) : IComparable<Vector2Int>
{
    public readonly int x = x;
    public readonly int y = y;

    /// <summary>By x, then by y: the order of the card table.</summary>
    public int CompareTo(Vector2Int other) => x != other.x ? x.CompareTo(other.x) : y.CompareTo(other.y);

    public override string ToString() => $"({x}, {y})";
}
