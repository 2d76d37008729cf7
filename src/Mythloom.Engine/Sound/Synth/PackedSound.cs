using System.Numerics;
using System.Runtime.InteropServices;

namespace Mythloom.Engine.Synth;

/// <summary>
/// A finished sound: pairs of 16-bit samples, left and right, without loss in less than half of their memory. Sound is so smooth that a sample lies close to the
/// line through the two before it. Only the distance from that line is stored, with as many bits as the largest one in its block needs.
/// </summary>
/// <param name="length">The number of pairs.</param>
sealed class PackedSound(int length) : IDisposable
{
    /// <summary>The number of pairs that are packed together; the last block may be shorter.</summary>
    public const int Block = 128;

    /// <summary>Bytes at the start of a block: its first two pairs, and the bits for each distance on the left and on the right.</summary>
    const int Head = 10;

    /// <summary>A block of noise needs no more than that.</summary>
    const int LargestBlock = Head + 4 * Block;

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
        int end = Head;
        for (int side = 0; side < 2; side++) end = Pack(pairs[side..], to, end, out to[Head - 2 + side]);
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
            int bits = from[Head - 2 + side];
            uint mask = (1u << bits) - 1;
            int before = pairs[side], last = pairs[side + 2];
            for (int i = 2; i < count; i++, bit += bits)
            {
                uint distance = (uint)(MemoryMarshal.Read<ulong>(from[(bit >> 3)..]) >> (bit & 7)) & mask;
                (before, last) = (last, (short)(2 * last - before + ((int)(distance >> 1) ^ -(int)(distance & 1))));
                pairs[2 * i + side] = (short)last;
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
    static int Pack(ReadOnlySpan<short> pairs, Span<byte> to, int end, out byte bits)
    {
        uint all = 0;
        for (int i = 4; i < pairs.Length; i += 2) all |= Distance(pairs, i);
        bits = (byte)(32 - uint.LeadingZeroCount(all));
        ulong waiting = 0;
        int count = 0;
        for (int i = 4; i < pairs.Length; i += 2)
        {
            waiting |= (ulong)Distance(pairs, i) << count;
            for (count += bits; count >= 8; count -= 8, waiting >>= 8) to[end++] = (byte)waiting;
        }
        if (count > 0) to[end++] = (byte)waiting;
        return end;
    }

    /// <summary>Wraps round as the samples do, so that 16 bits suffice. The sign is the last bit, so that small distances are small numbers.</summary>
    static uint Distance(ReadOnlySpan<short> pairs, int i)
    {
        int distance = (short)(pairs[i] - 2 * pairs[i - 2] + pairs[i - 4]);
        return (ushort)(distance << 1 ^ distance >> 31);
    }
}
