using System.Numerics;

namespace Mythloom.Engine.Synth;

/// <summary>The echo and chorus effects, and a measure of perceived loudness.</summary>
static class Effects
{
    /// <summary>Echoes that alternate between the sides, each duller and softer than the last.</summary>
    public static void Echo(ReadOnlySpan<float> from, Span<Vector2> to, float seconds, float again)
    {
        var past = new Vector2[(int)(seconds * Clip.Rate)];
        var dull = new Filter(2600);
        for (int i = 0, at = 0; i < from.Length; i++, at = at + 1 == past.Length ? 0 : at + 1)
        {
            to[i] += past[at];
            past[at] = new(dull.Pass(from[i] + again * past[at].Y).Low, past[at].X * again);
        }
    }

    /// <summary>Chorus: two copies whose delay sways, one growing while the other shrinks.</summary>
    public static void Widen(ReadOnlySpan<float> from, Span<Vector2> to)
    {
        const int Both = 1400;
        float delay = Both / 2, sway = .0027f;
        for (int i = 1000; i < from.Length; i++)
        {
            if (delay is < 550 or > 850) sway = -sway;
            delay += sway;
            to[i] += new Vector2(Past(from, i, delay), Past(from, i, Both - delay));
        }

        static float Past(ReadOnlySpan<float> from, int i, float delay)
        {
            int whole = (int)delay;
            return from[i - whole] + (from[i - whole - 1] - from[i - whole]) * (delay - whole);
        }
    }

    /// <summary>Perceived loudness in decibels: of the loudest stretch of so many fortieths of a second, or of the whole sound (0).</summary>
    public static float Loudness(ReadOnlySpan<Vector2> sound, int hops)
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
