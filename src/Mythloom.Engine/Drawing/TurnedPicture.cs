using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// A turned and scaled copy of a picture, each pixel mixed from the four that lie around its place. Those of a frame are painted together on all cores, before
/// the frame itself is.
/// </summary>
sealed unsafe class TurnedPicture : IDisposable
{
    /// <summary>Places in the source are counted in fractions of a pixel, so that the next one is found by an addition.</summary>
    const int Fraction = 16;

    /// <summary>The channels of two neighbours.</summary>
    const int Numbers = 8;

    /// <summary>The left one of two neighbours counts for the rest of the way.</summary>
    static readonly ushort* Lower = Table(static (way, _) => way), Right = Table(static (way, i) => i < Numbers / 2 ? 256 - way : way);

    readonly Pixels _source;
    readonly SKMatrix _toSource;
    readonly SKImageInfo _info;
    readonly uint* _pixels;
    readonly LightPaint? _light;

    /// <param name="source">Must stay in memory until this is painted. Outside of it, everything is transparent.</param>
    /// <param name="toSource">From the pixels of the copy to those of the source.</param>
    /// <param name="size">Of the copy.</param>
    /// <param name="isKept">Whether it may serve more than one frame.</param>
    /// <param name="light">In which it is shown.</param>
    /// <param name="isSmooth">Otherwise each pixel is only taken from the nearest one, which takes a third of the time.</param>
    public TurnedPicture(SKPixmap source, SKMatrix toSource, SKSizeI size, bool isKept, LightPaint? light, bool isSmooth)
    {
        _light = light;
        _source = new((uint*)source.GetPixels(), source.Width, source.Height, source.RowBytes / sizeof(uint));
        (_toSource, _info, IsKept, IsSmooth) = (toSource, new(size.Width, size.Height, source.ColorType), isKept, isSmooth);
        _pixels = (uint*)FrameMemory.Take(_info.BytesSize64);
        using SKPixmap pixels = new(_info, (nint)_pixels, _info.RowBytes);
        Image = SKImage.FromPixels(pixels, static (pixels, bytes) => FrameMemory.Return(pixels, (long)bytes), _info.BytesSize64);
        // What other threads draw can't wait for the frame.
        if (OfFrame != null && Artworks.Missing == null) OfFrame.Add(this);
        else Paint();
    }

    /// <summary>Those that the present frame still has to paint; null while everything is painted at once.</summary>
    public static List<TurnedPicture>? OfFrame { get; set; }

    public SKImage Image { get; }

    /// <summary>If not, the frame disposes it.</summary>
    public bool IsKept { get; }

    public bool IsSmooth { get; }

    public bool IsPainted { get; private set; }

    public void Paint()
    {
        if (IsPainted) return;
        IsPainted = true;
        // Pixels are mixed by the distance between their middles.
        var start = _toSource.MapPoint(.5f, .5f) - new SKPoint(.5f, .5f);
        for (int y = 0; y < _info.Height; y++)
        {
            SKPoint place = new(start.X + y * _toSource.SkewX, start.Y + y * _toSource.ScaleY);
            SKPoint step = new(_toSource.ScaleX, _toSource.SkewY);
            uint* row = _pixels + (long)y * _info.Width;
            if (IsSmooth) PaintRow(_source, place, step, row, _info.Width);
            else PaintRowRoughly(_source, place, step, row, _info.Width);
            _light?.Apply(new(row, _info.Width));
        }
    }

    /// <summary>Paints it first, because the frame may contain it.</summary>
    public void Dispose()
    {
        Paint();
        Image.Dispose();
    }

