using System.Runtime.InteropServices;

namespace Mythloom.Engine.Synth;

/// <summary>
/// Zeroed memory for a sound. As arrays, the tens of megabytes for a piece of music would make the garbage collector hold up the frames, and stay in memory long
/// after the piece. Parts of a large buffer that are not used yet need no memory.
/// </summary>
sealed unsafe class SampleBuffer<T>(int length) : IDisposable where T : unmanaged
{
    T* _start = (T*)NativeMemory.AllocZeroed((nuint)length, (nuint)sizeof(T));

    public int Length => length;

    public Span<T> Span => _start != null ? new(_start, length) : throw new ObjectDisposedException(nameof(SampleBuffer<>));

    /// <summary>Returns the memory of the first samples to the system. Their values are lost.</summary>
    public void Forget(int count) => SystemLibraries.ForgetMemory((nint)_start, Math.Max(0, count) * (nint)sizeof(T));

    /// <summary>Keeps only the first samples.</summary>
    public void Shorten(int count)
    {
        _start = (T*)NativeMemory.Realloc(_start, (nuint)count * (nuint)sizeof(T));
        length = count;
    }

    public void Dispose()
    {
        NativeMemory.Free(_start);
        _start = null;
    }
}
