using System.Numerics;

namespace Mythloom.Spare;

/// <summary>Moves around obstacles, view cones and searches among the <see cref="Collider"/>s in space; angles are in radians.</summary>
public static class UtilitiesFunction3D
{
    const float Negligible = .00001f;
    const int NavMeshAttempts = 30;

    /// <summary>False when an obstacle is nearer than <paramref name="minDist"/>; the target is then the unobstructed one.</summary>
    public static bool TryMoveTo3D(Collider trans, Vector3 dir, float dist, float minDist, int obstacle, out Vector3 tempPos) =>
        TryMove(trans.Position, dir, dist, minDist, obstacle, isFlat: false, out tempPos);

    /// <summary>Where a move ends; an obstacle nearer than <paramref name="minDist"/> is ignored.</summary>
    public static Vector3 RaycastAndGetHitPoint(Vector3 pos, Vector3 dir, float dist, float minDist, int obstacle) =>
        EndOfMove(pos, dir, dist, minDist, obstacle, isFlat: false);

    /// <summary>Without a condition, only the nearest collider is considered, even if it has no such component.</summary>
    public static T? GetClosestCollider3D<T>(Vector3 pos, float distance, int layer, Func<T, bool>? condition = null) where T : class =>
        Collider.Closest(pos, distance, layer, isFlat: false, one => condition is null || one.Parent is T component && condition(component))?.Parent as T;

    public static bool IsInDot(Collider trans, Vector3 direction, float dotTarget) => Vector3.Dot(trans.Forward, Normalised(direction)) >= dotTarget;

    public static bool IsInDot(Collider trans, Collider target, float dotTarget) => IsInDot(trans, target.Position - trans.Position, dotTarget);

    public static bool IsInAngle(Collider trans, Vector3 direction, float angle) => IsInDot(trans, direction, MathF.Cos(angle));

    public static bool IsInAngle(Collider trans, Collider target, float angle) => IsInDot(trans, target, MathF.Cos(angle));

    public static List<Collider> GetTargetByDot(Collider trans, float range, int targetLayer, float dotTarget) =>
        [.. Collider.Overlap(trans.Position, range, targetLayer, isFlat: false).Select(found => found.Collider).Where(one => IsInDot(trans, one, dotTarget))];

    public static List<Collider> GetTargetByAngle(Collider trans, float range, int targetLayer, float angle) =>
        GetTargetByDot(trans, range, targetLayer, MathF.Cos(angle));

    /// <summary>A random walkable point near a position; the position itself when none is found.</summary>
    /// <param name="nearestWalkable">The walkable point nearest to a point and within a distance of it, if there is one.</param>
    public static Vector3 GetRandomPosInNavMesh(Vector3 position, float radius, Func<Vector3, float, Vector3?> nearestWalkable)
    {
        for (int i = 0; i < NavMeshAttempts; i++)
            if (nearestWalkable(position + InsideUnitSphere() * radius, radius) is { } point) return point;
        return position;
    }

    internal static Vector3 Normalised(Vector3 vector) => vector.Length() <= Negligible ? Vector3.Zero : Vector3.Normalize(vector);

    internal static bool TryMove(Vector3 from, Vector3 dir, float dist, float minDist, int obstacle, bool isFlat, out Vector3 target)
    {
        target = from + dir * dist;
        float? hit = Collider.Raycast(from, Normalised(dir), dist, obstacle, isFlat);
        if (hit < minDist) return false;
        target = StopShort(hit is { } distance ? from + Normalised(dir) * distance : target, dir);
        return true;
    }

    internal static Vector3 EndOfMove(Vector3 from, Vector3 dir, float dist, float minDist, int obstacle, bool isFlat) =>
        TryMove(from, dir, dist, minDist, obstacle, isFlat, out var target) ? target : StopShort(target, dir);

    static Vector3 StopShort(Vector3 target, Vector3 dir) => target - dir * GameConfigData.Current.distanceFromObstacle;

    static Vector3 InsideUnitSphere()
    {
        Vector3 point;
        do point = new(Chance.Range(-1f, 1f), Chance.Range(-1f, 1f), Chance.Range(-1f, 1f));
        while (point.LengthSquared() > 1);
        return point;
    }
}
