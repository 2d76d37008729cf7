/*
 * Adds up players that read the same two tables, one bright and one dull, and then lays filtered
 * noise over the sum. Pitch and loudness are set once per block, while the phase runs on from
 * block to block, so the wave doesn't jump.
 */
namespace Mythloom.Engine.Synth;

/// <summary>Voices, winds and bowed strings: a few slightly different players on one wave.</summary>
sealed partial class Voices
{
    void Tone(Span<float> to, Timbre timbre, in Note note)
    {
        // The players add to the buffer, which may still hold the note before.
        to.Clear();
        int players = Math.Max(1, (int)timbre["voices"]);
        for (int player = 0; player < players; player++)
        {
            // Spreads the players evenly in cents: 10 with three players gives -10, 0 and 10. A
            // single one would divide by zero.
            float apart = players == 1 ? 0 : timbre["detune"] * (2f * player / (players - 1) - 1);
            AddPlayer(to, timbre, note, apart, 1 / MathF.Sqrt(players));
        }
        if (timbre["breath"] > 0) AddBreath(to, timbre["breath"], note.Hertz);
    }

    void AddPlayer(Span<float> to, Timbre timbre, in Note note, float apart, float share)
    {
        float[] clear = Wave(timbre, note.Hertz, 0), dull = Wave(timbre, note.Hertz, 1.1f);
        float phase = (Chance() + 1) * WaveSize / 2, sway = Chance(), speed = 5.2f + .5f * Chance();
        float glide = MathF.Log2(note.ToHertz / note.Hertz), swell = 1 / (timbre["attack"] + .01f);
        float scoop = timbre["scoop"] * 100, vibrato = timbre["vibrato"];
        for (int start = 0; start < to.Length; start += Block)
        {
            float time = (float)start / Rate, part = (float)start / to.Length;
            // The pitch starts the scoop's half-tones too low and has nearly arrived after .1 s;
            // the vibrato is full after .45 s.
            float cents = apart - scoop * MathF.Exp(-time * 30) + vibrato * Math.Min(1, time * time * 5) * Sine(speed * time + sway);
            float step = note.Hertz * MathF.Pow(2, cents / 1200 + glide * part) * WaveSize / Rate;
            // Brightness rises with the attack, up to the note's strength, by blending from the
            // dull table to the bright one.
            float open = Math.Min(1, time * swell) * note.Strength;
            float loud = (.75f + .25f * Sine(part / 2)) * share;
            foreach (ref float sound in to.Slice(start, Math.Min(Block, to.Length - start)))
            {
                int at = (int)phase;
                float between = phase - at;
                float soft = dull[at] + (dull[at + 1] - dull[at]) * between;
                float bright = clear[at] + (clear[at + 1] - clear[at]) * between;
                sound += (soft + (bright - soft) * open) * loud;
                phase += step;
                // One subtraction is enough while a step is shorter than the table.
                if (phase >= WaveSize) phase -= WaveSize;
            }
        }
    }

    void AddBreath(Span<float> to, float breath, float hertz)
    {
        var mouth = new Filter(hertz * 2, 1.2f);
        // The breath starts at about four times its lasting level; the surplus falls to a third in
        // some 40 ms.
        float puff = breath * 3, fall = MathF.Exp(-25f / Rate);
        foreach (ref float sound in to) sound += (breath + (puff *= fall)) * mouth.Pass(Chance()).Band;
    }
}
