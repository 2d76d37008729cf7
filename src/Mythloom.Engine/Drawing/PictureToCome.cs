using System.Numerics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>Strokes that another thread turns into a picture.</summary>
sealed class PictureToCome(SKImageInfo pixels, SKPicture strokes) : IPainting
{
    readonly TaskCompletionSource<SKImage?> _image = new();

    /// <summary>Size and scale of the node for which it is made.</summary>
    public (Vector2 Size, float Scale) Made { get; init; }

    public bool IsPainted => _image.Task.IsCompleted;

    public void Paint()
    {
        _image.SetResult(PixelMemory.TryPaint(pixels, canvas => canvas.DrawPicture(strokes)));
        strokes.Dispose();
    }

    /// <summary>Null if there was no memory for it.</summary>
    public SKImage? Take() => _image.Task.Result;

    public void Drop() => _image.Task.ContinueWith(static painted => painted.Result?.Dispose(), TaskContinuationOptions.ExecuteSynchronously);
}
