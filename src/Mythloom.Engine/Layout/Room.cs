namespace Mythloom.Engine;

[Flags]
public enum Axes { None = 0, Width = 1, Height = 2, Both = 3 }

/// <summary>Room that a node asks for along one axis: at least, best, and its share of what is left over.</summary>
public readonly record struct Room(float Minimum, float Preferred, float Flexible = 0)
{
    /// <summary>The node asks for nothing and keeps the size that it was given.</summary>
    public static readonly Room None = new(-1, -1, -1);

    internal static Room Both(Room one, Room other) =>
        new(Math.Max(one.Minimum, other.Minimum), Math.Max(one.Preferred, other.Preferred), Math.Max(one.Flexible, other.Flexible));

    public static Room operator +(Room room, float more) => new(room.Minimum + more, room.Preferred + more, room.Flexible);

    public static Room operator +(Room one, Room other) =>
        new(one.Minimum + other.Minimum, one.Preferred + other.Preferred, one.Flexible + other.Flexible);
}
