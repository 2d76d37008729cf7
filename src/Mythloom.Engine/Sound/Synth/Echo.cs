using System.Numerics;

namespace Mythloom.Engine.Synth;

/// <summary>Echoes that alternate between the sides, each duller and softer than the last.</summary>
/// <param name="start">Where the first sound begins.</param>
/// <param name="seconds">The delay of each.</param>
/// <param name="again">How much of each is left in the next.</param>
sealed class Echo(int start, float seconds, float again)
{
    readonly Vector2[] _past = new Vector2[(int)(seconds * Clip.Rate)];
    Filter _dull = new(2600);
    int _next = start, _at;

    /// <summary>Adds them to both sides, from where it stopped the last time.</summary>
    public void Add(ReadOnlySpan<float> from, Span<Vector2> to, int end)
    {
        var dull = _dull;
        for (; _next < end; _next++)
        {
            to[_next] += _past[_at];
            _past[_at] = new(dull.Pass(from[_next] + again * _past[_at].Y).Low, _past[_at].X * again);
            if (++_at == _past.Length) _at = 0;
        }
        _dull = dull;
    }
}
