using System.Numerics;

namespace Mythloom.Engine.Synth;

/// <summary>Measures how loud a sound is perceived.</summary>
sealed class Loudness
{
    const int Hop = Clip.Rate / 40;

    /// <summary>Of each fortieth of a second.</summary>
    readonly List<float> _power = [];
    Filter _bass = new(50, 1.6f), _treble = new(1500);
    int _heard;

    public void Add(ReadOnlySpan<Vector2> sounds)
    {
        foreach (var sound in sounds)
        {
            var heard = _bass.Pass(sound).High;
            heard += .58f * _treble.Pass(heard).High;
            if (_heard++ % Hop == 0) _power.Add(0);
            _power[^1] += heard.LengthSquared() / Hop;
        }
    }

    /// <summary>In decibels: of the loudest stretch of so many fortieths of a second, or of the whole sound (0).</summary>
    public float Of(int hops)
    {
        float[] power = [.. _power, .. new float[_heard / Hop + 1 + hops - _power.Count]];
        float silence = power.Average() / 10;
        float loud = hops == 0
            ? power.Where(hop => hop > silence).Average()
            : Enumerable.Range(0, power.Length - hops).Max(i => power[i..(i + hops)].Average());
        return 10 * MathF.Log10(loud);
    }
}
