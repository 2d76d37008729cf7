namespace Mythloom.Engine.Synth;

/// <summary>The sources: what makes a sound before envelope, filters and room. The same seed gives the same sound.</summary>
sealed partial class Voices(uint seed)
{
    public static readonly string[] Sources = ["tone", "string", "strike", "noise"];

    const int WaveSize = 1024;
    const int Rate = Clip.Rate;

    /// <summary>Slow changes (vibrato, glides) are computed once for so many samples.</summary>
    const int Block = 64;

    /// <summary>One period of the sine, with its first value repeated at the end.</summary>
    static readonly float[] SineTable = [.. Enumerable.Range(0, WaveSize + 1).Select(i => MathF.Sin(i * MathF.Tau / WaveSize))];

    readonly Dictionary<(Timbre Timbre, float Hertz, float Dullness), float[]> _waves = [];
    uint _random = (seed + 1) * 2654435761u | 1;

    /// <summary>From -1 to 1.</summary>
    public float Chance()
    {
        _random ^= _random << 13;
        _random ^= _random >> 17;
        _random ^= _random << 5;
        return (int)_random * (1f / int.MaxValue);
    }

    /// <summary>The sine of an angle in turns, which may be any number.</summary>
    public static float Sine(float turns)
    {
        float place = (turns - MathF.Floor(turns)) * WaveSize;
        int i = (int)place & (WaveSize - 1);
        return SineTable[i] + (SineTable[i + 1] - SineTable[i]) * (place - i);
    }

    public void Fill(Span<float> to, Timbre timbre, in Note note)
    {
        switch (timbre.Source)
        {
            case "tone": Tone(to, timbre, note); break;
            case "string": String(to, timbre, note); break;
            case "strike": Strike(to, timbre, note); break;
            default: Noise(to, timbre, note); break;
        }
    }

    /// <summary>One period of a wave from its partials, kept for the next note of that pitch.</summary>
    float[] Wave(Timbre timbre, float hertz, float dullness)
    {
        if (_waves.TryGetValue((timbre, hertz, dullness), out var wave)) return wave;
        wave = new float[WaveSize + 1];
        float[] partials = timbre.List("partials"), vowel = timbre.List("vowel");
        float pick = timbre["pick"], power = 0;
        int highest = Math.Clamp((int)(9000 / hertz), 1, partials.Length > 0 ? partials.Length : 40);
        for (int n = 1; n <= highest; n++)
        {
            float size = partials.Length > 0 ? partials[n - 1] : MathF.Pow(n, -timbre["tilt", 1]);
            size *= MathF.Pow(n, -dullness);
            if (pick > 0) size *= MathF.Abs(MathF.Sin(MathF.PI * n * pick));
            if (vowel.Length > 0) size *= Mouth(vowel, n * hertz);
            power += size * size;
            // Each partial has another phase, or all of them would peak together.
            for (int i = 0, at = n * n * 331; i <= WaveSize; i++, at += n) wave[i] += size * SineTable[at & (WaveSize - 1)];
        }
        for (int i = 0; i <= WaveSize; i++) wave[i] /= MathF.Sqrt(power);
        return _waves[(timbre, hertz, dullness)] = wave;
    }

    /// <summary>How strongly a mouth passes a frequency: it has a peak at each formant of the vowel.</summary>
    static float Mouth(float[] vowel, float hertz) =>
        .02f + vowel.Select((at, i) => 1 / (1 + MathF.Pow((hertz - at) / (70 + .06f * at), 2)) / (1 + i)).Sum();

    static float Turn(float at, float step) => at + step < 1 ? at + step : at + step - 1;
}
