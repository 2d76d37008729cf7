using System.Numerics;

namespace Mythloom.Spare;

/// <summary>Searches among the <see cref="Collider"/>s in the plane, and jumps; all places are places on the screen.</summary>
public static partial class UtilitiesFunction2D
{
    const float LookAhead = .005f;

    /// <inheritdoc cref="UtilitiesFunction3D.TryMoveTo3D"/>
    public static bool TryMoveTo2D(Node trans, Vector2 dir, float dist, float minDist, int obstacle, out Vector2 tempPos)
    {
        bool isFree = UtilitiesFunction3D.TryMove(new(trans.ScreenPlace, 0), new(dir, 0), dist, minDist, obstacle, isFlat: true, out var target);
        tempPos = target.AsVector2();
        return isFree;
    }

    /// <inheritdoc cref="UtilitiesFunction3D.RaycastAndGetHitPoint"/>
    public static Vector2 RaycastAndGetHitPoint(Vector2 pos, Vector2 dir, float dist, float minDist, int obstacle) =>
        UtilitiesFunction3D.EndOfMove(new(pos, 0), new(dir, 0), dist, minDist, obstacle, isFlat: true).AsVector2();

    /// <summary>The component of the nearest collider; null if that collider has no such component.</summary>
    public static T? GetClosestCollider2D<T>(Vector2 pos, float distance, int layer) where T : class =>
        Collider.Closest(new(pos, 0), distance, layer, isFlat: true, static _ => true)?.Parent as T;

    /// <summary>Jumps to a place, while the shadow moves there in a straight line.</summary>
    public static void DoJump2D(Node trans, Vector2 pos, float jumpPower, int numberJump, double duration, Vector2 offset = default, Node? shadow = null,
        Action? updateFunc = null, TimeScaleType timeScaleType = TimeScaleType.SCALED)
    {
        var jump = Move(trans, duration, (from, progress) =>
        {
            float hop = progress * numberJump % 1;
            return Vector2.Lerp(from, pos, progress) + new Vector2(0, jumpPower * 4 * hop * (1 - hop));
        }).Ease(Eases.InOutQuint).OnUpdated(() => updateFunc?.Invoke());
        var slide = shadow?.TweenScreenPlace(pos + offset, duration);
        if (timeScaleType != TimeScaleType.UNSCALED) return;
        jump.OnRealTime();
        slide?.OnRealTime();
    }

    /// <summary>Flies to a place along a random curve, facing the direction of flight.</summary>
    public static void DOJumpAndRotateInRandomPosition(Node trans, Vector2 pos, double duration, Ease ease, Action? callback = null)
    {
        var path = RandomCurve(trans, pos, 5);
        Move(trans, duration, (_, progress) =>
        {
            var ahead = path.At(progress + LookAhead) - path.At(progress);
            if (ahead != Vector2.Zero) trans.Angle = float.RadiansToDegrees(MathF.Atan2(ahead.Y, ahead.X));
            return path.At(progress);
        }).Ease(ease).OnCompleted(() => callback?.Invoke());
    }

    /// <summary>A wider curve in a fixed time, without turning.</summary>
    public static void DOJumpAndRotateInRandomPosition(Node trans, Vector2 pos)
    {
        var path = RandomCurve(trans, pos, 8);
        Move(trans, .7, (_, progress) => path.At(progress));
    }

    static Tween Move(Node node, double seconds, Func<Vector2, float, Vector2> way) =>
        Tweens.Along(node, static n => n.ScreenPlace, static (n, place) => n.ScreenPlace = place, way, seconds);

    /// <summary>The curve's first handle points away from the goal.</summary>
    static WayPath RandomCurve(Node from, Vector2 goal, float reach)
    {
        var toward = UtilitiesFunction3D.Normalised(new(goal, 0));
        float Against(float value) => -value / 2 * Chance.Looks.NextSingle();
        Vector3 away = Chance.Looks.NextSingle() <= .5f ? new(Against(toward.X), -toward.Y, 0) : new(-goal.X, Against(toward.Y), 0);
        return WayPath.Bezier(from.ScreenPlace, reach * UtilitiesFunction3D.Normalised(away).AsVector2(), goal, goal);
    }
}
