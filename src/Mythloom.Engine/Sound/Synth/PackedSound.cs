using System.Numerics;
using System.Runtime.InteropServices;

namespace Mythloom.Engine.Synth;

/// <summary>
/// A finished sound: pairs of 16-bit samples, left and right, without loss in two fifths of their memory. Sound is so smooth that a sample lies close to the
/// line through the two before it. Only the distance from that line is stored, in few bits if it is small for its block. Where both sides are alike, the right
/// one is stored as its difference from the left one.
/// </summary>
/// <param name="length">The number of pairs.</param>
sealed class PackedSound(int length) : IDisposable
{
    /// <summary>The number of pairs that are packed together; the last block may be shorter.</summary>
    public const int Block = 128;

    /// <summary>Bytes at the start of a block: its first two pairs, and for the left and the right side the number of low bits of each distance.</summary>
    const int Head = 10;

    /// <summary>Added to the number of low bits on the right if differences are stored.</summary>
    const int Differs = 128;

    /// <summary>The high bits of a distance are stored as so many zeros at most, so that it can be read at once.</summary>
    const int MostZeros = 40;

    /// <summary>A block of noise needs no more than that.</summary>
    const int LargestBlock = Head + 5 * Block;

    readonly SampleBuffer<byte> _bytes = new((length + Block - 1) / Block * LargestBlock + sizeof(ulong));
    readonly SampleBuffer<int> _starts = new((length + Block - 1) / Block);
    int _end, _blocks;

    public int Length => length;

    /// <summary>The number of blocks that were added.</summary>
    public int Blocks => _blocks;

    /// <summary>Adds the next block, in the form in which it is played.</summary>
    public void Add(ReadOnlySpan<Vector2> sounds, float gain)
    {
        Span<short> pairs = stackalloc short[2 * sounds.Length];
        for (int i = 0; i < sounds.Length; i++) (pairs[2 * i], pairs[2 * i + 1]) = (Sample(sounds[i].X * gain), Sample(sounds[i].Y * gain));
        Add(pairs);

        static short Sample(float sound) => (short)(32767 * Mixer.Limit(sound));
    }

    /// <summary>Adds the next block.</summary>
    public void Add(ReadOnlySpan<short> pairs)
    {
        _starts.Span[_blocks++] = _end;
        var to = _bytes.Span[_end..];
        MemoryMarshal.AsBytes(pairs[..Math.Min(4, pairs.Length)]).CopyTo(to);
        Span<short> left = stackalloc short[pairs.Length / 2], right = stackalloc short[left.Length], difference = stackalloc short[left.Length];
        for (int i = 0; i < left.Length; i++)
        {
            (left[i], right[i]) = (pairs[2 * i], pairs[2 * i + 1]);
            difference[i] = (short)(right[i] - left[i]);
        }
        long sum = Sum(right), sumOfDifference = Sum(difference);
        bool differs = sumOfDifference < sum;
        int end = Pack(left, Sum(left), to, Head, out to[Head - 2]);
        end = differs ? Pack(difference, sumOfDifference, to, end, out to[Head - 1]) : Pack(right, sum, to, end, out to[Head - 1]);
        if (differs) to[Head - 1] += Differs;
        _end += end;
        // Numbers are read eight bytes at a time.
        if (_blocks == _starts.Length) _bytes.Shorten(_end + sizeof(ulong));
    }

    /// <summary>Unpacks a block, and the pair that follows it; the last pair is repeated.</summary>
    public void Read(int block, Span<short> pairs)
    {
        var from = _bytes.Span[_starts.Span[block]..];
        int count = Math.Min(Block, length - block * Block);
        MemoryMarshal.Cast<byte, short>(from[..(Head - 2)]).CopyTo(pairs);
        int bit = 8 * Head;
        for (int side = 0; side < 2; side++)
        {
            int low = from[Head - 2 + side] & (Differs - 1);
            bool differs = from[Head - 2 + side] >= Differs;
            ulong mask = (1UL << low) - 1;
            int before = pairs[side], last = pairs[side + 2];
            if (differs) (before, last) = (before - pairs[0], last - pairs[2]);
            for (int i = 2; i < count; i++)
            {
                ulong bits = MemoryMarshal.Read<ulong>(from[(bit >> 3)..]) >> (bit & 7);
                int zeros = BitOperations.TrailingZeroCount(bits);
                uint distance = (uint)zeros << low | (uint)(bits >> (zeros + 1) & mask);
                bit += zeros + 1 + low;
                (before, last) = (last, (short)(2 * last - before + ((int)(distance >> 1) ^ -(int)(distance & 1))));
                pairs[2 * i + side] = (short)(differs ? last + pairs[2 * i] : last);
            }
            bit = (bit + 7) / 8 * 8;
        }
        var next = block + 1 < _blocks ? MemoryMarshal.Cast<byte, short>(_bytes.Span.Slice(_starts.Span[block + 1], 4)) : pairs.Slice(2 * count - 2, 2);
        next.CopyTo(pairs[(2 * count)..]);
    }

    /// <summary>Frees the memory of all blocks before this one.</summary>
    public void Forget(int block) => _bytes.Forget(_starts.Span[block]);

    [UnusedByGame]
    public short[] Unpack()
    {
        var all = new short[2 * (length + 1)];
        for (int block = 0; block < _blocks; block++) Read(block, all.AsSpan(2 * block * Block));
        return all[..(2 * length)];
    }

    public void Dispose()
    {
        _bytes.Dispose();
        _starts.Dispose();
    }

    /// <summary>Writes the distances of one side, and returns where they end.</summary>
    static int Pack(ReadOnlySpan<short> samples, long sum, Span<byte> to, int end, out byte lowBits)
    {
        uint largest = 0;
        for (int i = 2; i < samples.Length; i++) largest = Math.Max(largest, Distance(samples, i));
        // About as many as the mean distance has.
        int low = BitOperations.Log2((uint)(sum * 3 / 4 / Math.Max(1, samples.Length - 2)) | 1);
        while (largest >> low > MostZeros) low++;
        lowBits = (byte)low;
        ulong waiting = 0;
        int count = 0;
        for (int i = 2; i < samples.Length; i++)
        {
            uint distance = Distance(samples, i);
            int zeros = (int)(distance >> low);
            waiting |= (1 | (ulong)(distance & (1u << low) - 1) << 1) << zeros << count;
            for (count += zeros + 1 + low; count >= 8; count -= 8, waiting >>= 8) to[end++] = (byte)waiting;
        }
        if (count > 0) to[end++] = (byte)waiting;
        return end;
    }

    /// <summary>Of all distances.</summary>
    static long Sum(ReadOnlySpan<short> samples)
    {
        long sum = 0;
        for (int i = 2; i < samples.Length; i++) sum += Distance(samples, i);
        return sum;
    }

    /// <summary>Wraps round as the samples do, so that 16 bits suffice. The sign is the last bit, so that small distances are small numbers.</summary>
    static uint Distance(ReadOnlySpan<short> samples, int i)
    {
        int distance = (short)(samples[i] - 2 * samples[i - 1] + samples[i - 2]);
        return (ushort)(distance << 1 ^ distance >> 31);
    }
}
