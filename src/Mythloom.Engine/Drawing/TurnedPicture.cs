using System.Runtime.CompilerServices;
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

    /// <summary>So many pixels are mixed at the same time.</summary>
    const int Group = 4;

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
        // What other threads draw can't wait for the frame.
        bool isOfFrame = OfFrame != null && Artworks.Missing == null;
        _pixels = (uint*)(isOfFrame && !isKept ? FrameMemory.TakeForFrame(_info.BytesSize64) : FrameMemory.Take(_info.BytesSize64));
        using SKPixmap pixels = new(_info, (nint)_pixels, _info.RowBytes);
        Image = SKImage.FromPixels(pixels, static (pixels, bytes) => FrameMemory.Return(pixels, (long)bytes), _info.BytesSize64);
        if (isOfFrame) OfFrame!.Add(this);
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
        int x = Fixed(start.X + first * step.X), y = Fixed(start.Y + first * step.Y), right = Fixed(step.X), down = Fixed(step.Y);
        int i = first;
        while (i < end)
        {
            int inside = PaintInside(source, x + (i - first) * right, y + (i - first) * down, right, down, row + i, end - i);
            i += inside;
            if (inside > 0) continue;
            PaintAtEdge(source, x + (i - first) * right, y + (i - first) * down, right, down, row + i, length - i);
            i += Group;
        }
        if (i < length) new Span<uint>(row + i, length - i).Clear();
    }

    /// <summary>Paints groups of pixels as long as all that is mixed lies in the source.</summary>
    /// <returns>How many pixels these are.</returns>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static int PaintInside(Pixels source, int x, int y, int right, int down, uint* row, int length)
    {
        var (places, lines) = (Places(x, right), Places(y, down));
        Vector256<int> toNext = Vector256.Create(Group * right), toLower = Vector256.Create(Group * down);
        int i = 0;
        for (; i + Group <= length && source.IsInside(x, y) && source.IsInside(x + (Group - 1) * right, y + (Group - 1) * down); i += Group)
        {
            uint* first = source.At(x, y), second = source.At(x + right, y + down);
            uint* third = source.At(x + 2 * right, y + 2 * down), fourth = source.At(x + 3 * right, y + 3 * down);
            int stride = source.Stride;
            var above = Vector256.Create(*(ulong*)first, *(ulong*)second, *(ulong*)third, *(ulong*)fourth);
            var below = Vector256.Create(*(ulong*)(first + stride), *(ulong*)(second + stride), *(ulong*)(third + stride), *(ulong*)(fourth + stride));
            if ((above | below) == default) Vector128<uint>.Zero.Store(row + i);
            else Mix(above.AsUInt16(), below.AsUInt16(), places, lines).Store(row + i);
            places += toNext;
            lines += toLower;
            x += Group * right;
            y += Group * down;
        }
        return i;
    }

    /// <summary>Paints a group of pixels, or less if the row ends before.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void PaintAtEdge(Pixels source, int x, int y, int right, int down, uint* row, int length)
    {
        var above = source.Pairs(x, y, right, down, line: 0);
        var below = source.Pairs(x, y, right, down, line: 1);
        var mixed = Mix(above.AsUInt16(), below.AsUInt16(), Places(x, right), Places(y, down));
        for (int i = 0; i < Math.Min(length, Group); i++) row[i] = mixed.GetElement(i);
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

    /// <summary>Mixes pixels, each from two neighbours and the two below them.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector128<uint> Mix(Vector256<ushort> above, Vector256<ushort> below, Vector256<int> places, Vector256<int> lines)
    {
        var down = Ways(lines);
        // The left neighbour counts for the rest of the way.
        var aside = (Ways(places) ^ Vector256.Create(0xFFFFFFFFUL).AsUInt16()) + Vector256.Create(0x01010101UL).AsUInt16();
        var channels = Vector256.Create((ushort)0xFF);
        var even = Channel(above & channels, below & channels, down, aside);
        var odd = Channel(above >>> 8, below >>> 8, down, aside);
        return Vector256.Shuffle((even | odd << 8).AsUInt32(), Vector256.Create(0U, 2, 4, 6, 0, 2, 4, 6)).GetLower();
    }

    /// <summary>For one half of the channels, each in twice its bits.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector256<ushort> Channel(Vector256<ushort> above, Vector256<ushort> below, Vector256<ushort> down, Vector256<ushort> aside)
    {
        var half = Vector256.Create((ushort)128);
        var column = (((above << 8) + (below - above) * down + half) >>> 8) * aside;
        return (column + Vector256.Shuffle(column.AsUInt32(), Vector256.Create(1U, 0, 3, 2, 5, 4, 7, 6)).AsUInt16() + half) >>> 8;
    }

    /// <summary>Those of a group. Each stands twice, since a pixel has two neighbours.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector256<int> Places(int first, int step) => Vector256.Create(first) + Vector256.Create(0, 0, 1, 1, 2, 2, 3, 3) * step;

    /// <summary>How far each place lies behind its pixel, in 256ths, for all channels.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector256<ushort> Ways(Vector256<int> places)
    {
        var ways = (places >>> 8) & Vector256.Create(0xFF);
        return (ways | ways << 16).AsUInt16();
    }

    readonly struct Pixels(uint* first, int width, int height, int stride)
    {
        public readonly uint* First = first;

        public readonly int Width = width, Height = height, Stride = stride;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public bool IsInside(int x, int y) => (uint)(x >> Fraction) < (uint)(Width - 1) && (uint)(y >> Fraction) < (uint)(Height - 1);

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public uint* At(int x, int y) => First + (nint)(y >> Fraction) * Stride + (x >> Fraction);

        /// <summary>For a group of places, the two neighbours there or in a line below. Some may lie outside.</summary>
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public Vector256<ulong> Pairs(int x, int y, int right, int down, int line) => Vector256.Create(
            Pair(x >> Fraction, (y >> Fraction) + line),
            Pair(x + right >> Fraction, (y + down >> Fraction) + line),
            Pair(x + 2 * right >> Fraction, (y + 2 * down >> Fraction) + line),
            Pair(x + 3 * right >> Fraction, (y + 3 * down >> Fraction) + line));

        ulong Pair(int column, int line)
        {
            if ((uint)line >= (uint)Height) return 0;
            uint* pixel = First + (long)line * Stride + column;
            return ((uint)column < (uint)Width ? pixel[0] : 0) | ((uint)(column + 1) < (uint)Width ? (ulong)pixel[1] << 32 : 0);
        }
    }
}
