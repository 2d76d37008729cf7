using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// A turned picture as it came out on the screen, for as long as it does not move. Without a graphics card, turning takes ten times as long as copying.
/// </summary>
public sealed class TurnedCopy
{
    /// <summary>Seconds without a movement before a copy is made.</summary>
    const double CalmSeconds = .1;

    SKMatrix _matrix;
    SKImage? _picture;
    double _calmSince;
    SKPointI _corner;
    PictureToCome? _copy;

    public void Clear()
    {
        _copy?.Drop();
        (_copy, _picture) = (null, null);
    }

    /// <summary>False if the picture has to be drawn.</summary>
    /// <param name="canvas">Where to draw.</param>
    /// <param name="matrix">That of the canvas.</param>
    /// <param name="picture">What to draw.</param>
    /// <param name="place">Its place on the canvas.</param>
    /// <param name="paint">Fades or colours it.</param>
    internal bool TryDraw(SKCanvas canvas, SKMatrix matrix, SKImage picture, SKRect place, SKPaint? paint)
    {
        if (matrix.SkewX == 0 || !Artworks.LeavesOut || canvas.Context != null) return false;
        if (matrix != _matrix || picture != _picture)
        {
            Clear();
            (_matrix, _picture, _calmSince) = (matrix, picture, Clock.RealTime);
        }
        if (_copy == null && Math.Abs(Clock.RealTime - _calmSince) >= CalmSeconds) Begin(matrix, picture, place);
        if (_copy is not { IsPainted: true } || _copy.Take() is not { } copy) return false;
        canvas.Save();
        canvas.ResetMatrix();
        canvas.DrawImage(copy, _corner.X, _corner.Y, new SKSamplingOptions(SKFilterMode.Nearest), paint);
        canvas.Restore();
        return true;
    }

    void Begin(SKMatrix matrix, SKImage picture, SKRect place)
    {
        var box = SKRectI.Ceiling(matrix.MapRect(place), outwards: true);
        _corner = box.Location;
        using SKPictureRecorder recorder = new();
        var sheet = recorder.BeginRecording(SKRect.Create(box.Width, box.Height));
        sheet.SetMatrix(matrix.PostConcat(SKMatrix.CreateTranslation(-box.Left, -box.Top)));
        using SKPaint smooth = new() { IsAntialias = true };
        sheet.DrawImage(picture, place, new SKSamplingOptions(SKFilterMode.Linear), smooth);
        _copy = new(new(box.Width, box.Height), recorder.EndRecording());
        Painters.LowPriority.Add(_copy, isUrgent: true);
    }
}
