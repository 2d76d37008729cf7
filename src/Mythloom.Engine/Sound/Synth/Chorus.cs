using System.Numerics;

namespace Mythloom.Engine.Synth;

/// <summary>Two copies of the sound whose delay sways, one growing while the other shrinks.</summary>
sealed class Chorus
{
    /// <summary>How far back it listens, in samples.</summary>
    public const int Memory = 1000;

    const int Both = 1400;

    float _delay = Both / 2, _sway = .0027f;
    int _next;

    /// <param name="start">Where the first sound begins.</param>
    public Chorus(int start)
    {
        for (_next = Memory; _next < start; _next++) Sway();
    }

    /// <summary>Adds it to both sides, from where it stopped the last time.</summary>
    public void Add(ReadOnlySpan<float> from, Span<Vector2> to, int end)
    {
        for (; _next < end; _next++)
        {
            Sway();
            to[_next] += new Vector2(Past(from, _next, _delay), Past(from, _next, Both - _delay));
        }
    }

    void Sway()
    {
        if (_delay is < 550 or > 850) _sway = -_sway;
        _delay += _sway;
    }

    static float Past(ReadOnlySpan<float> from, int i, float delay)
    {
        int whole = (int)delay;
        return from[i - whole] + (from[i - whole - 1] - from[i - whole]) * (delay - whole);
    }
}
