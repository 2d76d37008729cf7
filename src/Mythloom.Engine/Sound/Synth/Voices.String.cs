namespace Mythloom.Engine.Synth;

/// <summary>A plucked string: one period circulates in a loop that dulls it a little each time.</summary>
sealed partial class Voices
{
    void String(Span<float> to, Timbre timbre, in Note note)
    {
        float damp = timbre["damp", .3f], period = Rate / note.Hertz - damp;
        float[] loop = Pluck(timbre, note, (int)(period - .2f));
        // The loop holds whole samples; an all-pass adds the rest of the period, or high strings would be out of tune.
        float rest = period - loop.Length, tune = (1 - rest) / (1 + rest);
        float keep = MathF.Pow(.001f, 1 / (note.Hertz * timbre["ring", 2]));
        float last = 0, entered = 0, left = 0;
        for (int i = 0, at = 0; i < to.Length; i++, at = at + 1 == loop.Length ? 0 : at + 1)
        {
            float sound = to[i] = loop[at], dulled = sound + damp * (last - sound);
            left = tune * (dulled - left) + entered;
            last = sound;
            entered = dulled;
            loop[at] = left * keep;
        }
    }

    float[] Pluck(Timbre timbre, in Note note, int length)
    {
        float[] clear = Wave(timbre, note.Hertz, 0), dull = Wave(timbre, note.Hertz, 1.1f);
        var loop = new float[length];
        for (int i = 0; i < length; i++)
        {
            int at = i * WaveSize / length;
            loop[i] = dull[at] + (clear[at] - dull[at]) * note.Strength + .12f * Chance();
        }
        return loop;
    }
}
