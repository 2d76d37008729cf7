using System.Numerics;

namespace Mythloom.Engine;

/// <summary>A curved way through points, followed at even speed.</summary>
public sealed class WayPath
{
    const int StepsPerPiece = 24;

    readonly Vector2[] _points;
    readonly float[] _lengths;

    WayPath(Vector2[] points)
    {
        _points = points;
        _lengths = new float[points.Length];
        for (int i = 1; i < points.Length; i++) _lengths[i] = _lengths[i - 1] + Vector2.Distance(points[i - 1], points[i]);
    }

    public float Length => _lengths[^1];

    /// <summary>Passes through every point.</summary>
    public static WayPath Through(params Vector2[] points)
    {
        Vector2 Point(int i) => points[Math.Clamp(i, 0, points.Length - 1)];
        return Trace(points.Length - 1, (piece, t) => CatmullRom(Point(piece - 1), Point(piece), Point(piece + 1), Point(piece + 2), t));
    }

    /// <summary>Cubic pieces: a start, then two handles and an end for each.</summary>
    public static WayPath Bezier(params Vector2[] points) =>
        Trace((points.Length - 1) / 3, (piece, t) => Cubic(points[piece * 3], points[piece * 3 + 1], points[piece * 3 + 2], points[piece * 3 + 3], t));

    public Vector2 At(float progress)
    {
        float length = Math.Clamp(progress, 0, 1) * Length;
        int next = Array.BinarySearch(_lengths, length);
        if (next < 0) next = ~next;
        if (next == 0) return _points[0];
        if (next == _points.Length) return _points[^1];
        float step = _lengths[next] - _lengths[next - 1];
        return Vector2.Lerp(_points[next - 1], _points[next], step > 0 ? (length - _lengths[next - 1]) / step : 1);
    }

    static WayPath Trace(int pieces, Func<int, float, Vector2> at)
    {
        var points = new Vector2[pieces * StepsPerPiece + 1];
        for (int i = 0; i < points.Length; i++)
        {
            int piece = Math.Min(i / StepsPerPiece, pieces - 1);
            points[i] = at(piece, i / (float)StepsPerPiece - piece);
        }
        return new(points);
    }

    static Vector2 CatmullRom(Vector2 before, Vector2 from, Vector2 to, Vector2 after, float t) =>
        Cubic(from, from + (to - before) / 6, to - (after - from) / 6, to, t);

    static Vector2 Cubic(Vector2 from, Vector2 leaving, Vector2 arriving, Vector2 to, float t)
    {
        float rest = 1 - t;
        return rest * rest * rest * from + 3 * rest * rest * t * leaving + 3 * rest * t * t * arriving + t * t * t * to;
    }
}
