using System.Numerics;

namespace Mythloom.Spare;

/// <summary>A sphere around a node's place on the screen, which scene queries find while it is active; its component is its parent.</summary>
public sealed class Collider(float radius, int layer) : Node
{
    static readonly List<Collider> All = [];

    public float Radius { get; } = radius;

    /// <summary>Its layer, as a single bit of a layer mask.</summary>
    public int Layer { get; } = layer;

    /// <summary>The third coordinate, which queries in the plane ignore.</summary>
    public float Depth { get; set; }

    public Vector3 Forward { get; set; } = Vector3.UnitZ;

    public Vector3 Position => new(ScreenPlace, Depth);

    /// <summary>The colliders that touch a sphere, in the order in which they became active.</summary>
    internal static IEnumerable<(Collider Collider, float Distance)> Overlap(Vector3 centre, float radius, int layers, bool isFlat) =>
        OnLayers(layers).Select(one => (Collider: one, Distance: Vector3.Distance(centre, one.At(isFlat))))
            .Where(found => found.Distance <= radius + found.Collider.Radius);

    /// <summary>The nearest collider that satisfies the condition; the later one if two are equally near.</summary>
    internal static Collider? Closest(Vector3 centre, float radius, int layers, bool isFlat, Func<Collider, bool> counts) =>
        Overlap(centre, radius, layers, isFlat).Where(found => counts(found.Collider)).Reverse().OrderBy(found => found.Distance).FirstOrDefault().Collider;

    /// <summary>The distance to the first surface that a ray enters; a collider around its start is not hit.</summary>
    internal static float? Raycast(Vector3 from, Vector3 direction, float length, int layers, bool isFlat) => OnLayers(layers).Min(one =>
    {
        var toCentre = one.At(isFlat) - from;
        float along = Vector3.Dot(toCentre, direction);
        float entry = along - MathF.Sqrt(one.Radius * one.Radius - toCentre.LengthSquared() + along * along);
        // Without a hit the value is NaN, for which both comparisons are false.
        return entry >= 0 && entry <= length ? entry : (float?)null;
    });

    protected override void OnEnabled() => All.Add(this);

    protected override void OnDisabled() => All.Remove(this);

    static IEnumerable<Collider> OnLayers(int layers) => All.Where(one => (one.Layer & layers) != 0);

    Vector3 At(bool isFlat) => isFlat ? new(ScreenPlace, 0) : Position;
}
