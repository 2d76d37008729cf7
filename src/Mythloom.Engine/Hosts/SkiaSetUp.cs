using SkiaSharp;
using SkiaSharp.Internals;

namespace Mythloom.Engine;

/// <summary>Process-wide settings of the drawing library.</summary>
static class SkiaSetUp
{
    /// <summary>Must be called before the first object of Skia is created.</summary>
    public static void Apply()
    {
        if (!OperatingSystem.IsWindows()) PlatformLock.Factory = static () => new PlainLock();
        // Selects the drawing routines for this processor (AVX2, AVX-512); without it Skia stays at SSE2 and takes up to twice as long.
        SKGraphics.Init();
    }

    /// <summary>
    /// Protects the table of all native objects, as SkiaSharp itself does on Windows. Its reader-writer lock for other systems can keep the main thread
    /// spinning for several frames while the painters create and dispose objects.
    /// </summary>
    sealed class PlainLock : IPlatformLock
    {
        readonly Lock _lock = new();

        public void EnterReadLock() => _lock.Enter();

        public void ExitReadLock() => _lock.Exit();

        public void EnterWriteLock() => _lock.Enter();

        public void ExitWriteLock() => _lock.Exit();

        public void EnterUpgradeableReadLock() => _lock.Enter();

        public void ExitUpgradeableReadLock() => _lock.Exit();
    }
}
