using System.Runtime.InteropServices;

namespace Mythloom.Engine.Synth;

/// <summary>
/// Zeroed memory for the samples of a sound. Rendering a piece of music needs a hundred megabytes, and keeping it twenty; as arrays, they would make the garbage
/// collector hold up the frames, and stay in memory long after the piece.
/// </summary>
sealed unsafe class SampleBuffer<T>(int length) : IDisposable where T : unmanaged
{
    T* _start = (T*)NativeMemory.AllocZeroed((nuint)length, (nuint)sizeof(T));

    public int Length => length;

    public Span<T> Span => _start != null ? new(_start, length) : throw new ObjectDisposedException(nameof(SampleBuffer<>));

    /// <summary>Returns the memory of the first samples to the system. Their values are lost.</summary>
    public void Forget(int count) => SystemLibraries.ForgetMemory((nint)_start, Math.Max(0, count) * (nint)sizeof(T));

    public void Dispose()
    {
        NativeMemory.Free(_start);
        _start = null;
    }
}
