using System.Numerics;

namespace Mythloom.Engine.Synth;

/// <summary>A measure of perceived loudness.</summary>
static class Loudness
{
    /// <summary>In decibels: of the loudest stretch of so many fortieths of a second, or of the whole sound (0).</summary>
    public static float Of(ReadOnlySpan<Vector2> sound, int hops)
    {
        const int Hop = Clip.Rate / 40;
        var power = new float[sound.Length / Hop + 1 + hops];
        Filter bass = new(50, 1.6f), treble = new(1500);
        for (int i = 0; i < sound.Length; i++)
        {
            var heard = bass.Pass(sound[i]).High;
            heard += .58f * treble.Pass(heard).High;
            power[i / Hop] += heard.LengthSquared() / Hop;
        }
        float silence = power.Average() / 10;
        float loud = hops == 0
            ? power.Where(hop => hop > silence).Average()
            : Enumerable.Range(0, power.Length - hops).Max(i => power[i..(i + hops)].Average());
        return 10 * MathF.Log10(loud);
    }
}
