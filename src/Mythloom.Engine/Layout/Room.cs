namespace Mythloom.Engine;

[Flags]
public enum Axes { None = 0, Width = 1, Height = 2, Both = 3 }

/// <summary>The size that a node requests along one axis: minimum, preferred, and its share of the remaining room.</summary>
public readonly record struct Room(float Minimum, float Preferred, float Flexible = 0)
{
    /// <summary>The node requests nothing and keeps the size that it was given.</summary>
    public static readonly Room None = new(-1, -1, -1);

    internal static Room Both(Room one, Room other) =>
        new(Math.Max(one.Minimum, other.Minimum), Math.Max(one.Preferred, other.Preferred), Math.Max(one.Flexible, other.Flexible));

    public static Room operator +(Room room, float more) => new(room.Minimum + more, room.Preferred + more, room.Flexible);

    public static Room operator +(Room one, Room other) =>
        new(one.Minimum + other.Minimum, one.Preferred + other.Preferred, one.Flexible + other.Flexible);
}
