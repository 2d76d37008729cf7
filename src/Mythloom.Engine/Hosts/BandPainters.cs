using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// Paints the bands of a picture on all cores. These are threads of their own, because a frame would have to wait for those of the thread pool while they load
/// something. They sleep without yielding the core first: Linux would then let the painters of artworks go before them, and before the frame.
/// </summary>
sealed class BandPainters : IDisposable
{
    readonly Semaphore _work = new(0, int.MaxValue);
    readonly AutoResetEvent _finished = new(false);
    readonly int _helpers = Environment.ProcessorCount - 1;
    volatile PictureBands? _bands;

    public BandPainters()
    {
        for (int i = 0; i < _helpers; i++) new Thread(Help) { Name = "Bands", IsBackground = true }.Start();
    }

    /// <summary>Returns when all bands are painted. The calling thread paints too.</summary>
    public void Paint(SKPicture strokes, SKCanvas[] bands)
    {
        PictureBands all = new(strokes, bands, _finished);
        _bands = all;
        if (_helpers > 0) _work.Release(_helpers);
        all.Paint();
        _finished.WaitOne();
    }

    /// <summary>Ends the threads.</summary>
    public void Dispose()
    {
        _bands = null;
        if (_helpers > 0) _work.Release(_helpers);
    }

    void Help()
    {
        SystemLibraries.NeverInterrupt();
        while (true)
        {
            _work.WaitOne();
            if (_bands is not { } bands) return;
            bands.Paint();
        }
    }
}
