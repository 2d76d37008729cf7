namespace Mythloom.Tests.Sound;

/// <summary>
/// How loud a sound is to an ear, measured as broadcasting does (ITU-R BS.1770): in LUFS, with deep sounds counting less and high ones more, and without the
/// pauses.
/// </summary>
public sealed class Hearing
{
    const int Rate = SoundRecorder.Rate, Hop = Rate / 10, HopsInBlock = 4;
    const double Unheard = -70;

    /// <summary>Mean power of each tenth of a second.</summary>
    readonly double[] _power;

    /// <param name="pairs">Left and right samples in turn, from -1 to 1.</param>
    public Hearing(IReadOnlyList<float> pairs)
    {
        // A short sound is heard as part of the silence after it.
        _power = new double[pairs.Count / 2 / Hop + HopsInBlock + 1];
        Peak = TruePeak(pairs);
        for (int side = 0; side < 2; side++)
        {
            // The form of the head, then the ear's deafness for deep sounds.
            Biquad head = new(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, .73248077421585);
            Biquad depth = new(1, -2, 1, -1.99004745483398, .99007225036621);
            for (int i = side; i < pairs.Count; i += 2)
            {
                double sound = depth.Pass(head.Pass(pairs[i]));
                _power[i / 2 / Hop] += sound * sound / Hop;
            }
        }
    }

    /// <summary>The highest peak in decibels, also between two samples.</summary>
    public double Peak { get; }

    /// <summary>The loudness of the whole.</summary>
    public double Loudness
    {
        get
        {
            var blocks = Blocks.Where(static power => Decibels(power) > Unheard).ToList();
            if (blocks.Count == 0) return Unheard;
            double gate = blocks.Average() / 10;
            return Decibels(blocks.Where(power => power > gate).Average());
        }
    }

    /// <summary>The loudness of the loudest 0.4 seconds.</summary>
    public double Loudest => LoudestOf(HopsInBlock);

    /// <summary>The loudness of the loudest tenth of a second, which tells whether a short sound is heard among others.</summary>
    public double Stroke => LoudestOf(1);

    /// <summary>The longest time in seconds that stays below the loudness, and when it ends.</summary>
    public (double Seconds, double End) LongestBelow(double loudness)
    {
        int longest = 0, end = 0, now = 0;
        for (int i = 0; i < _power.Length - HopsInBlock; i++)
        {
            now = Decibels(_power[i]) < loudness ? now + 1 : 0;
            if (now > longest) (longest, end) = (now, i + 1);
        }
        return (longest / 10.0, end / 10.0);
    }

    /// <summary>The loudness from one second to another.</summary>
    public double Between(double from, double to)
    {
        var part = _power[Math.Clamp((int)(from * 10), 0, _power.Length - 1)..Math.Clamp((int)Math.Ceiling(to * 10), 1, _power.Length)];
        return part.Length == 0 ? Unheard : Decibels(part.Average());
    }

    IEnumerable<double> Blocks => Enumerable.Range(0, _power.Length - HopsInBlock + 1).Select(i => _power.AsSpan(i, HopsInBlock).ToArray().Average());

    double LoudestOf(int hops) => Decibels(Enumerable.Range(0, _power.Length - hops + 1).Max(i => _power.AsSpan(i, hops).ToArray().Average()));

    static double Decibels(double power) => Math.Max(Unheard, 10 * Math.Log10(power + 1e-12) - .691);

    static double TruePeak(IReadOnlyList<float> pairs)
    {
        const int Reach = 12;
        float[] sounds = [.. pairs];
        float peak = sounds.Length == 0 ? 0 : sounds.Max(MathF.Abs), highest = peak;
        // Between quiet samples there is no higher peak.
        for (int i = 2 * Reach; i < sounds.Length - 2 * Reach; i++)
        {
            if (MathF.Abs(sounds[i]) < .8f * peak) continue;
            for (double part = -.75; part < 1; part += .25)
            {
                double sound = 0;
                for (int tap = 1 - Reach; tap < Reach; tap++)
                {
                    double x = Math.PI * (tap - part);
                    double window = .5 + .5 * Math.Cos(x / Reach);
                    sound += sounds[i + 2 * tap] * window * (x == 0 ? 1 : Math.Sin(x) / x);
                }
                highest = Math.Max(highest, (float)Math.Abs(sound));
            }
        }
        return 20 * Math.Log10(highest + 1e-6);
    }

    /// <summary>A filter of the second order.</summary>
    struct Biquad(double b0, double b1, double b2, double a1, double a2)
    {
        double _first, _second;

        public double Pass(double sound)
        {
            double result = b0 * sound + _first;
            _first = b1 * sound - a1 * result + _second;
            _second = b2 * sound - a2 * result;
            return result;
        }
    }
}
