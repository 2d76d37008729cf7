using System.Numerics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// Draws a turned picture on a window without a graphics card: it is turned here, which is four times as fast as letting Skia do it, and then only copied. The
/// result is kept for as long as nothing moves.
/// </summary>
public sealed class TurnedCopy
{
    /// <summary>Pixels from one frame to the next, from which on nobody sees whether the picture is smooth.</summary>
    const float Fast = 6;

    /// <summary>What is enlarged that much is soft light, in which a movement hides more.</summary>
    const float Soft = 1.5f;

    /// <summary>Only fades what already has its light.</summary>
    static readonly SKPaint Fade = new();

    static readonly SKSamplingOptions Exact = new(SKFilterMode.Nearest);

    SKImage? _picture;
    TurnedPicture? _turned;
    (SKMatrix Matrix, SKRect Place, SKRectI Box) _made;
    double _madeAt;

    public void Clear()
    {
        _turned?.Dispose();
        (_turned, _picture) = (null, null);
    }

    /// <summary>False if the picture has to be drawn in another way.</summary>
    /// <param name="canvas">Where to draw.</param>
    /// <param name="matrix">That of the canvas.</param>
    /// <param name="picture">What to draw.</param>
    /// <param name="place">Its place on the canvas.</param>
    /// <param name="paint">Fades or colours it.</param>
    internal bool TryDraw(SKCanvas canvas, SKMatrix matrix, SKImage picture, SKRect place, SKPaint? paint)
    {
        if (!IsUseful(canvas, matrix)) return false;
        var box = Box(canvas, matrix, place);
        var made = (matrix, place, box);
        // A frame that is drawn twice uses it again.
        bool mayRest = _turned is { IsSmooth: false } && Clock.RealTime != _madeAt;
        if (picture != _picture || made != _made || mayRest)
        {
            // What a cached picture contains stays as it is when nothing moves any more.
            bool isSmooth = picture != _picture || made == _made || Artworks.Missing != null
                || !IsSoft(matrix, picture, place) && Way(_made.Matrix, matrix, place) < Fast;
            Clear();
            (_turned, _picture, _made) = (Turn(picture, matrix, place, box, isKept: true, isSmooth: isSmooth), picture, made);
            _madeAt = Clock.RealTime;
        }
        // It may rest from now on, and no frame would be painted then.
        if (_turned is { IsSmooth: false }) Artworks.ReportLate();
        return Copy(canvas, _turned, box, paint);
    }

    /// <summary>The same for a picture that is drawn in another way each time.</summary>
    internal static bool TryDrawOnce(SKCanvas canvas, SKMatrix matrix, SKImage picture, SKRect place, SKPaint? paint)
    {
        var light = picture.ColorType == SKColorType.Bgra8888 ? paint as LightPaint : null;
        if (!IsUseful(canvas, matrix, light)) return false;
        if (light != null) (Fade.Color, paint) = (light.Color, Fade);
        var box = Box(canvas, matrix, place);
        var turned = Turn(picture, matrix, place, box, isKept: false, light);
        bool isDrawn = Copy(canvas, turned, box, paint);
        if (turned is { IsPainted: true }) turned.Dispose();
        return isDrawn;
    }

    static bool IsUseful(SKCanvas canvas, SKMatrix matrix, LightPaint? light = null) =>
        (matrix.SkewX != 0 || light != null) && Artworks.LeavesOut && !Artworks.IsPreparing && canvas.Context == null;

    static bool IsSoft(SKMatrix matrix, SKImage picture, SKRect place) =>
        new Vector2(matrix.ScaleX, matrix.SkewY).Length() * place.Width > Soft * picture.Width;

    /// <summary>How far its middle has moved.</summary>
    static float Way(SKMatrix from, SKMatrix to, SKRect place)
    {
        SKPoint middle = new(place.MidX, place.MidY);
        return SKPoint.Distance(from.MapPoint(middle), to.MapPoint(middle));
    }

    /// <summary>The pixels that show a part of it.</summary>
    static SKRectI Box(SKCanvas canvas, SKMatrix matrix, SKRect place)
    {
        var box = SKRectI.Intersect(SKRectI.Ceiling(SKRect.Inflate(matrix.MapRect(place), 1, 1), outwards: true), canvas.DeviceClipBounds);
        // Boxes that only touch each other have a common edge without pixels.
        return box.Width > 0 && box.Height > 0 ? box : SKRectI.Empty;
    }

    /// <summary>Null if nothing of it is seen, or if its pixels can't be read.</summary>
    static TurnedPicture? Turn(SKImage picture, SKMatrix matrix, SKRect place, SKRectI box, bool isKept, LightPaint? light = null, bool isSmooth = true)
    {
        if (box.IsEmpty) return null;
        using var pixels = picture.PeekPixels();
        var toPixels = SKMatrix.CreateTranslation(-place.Left, -place.Top)
            .PostConcat(SKMatrix.CreateScale(picture.Width / place.Width, picture.Height / place.Height));
        if (pixels is not { BytesPerPixel: 4 } || !matrix.TryInvert(out var toPlace)) return null;
        return new(pixels, SKMatrix.CreateTranslation(box.Left, box.Top).PostConcat(toPlace).PostConcat(toPixels), box.Size, isKept, light, isSmooth);
    }

    static bool Copy(SKCanvas canvas, TurnedPicture? turned, SKRectI box, SKPaint? paint)
    {
        if (turned == null) return box.IsEmpty;
        canvas.Save();
        canvas.ResetMatrix();
        canvas.DrawImage(turned.Image, box.Left, box.Top, Exact, paint);
        canvas.Restore();
        return true;
    }
}
