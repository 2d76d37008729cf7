using System.Numerics;

namespace Mythloom.Spare;

/// <summary>Interpolation of rotations, component by component.</summary>
public static class QuaternionExtension
{
    public static Quaternion Add(this Quaternion p, Quaternion q) => p + q;

    public static Quaternion ScalarMultiply(this Quaternion input, float scalar) => input * scalar;

    /// <summary>The result is not normalised.</summary>
    public static Quaternion Lerp(Quaternion p, Quaternion q, float t, bool shortWay) => Nearer(p, q, shortWay) * (1 - t) + q * t;

    public static Quaternion Slerp(Quaternion p, Quaternion q, float t, bool shortWay)
    {
        p = Nearer(p, q, shortWay);
        float angle = MathF.Acos(Math.Clamp(Quaternion.Dot(p, q), -1, 1));
        float sin = MathF.Sin(angle);
        return sin == 0 ? p : (p * MathF.Sin((1 - t) * angle) + q * MathF.Sin(t * angle)) * (1 / sin);
    }

    static Quaternion Nearer(Quaternion p, Quaternion q, bool shortWay) => shortWay && Quaternion.Dot(p, q) < 0 ? -p : p;
}