    /// <summary>Compiled for the processor at hand: code that is made when the game is built would call a function for each operation.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void PaintRow(Pixels source, SKPoint start, SKPoint step, uint* row, int length)
    {
        float from = 0, to = length;
        Cut(start.X, step.X, source.Width, ref from, ref to);
        Cut(start.Y, step.Y, source.Height, ref from, ref to);
        int first = Math.Clamp((int)MathF.Ceiling(from), 0, length), end = Math.Clamp((int)MathF.Floor(to) + 1, first, length);
        new Span<uint>(row, first).Clear();
        new Span<uint>(row + end, length - end).Clear();
        int x = Fixed(start.X + first * step.X), y = Fixed(start.Y + first * step.Y), right = Fixed(step.X), down = Fixed(step.Y);
        ushort* lower = Lower, next = Right;
        int i = first;
        for (; i + 1 < end; i += 2, x += 2 * right, y += 2 * down)
        {
            var (above, below) = source.Around(x, y);
            var (nextAbove, nextBelow) = source.Around(x + right, y + down);
            *(ulong*)(row + i) = (above | below | nextAbove | nextBelow) == 0 ? 0
                : Mix(Vector128.Create(above, nextAbove), Vector128.Create(below, nextBelow), Shares(lower, y, y + down), Shares(next, x, x + right));
        }
        if (i == end) return;
        var (lastAbove, lastBelow) = source.Around(x, y);
        row[i] = (uint)Mix(Vector128.CreateScalar(lastAbove), Vector128.CreateScalar(lastBelow), Shares(lower, y, y), Shares(next, x, x));
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void PaintRowRoughly(Pixels source, SKPoint start, SKPoint step, uint* row, int length)
    {
        uint* first = source.First;
        uint width = (uint)source.Width, height = (uint)source.Height;
        int stride = source.Stride;
        int x = Fixed(start.X + .5f), y = Fixed(start.Y + .5f), right = Fixed(step.X), down = Fixed(step.Y);
        for (int i = 0; i < length; i++, x += right, y += down)
        {
            uint column = (uint)(x >> Fraction), line = (uint)(y >> Fraction);
            row[i] = column < width && line < height ? first[(nint)line * stride + (nint)column] : 0;
        }
    }

    /// <summary>Leaves those pixels of a row whose place along one axis is in the source, or less than a pixel beside it.</summary>
    static void Cut(float start, float step, int length, ref float from, ref float to)
    {
        if (step == 0)
        {
            if (start <= -1 || start >= length) to = -1;
            return;
        }
        float one = (-1 - start) / step, other = (length - start) / step;
        from = Math.Max(from, Math.Min(one, other));
        to = Math.Min(to, Math.Max(one, other));
    }

    static int Fixed(float value) => (int)MathF.Floor(value * (1 << Fraction));

    /// <summary>Mixes two pixels, each from two neighbours and the two below them.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static ulong Mix(Vector128<ulong> above, Vector128<ulong> below, Vector256<ushort> down, Vector256<ushort> aside)
    {
        var half = Vector256.Create((ushort)128);
        var upper = Vector256.WidenLower(above.AsByte().ToVector256Unsafe());
        var lower = Vector256.WidenLower(below.AsByte().ToVector256Unsafe());
        var column = ((upper << 8) + (lower - upper) * down + half) >>> 8;
        column *= aside;
        var mixed = (column + Vector256.Shuffle(column.AsUInt64(), Vector256.Create(1UL, 0, 3, 2)).AsUInt16() + half) >>> 8;
        var pixels = Vector256.Narrow(mixed, mixed).AsUInt32();
        return pixels.ToScalar() | (ulong)pixels.GetElement(2) << 32;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector256<ushort> Shares(ushort* table, int place, int next) =>
        Vector256.Create(Vector128.Load(table + (byte)(place >> 8) * Numbers), Vector128.Load(table + (byte)(next >> 8) * Numbers));

    /// <summary>How much each channel of two neighbours counts, for each 256th of the way between two pixels.</summary>
    static ushort* Table(Func<int, int, int> share)
    {
        var table = (ushort*)NativeMemory.Alloc(256 * Numbers * sizeof(ushort));
        for (int way = 0; way < 256; way++)
            for (int i = 0; i < Numbers; i++)
                table[way * Numbers + i] = (ushort)share(way, i);
        return table;
    }

    readonly struct Pixels(uint* first, int width, int height, int stride)
    {
        public readonly uint* First = first;

        public readonly int Width = width, Height = height, Stride = stride;

        /// <summary>Two neighbours and the two below them. Some may lie outside.</summary>
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public (ulong Above, ulong Below) Around(int x, int y)
        {
            int column = x >> Fraction, line = y >> Fraction;
            if ((uint)column >= (uint)(Width - 1) || (uint)line >= (uint)(Height - 1)) return (Pair(column, line), Pair(column, line + 1));
            uint* pixel = First + (long)line * Stride + column;
            return (*(ulong*)pixel, *(ulong*)(pixel + Stride));
        }

        ulong Pair(int column, int line)
        {
            if ((uint)line >= (uint)Height) return 0;
            uint* pixel = First + (long)line * Stride + column;
            return ((uint)column < (uint)Width ? pixel[0] : 0) | ((uint)(column + 1) < (uint)Width ? (ulong)pixel[1] << 32 : 0);
        }
    }
}
