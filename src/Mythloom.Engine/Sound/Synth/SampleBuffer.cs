using System.Runtime.InteropServices;

namespace Mythloom.Engine.Synth;

/// <summary>
/// Zeroed memory for a sound. As arrays, the tens of megabytes for a piece of music would make the garbage collector hold up the frames, and stay in memory
/// long after the piece. Parts of a large buffer that are not used yet need no memory.
/// </summary>
sealed unsafe class SampleBuffer<T> : IDisposable where T : unmanaged
{
    /// <summary>
    /// In bytes. The C library gives still larger buffers pages of their own by itself. Those of this size would leave gaps in its heaps, because a finished
    /// sound stays for longer than what it was made of.
    /// </summary>
    const int LeastWithPages = 64 << 10, MostWithPages = 1 << 20;

    readonly nint _bytes;
    readonly bool _hasPages;
    T* _start;

    public SampleBuffer(int length)
    {
        (Length, _bytes) = (length, (nint)length * sizeof(T));
        nint pages = _bytes is >= LeastWithPages and < MostWithPages ? SystemLibraries.MapMemory((nuint)_bytes) : 0;
        _hasPages = pages != 0;
        _start = _hasPages ? (T*)pages : (T*)NativeMemory.AllocZeroed((nuint)_bytes);
    }

    public int Length { get; private set; }

    public Span<T> Span => _start != null ? new(_start, Length) : throw new ObjectDisposedException(nameof(SampleBuffer<>));

    /// <summary>Returns the memory of the first samples to the system. Their values are lost.</summary>
    public void Forget(int count) => SystemLibraries.ForgetMemory((nint)_start, Math.Max(0, count) * (nint)sizeof(T));

    /// <summary>Keeps only the first samples.</summary>
    public void Shorten(int count)
    {
        Length = count;
        nint kept = count * (nint)sizeof(T);
        if (_hasPages) SystemLibraries.ForgetMemory((nint)_start + kept, _bytes - kept);
        else _start = (T*)NativeMemory.Realloc(_start, (nuint)kept);
    }

    public void Dispose()
    {
        if (_hasPages && _start != null) SystemLibraries.UnmapMemory((nint)_start, (nuint)_bytes);
        else NativeMemory.Free(_start);
        _start = null;
    }
}
