/*
 * Overwrites the buffer with random samples sent through one band filter, which is retuned once
 * per block to follow the glide.
 */
namespace Mythloom.Engine.Synth;

/// <summary>Paper, wind and embers: noise round a pitch that may move; grain breaks it into crackles.</summary>
sealed partial class Voices
{
    void Noise(Span<float> to, Timbre timbre, in Note note)
    {
        // The setting is the mean number of crackles a second, turned into a chance per sample; at
        // 0 the factor stays 1 and the noise is steady.
        float width = timbre["width", .8f], grains = timbre["grain"] / Rate, grain = grains > 0 ? 0 : 1;
        float wither = grains > 0 ? MathF.Exp(-400f / Rate) : 1;
        var band = new Filter();
        for (int start = 0; start < to.Length; start += Block)
        {
            float hertz = note.Hertz * MathF.Pow(note.ToHertz / note.Hertz, (float)start / to.Length);
            float gain = MathF.Sqrt(8000 / (hertz * width + 200));
            band.Tune(hertz, width);
            foreach (ref float sound in to.Slice(start, Math.Min(Block, to.Length - start)))
            {
                if (grains > 0 && (Chance() + 1) / 2 < grains) grain = 1 + .7f * Chance();
                sound = gain * band.Pass(Chance() * grain).Band;
                grain *= wither;
            }
        }
    }
}
