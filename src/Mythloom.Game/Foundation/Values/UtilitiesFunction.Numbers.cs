using System.Numerics;

namespace Mythloom.Game.Foundation;

public static partial class UtilitiesFunction
{
    /// <summary>Covers the rounding errors of single precision, which can turn a count of 5 into 4.9999995.</summary>
    const float Tolerance = .001f;

    /// <summary>Both ends are in range, here and below.</summary>
    public static bool IsInRange(int value, int min, int max) => min <= value && value <= max;

    [UnusedByGame]
    public static bool IsInRange(int value, Int2 range) => IsInRange(value, range.x, range.y);

    public static bool IsInRange(float value, Int2 range) => range.x <= value + Tolerance && value - Tolerance <= range.y;

    [UnusedByGame]
    public static bool IsInRange(float value, Vector2 range) => range.X <= value && value <= range.Y;

    /// <summary>The row comes first.</summary>
    [UnusedByGame]
    public static bool IsOutOfBound(int y, int x, int width, int height) => x < 0 || y < 0 || x > width - 1 || y > height - 1;

    /// <summary>Rounded down, unless only a rounding error is missing.</summary>
    public static int IntValue(float value) => (int)MathF.Floor(value + Tolerance);

    /// <summary>Rounded down, but never to 0 while something is left: half a health point is shown as 1.</summary>
    public static float CapFloor(float value) => value <= 0 ? 0 : value <= 1 ? 1 : MathF.Floor(value);

    /// <summary>In single precision, on which the exact prices depend.</summary>
    public static float CubeRoot(float value) => value < 0 ? -MathF.Pow(-value, 0.33333334f) : MathF.Pow(value, 0.33333334f);

    [UnusedByGame]
    public static Vector3 GetVectorFromAngle(int angle)
    {
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(angle));
        return new(cos, sin, 0);
    }

    /// <summary>Degrees from 0 up to, not including, 360.</summary>
    [UnusedByGame]
    public static float GetAngleFromVectorFloat(Vector3 dir)
    {
        if (dir.Length() <= 0.00001f) return 0;
        float angle = float.RadiansToDegrees(MathF.Atan2(dir.Y, dir.X));
        return angle < 0 ? angle + 360 : angle;
    }

    [UnusedByGame]
    public static int ShiftToLayerMask(int value) => 1 << value;

    /// <summary>The number of the highest layer in the mask.</summary>
    [UnusedByGame]
    public static int ReverseBitShift(int value) => value > 0 ? BitOperations.Log2((uint)value) : 0;

    [UnusedByGame]
    public static Vector3 MultiplyVectors(Vector3 v, Vector3 w) => v * w;
}
