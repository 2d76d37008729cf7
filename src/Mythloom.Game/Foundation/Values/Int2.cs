using System.Globalization;
using Newtonsoft.Json;

namespace Mythloom.Game.Foundation;

/// <summary>A pair of whole numbers: a card's number and variant, both ends of a range, two dice, a place in a dungeon.</summary>
[method: JsonConstructor]
public readonly record struct Int2(int x, int y) : IComparable<Int2>, IFormattable
{
    public readonly int x = x;
    public readonly int y = y;

    public static readonly Int2 Zero = new(0, 0);

    public static Int2 operator +(Int2 a, Int2 b) => new(a.x + b.x, a.y + b.y);

    [UnusedByGame]
    public static Int2 operator -(Int2 a, Int2 b) => new(a.x - b.x, a.y - b.y);

    [UnusedByGame]
    public static Int2 operator -(Int2 a) => new(-a.x, -a.y);

    public static Int2 operator *(Int2 a, int n) => new(a.x * n, a.y * n);

    [UnusedByGame]
    public static Int2 operator *(int n, Int2 a) => a * n;

    [UnusedByGame]
    public static Int2 operator *(Int2 a, Int2 b) => new(a.x * b.x, a.y * b.y);

    [UnusedByGame]
    public static Int2 operator /(Int2 a, int n) => new(a.x / n, a.y / n);

    /// <summary>By x, then by y: the order of the card table.</summary>
    public int CompareTo(Int2 other) => x != other.x ? x.CompareTo(other.x) : y.CompareTo(other.y);

    public override int GetHashCode() => x ^ y << 2;

    public override string ToString() => ToString(null);

    public string ToString(string? format, IFormatProvider? formatProvider = null)
    {
        formatProvider ??= CultureInfo.InvariantCulture.NumberFormat;
        return $"({x.ToString(format, formatProvider)}, {y.ToString(format, formatProvider)})";
    }
}
