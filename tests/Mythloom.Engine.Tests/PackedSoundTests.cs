/*
 * Checks that packing pairs of samples loses nothing and that a looped piece gets its level and
 * its ringing. Sounds gives lengths in pairs and a function from sample index to value; the first
 * test adds these to a PackedSound block by block and compares what it unpacks. The second adds a
 * tone to a LoopedSound in uneven sections and measures the finished sound.
 */
using System.Numerics;
using Mythloom.Engine.Synth;
using Mythloom.Tests.Sound;

namespace Mythloom.Tests.Engine;

public class PackedSoundTests
{
    /// <summary>
    /// The function gets the index of a single sample, so i / 2 is the pair: in the largest steps
    /// both samples of a pair jump together from one end of the range to the other.
    /// </summary>
    public static TheoryData<string, int, Func<int, int>> Sounds => new()
    {
        { "silence", 300, static _ => 0 },
        { "a tone that ends within a block", 1000, static i => (int)(9000 * MathF.Sin(i * .05f)) },
        { "the largest steps", 2 * PackedSound.Block, static i => i / 2 % 2 == 0 ? short.MinValue : short.MaxValue },
        { "noise", 999, static i => (int)(i * 2654435761u >> 16) + short.MinValue },
        { "a single pair", 1, static i => 5 - i },
        { "a last block of one pair", PackedSound.Block + 1, static i => i },
        { "nothing", 0, static _ => 0 },
    };

    [Theory]
    [MemberData(nameof(Sounds))]
    public void Every_sample_comes_out_as_it_was(string name, int length, Func<int, int> sample)
    {
        short[] pairs = [.. Enumerable.Range(0, 2 * length).Select(i => (short)sample(i))];
        using PackedSound sound = new(length);
        foreach (short[] block in pairs.Chunk(2 * PackedSound.Block)) sound.Add(block);
        Assert.True(pairs.SequenceEqual(sound.Unpack()), name);
    }

    [Fact]
    public void Music_has_its_level_and_rings_on_over_its_beginning()
    {
        const int Seconds = 12;
        const float Level = -24;
        using LoopedSound piece = new(Seconds);
        // Sections have any length. The tone fits into a round, so that it doubles where it rings on.
        var tone = Enumerable.Range(0, (Seconds + LoopedSound.RingingSeconds) * Clip.Rate)
            .Select(static i => new Vector2(Voices.Sine(i * 200f / Clip.Rate)) * 3);
        foreach (var section in tone.Chunk(70001)) piece.Add(section);
        using var sound = piece.Finish(Level);
        float[] heard = [.. sound.Unpack().Select(static sample => sample / 32768f)];
        Assert.Equal(2 * Seconds * Clip.Rate, heard.Length);
        // The ringing lies over second 3 but not over second 9, so two equal tones add up to twice
        // the peak there.
        Assert.Equal(2, Peak(heard, 3) / Peak(heard, 9), .02);
        Assert.Equal(Level, new Hearing(heard).Loudness, 1.0);

        // Two samples make a pair, so Clip.Rate floats are half a second.
        static float Peak(float[] heard, int second) => heard.AsSpan(2 * second * Clip.Rate, Clip.Rate).ToArray().Max();
    }
}
