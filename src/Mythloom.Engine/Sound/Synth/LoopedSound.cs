using System.Numerics;

namespace Mythloom.Engine.Synth;

/// <summary>
/// Collects a piece of music that loops: what rings on after its end is laid over its beginning. Its level is only known at the end, but until then, most of it
/// is already packed.
/// </summary>
sealed class LoopedSound : IDisposable
{
    /// <summary>How long the last notes can ring on.</summary>
    public const int RingingSeconds = 6;

    const int Block = PackedSound.Block;

    /// <summary>Unpacked until the end, because the last notes are added to it. Whole blocks, unless the piece is shorter.</summary>
    readonly SampleBuffer<Vector2> _beginning;

    /// <summary>What follows the beginning. The loudest sound until then uses all 16 bits, which is finer than the finished piece.</summary>
    readonly PackedSound _rest;
    readonly SampleBuffer<float> _scales;
    readonly Vector2[] _block = new Vector2[Block];
    readonly Loudness _loudness = new();
    readonly Opening? _opening;
    readonly int _length;

    /// <summary>Music is 4 dB quieter around 2 kHz, where the cues are.</summary>
    Filter _deep = new(30), _middle = new(2000, 1.3f);
    float _loudest = 1e-6f;
    int _added;

    /// <param name="seconds">The length of one round.</param>
    /// <param name="opening">Receives the beginning of the first round, if the level is known.</param>
    public LoopedSound(double seconds, Opening? opening = null)
    {
        _opening = opening;
        _length = (int)(seconds * Clip.Rate);
        _beginning = new(Math.Min(_length, RingingSeconds * Clip.Rate / Block * Block));
        _rest = new(_length - _beginning.Length);
        _scales = new(_rest.Length / Block + 1);
    }

    public void Add(ReadOnlySpan<Vector2> sounds)
    {
        var beginning = _beginning.Span;
        foreach (var sound in sounds)
        {
            var high = _deep.Pass(sound).High;
            high -= .37f * _middle.Pass(high).Band;
            if (_added < _length) _opening?.Add(high);
            int at = _added++ % _length;
            if (at < beginning.Length) beginning[at] += high;
            else if (_added <= _length)
            {
                int place = (at - beginning.Length) % Block;
                _block[place] = high;
                if (place == Block - 1 || _added == _length) Pack(_block.AsSpan(0, place + 1));
            }
        }
    }

    /// <param name="level">How loud it shall be, in decibels.</param>
    public PackedSound Finish(float level)
    {
        _loudness.Add(_beginning.Span);
        float gain = _opening?.Gain ?? MathF.Pow(10, (level - _loudness.Of(0)) / 20);
        PackedSound finished = new(_length);
        for (int start = 0; start < _beginning.Length; start += Block)
            finished.Add(_beginning.Span.Slice(start, Math.Min(Block, _beginning.Length - start)), gain);
        Span<short> pairs = stackalloc short[2 * (Block + 1)];
        for (int block = 0; block < _rest.Blocks; block++)
        {
            SpareCores.StandBack();
            _rest.Read(block, pairs);
            var sounds = _block.AsSpan(0, Math.Min(Block, _rest.Length - block * Block));
            for (int i = 0; i < sounds.Length; i++) sounds[i] = new Vector2(pairs[2 * i], pairs[2 * i + 1]) * _scales.Span[block];
            finished.Add(sounds, gain);
            if (block % Block == 0) _rest.Forget(block);
        }
        return finished;
    }

    public void Dispose()
    {
        _beginning.Dispose();
        _rest.Dispose();
        _scales.Dispose();
        _opening?.Dispose();
    }

    void Pack(ReadOnlySpan<Vector2> sounds)
    {
        SpareCores.StandBack();
        _loudness.Add(sounds);
        foreach (var sound in sounds) _loudest = MathF.Max(_loudest, MathF.Max(Math.Abs(sound.X), Math.Abs(sound.Y)));
        float scale = _scales.Span[_rest.Blocks] = _loudest / short.MaxValue;
        Span<short> pairs = stackalloc short[2 * sounds.Length];
        for (int i = 0; i < sounds.Length; i++) (pairs[2 * i], pairs[2 * i + 1]) = (Round(sounds[i].X / scale), Round(sounds[i].Y / scale));
        _rest.Add(pairs);

        static short Round(float sample) => (short)MathF.Round(sample);
    }
}
