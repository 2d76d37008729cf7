using System.Numerics;

namespace Mythloom.Engine;

/// <summary>Tweens for a node's own values.</summary>
public static class NodeTweens
{
    public static Tween TweenPlace(this Node node, Vector2 to, double seconds) => Tweens.To(node, n => n.Place, (n, place) => n.Place = place, to, seconds);

    public static Tween TweenPlaceX(this Node node, float to, double seconds) =>
        Tweens.To(node, n => n.Place.X, (n, x) => n.Place = n.Place with { X = x }, to, seconds);

    public static Tween TweenPlaceY(this Node node, float to, double seconds) =>
        Tweens.To(node, n => n.Place.Y, (n, y) => n.Place = n.Place with { Y = y }, to, seconds);

    public static Tween TweenLocalPlace(this Node node, Vector2 to, double seconds) =>
        Tweens.To(node, n => n.LocalPlace, (n, place) => n.LocalPlace = place, to, seconds);

    public static Tween TweenScreenPlace(this Node node, Vector2 to, double seconds) =>
        Tweens.To(node, n => n.ScreenPlace, (n, place) => n.ScreenPlace = place, to, seconds);

    [UnusedByGame]
    public static Tween TweenSize(this Node node, Vector2 to, double seconds) => Tweens.To(node, n => n.Size, (n, size) => n.Size = size, to, seconds);

    public static Tween TweenScale(this Node node, float to, double seconds) => node.TweenScale(new Vector2(to), seconds);

    public static Tween TweenScale(this Node node, Vector2 to, double seconds) => Tweens.To(node, n => n.Scale, (n, scale) => n.Scale = scale, to, seconds);

    public static Tween TweenScaleX(this Node node, float to, double seconds) =>
        Tweens.To(node, n => n.Scale.X, (n, x) => n.Scale = n.Scale with { X = x }, to, seconds);

    public static Tween TweenScaleY(this Node node, float to, double seconds) =>
        Tweens.To(node, n => n.Scale.Y, (n, y) => n.Scale = n.Scale with { Y = y }, to, seconds);

    public static Tween TweenAlpha(this Node node, float to, double seconds) => Tweens.To(node, n => n.Alpha, (n, alpha) => n.Alpha = alpha, to, seconds);

    /// <summary>Turns the short way, or through the full angle.</summary>
    public static Tween TweenAngle(this Node node, float to, double seconds, bool fullAngle = false) =>
        Tweens.Along(node, n => n.Angle, (n, angle) => n.Angle = angle,
            (from, progress) => from + (fullAngle ? to - from : MathF.IEEERemainder(to - from, 360)) * progress, seconds);

    /// <summary>Turns about the upright axis, as a page that is turned over.</summary>
    public static Tween TweenYaw(this Node node, float to, double seconds) => Tweens.To(node, n => n.Yaw, (n, yaw) => n.Yaw = yaw, to, seconds);

    /// <summary>Follows a path at even speed; its points are local places.</summary>
    public static Tween TweenPath(this Node node, WayPath path, double seconds) =>
        Tweens.Along(node, n => n.LocalPlace, (n, place) => n.LocalPlace = place, (_, progress) => path.At(progress), seconds);

    /// <summary>Shakes the node around its place, less and less. The directions come from the random source for visual effects.</summary>
    public static Tween Shake(this Node node, Vector2 strength, double seconds, int jolts = 10)
    {
        var directions = new Vector2[jolts + 1];
        for (int i = 1; i < jolts; i++)
        {
            float angle = Chance.Looks.NextSingle() * MathF.Tau;
            directions[i] = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * strength * (1 - i / (float)jolts);
        }
        return node.Wander((place, progress) => place + Between(directions, progress), seconds);
    }

    /// <summary>Changes the scale at once and lets it swing back to rest. With elasticity 0 it never swings past the start.</summary>
    public static Tween PunchScale(this Node node, Vector2 strength, double seconds, int swings = 5, float elasticity = 1) =>
        Tweens.Along(node, n => n.Scale, (n, scale) => n.Scale = scale,
            (scale, progress) => scale + strength * Swing(progress, swings, elasticity), seconds).Ease(Eases.Linear);

    public static Tween PunchAngle(this Node node, float strength, double seconds, int swings = 5, float elasticity = 1) =>
        Tweens.Along(node, n => n.Angle, (n, angle) => n.Angle = angle,
            (angle, progress) => angle + strength * Swing(progress, swings, elasticity), seconds).Ease(Eases.Linear);

    static Tween Wander(this Node node, Func<Vector2, float, Vector2> way, double seconds) =>
        Tweens.Along(node, n => n.Place, (n, place) => n.Place = place, way, seconds).Ease(Eases.Linear);

    static Vector2 Between(Vector2[] points, float progress)
    {
        float at = Math.Clamp(progress, 0, 1) * (points.Length - 1);
        int index = Math.Min((int)at, points.Length - 2);
        return Vector2.Lerp(points[index], points[index + 1], at - index);
    }

    static float Swing(float progress, int swings, float elasticity)
    {
        if (progress >= 1) return 0;
        float swing = MathF.Sin(progress * swings * MathF.PI) * (1 - progress);
        return swing < 0 ? swing * elasticity : swing;
    }
}
