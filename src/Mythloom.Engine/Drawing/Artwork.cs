using System.Numerics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// A picture that is painted once and then only copied. Its value is its key: equal artworks share their images, so a derived record must contain everything
/// that the picture depends on and nothing else. Painting happens on another thread and may not use anything that can change.
/// </summary>
public abstract record Artwork
{
    static readonly SKSamplingOptions Exact = new(SKFilterMode.Nearest), Filtered = new(SKFilterMode.Linear);

    ArtworkImages? _images;
    EnlargedCopy? _copy;

    protected Artwork() { }

    /// <summary>A changed copy is another picture, and must not inherit the images.</summary>
    protected Artwork(Artwork _) { }

    /// <summary>The bounds of everything that is painted, including shadow and glow, relative to the place where it is drawn.</summary>
    public abstract SKRect Bounds { get; }

    /// <summary>The bounds of the object itself without its light. Nodes give this part their own size.</summary>
    public virtual SKRect Box => Bounds;

    /// <summary>True for large pictures, which should appear a moment later rather than delay the frame.</summary>
    protected virtual bool MayComeLate => false;

    /// <summary>True if the player waits for the picture and it takes long, so that several threads paint it.</summary>
    protected internal virtual bool IsAwaited => false;

    /// <summary>True for pictures whose size changes constantly: they are painted for a single size and stretched.</summary>
    protected virtual bool HasOneSize => false;

    /// <summary>True if something else is shown until the picture is ready. It is then painted with low priority, for its exact size.</summary>
    protected internal virtual bool HasStandIn => false;

    /// <summary>True if frames are drawn faster once the picture is ready, so that it comes before others that have a substitute.</summary>
    protected internal virtual bool SavesTime => false;

    /// <summary>True for figures that stay in memory in many poses: their transparent parts are left out. Such a picture can only be drawn whole.</summary>
    protected internal virtual bool IsSparse => false;

    /// <summary>True if nothing behind the picture shows through: it is then copied without mixing, which takes half the time.</summary>
    protected internal virtual bool IsOpaque => false;

    /// <summary>Share of the window's pixels that the picture needs; soft light needs few.</summary>
    protected internal virtual float Detail => 1;

    /// <summary>
    /// True for light so soft that neighbouring pixels are nearly alike in low <see cref="Detail"/> too. Without a graphics card, it is scaled up without a
    /// filter then, which takes a fifth of the time.
    /// </summary>
    protected internal virtual bool IsSoft => KeepsEnlargedCopy;

    /// <summary>
    /// True for soft light that covers the window on most screens: without a graphics card, scaling it up in every frame is slow, so that the memory for an
    /// enlarged copy is well spent.
    /// </summary>
    protected virtual bool KeepsEnlargedCopy => false;

    public abstract void Paint(SKCanvas canvas);

    public virtual bool Equals(Artwork? other) => other is not null && EqualityContract == other.EqualityContract;

    public override int GetHashCode() => EqualityContract.GetHashCode();

    /// <summary>Starts to paint, so that the picture is ready for its first frame. The scale is the one at which it will be seen, in canvas units.</summary>
    public Task Prepare(float scale = 1) => Artworks.OnDemand ? Task.CompletedTask : Images.For(scale * Artworks.PixelsPerUnit).Task;

    /// <summary>The same for a part of a <see cref="Cached"/> node that rests at this scale, and needs no image of another size.</summary>
    public Task PrepareExactly(float scale) => Artworks.OnDemand ? Task.CompletedTask : Images.Exactly(scale * Artworks.PixelsPerUnit).Task;

    /// <summary>Whether it can be drawn without waiting.</summary>
    public bool IsReady(float scale = 1)
    {
        if (Artworks.OnDemand || Images.For(scale * Artworks.PixelsPerUnit).Task.IsCompletedSuccessfully) return true;
        Artworks.ReportLate();
        return false;
    }

    /// <summary>If set, its images are not released, because it must be complete whenever it is seen next.</summary>
    public bool IsHeld { set => Images.AreHeld = value; }

    /// <summary>Keeps its images in memory, as if it had been drawn.</summary>
    internal void Keep() => _images?.Keep();

    /// <summary>
    /// Copies the picture to 0,0. False if it may come late and is not ready yet. While another picture is being painted, on any thread, it is painted directly
    /// into that one.
    /// </summary>
    /// <param name="canvas">Where to copy it.</param>
    /// <param name="paint">Fades or colours it.</param>
    /// <param name="mayWait">If false, the frame does not wait, because the caller has something else to show until the picture is ready.</param>
    /// <param name="turned">Keeps what was drawn turned, if the caller always draws the same picture with it.</param>
    public bool Draw(SKCanvas canvas, SKPaint? paint = null, bool mayWait = true, TurnedCopy? turned = null)
    {
        if (ArtworkImage.IsPainting)
        {
            int saved = paint == null ? canvas.Save() : canvas.SaveLayer(paint);
            Paint(canvas);
            canvas.RestoreToCount(saved);
            return true;
        }
        if (KeepsEnlargedCopy && (_copy ??= new(this)).TryDraw(canvas, paint)) return true;
        var matrix = canvas.TotalMatrix;
        if (Find(matrix, mayWait) is not { } image) return false;
        bool isTurned = !IsSparse
            && (turned?.TryDraw(canvas, matrix, image.Picture, image.Bounds, paint)
                ?? TurnedCopy.TryDrawOnce(canvas, matrix, image.Picture, image.Bounds, paint));
        if (isTurned) return true;
        if (IsSoft && canvas.Context == null) canvas.DrawImage(image.Picture, image.Bounds, Exact, paint);
        else Copy(canvas, image, paint);
        return true;
    }

    /// <summary>Copies an image that was found for the canvas.</summary>
    internal static void Copy(SKCanvas canvas, ArtworkImage image, SKPaint? paint)
    {
        var (target, sampling) = Fit(canvas.TotalMatrix, image);
        foreach (var (picture, place) in image.Parts)
            canvas.DrawImage(picture, SKRect.Create(target.Left + place.Left, target.Top + place.Top, place.Width, place.Height), sampling, paint);
    }

    /// <summary>Copies an image if it needs no scaling, which would take several times as long. False otherwise.</summary>
    internal static bool CopyExactly(SKCanvas canvas, ArtworkImage image, SKPaint? paint)
    {
        if (Fit(canvas.TotalMatrix, image).Sampling != Exact) return false;
        Copy(canvas, image, paint);
        return true;
    }

    /// <summary>Copies only the given part.</summary>
    public bool DrawPart(SKCanvas canvas, SKRect part, SKPaint? paint = null)
    {
        var matrix = canvas.TotalMatrix;
        if (Find(matrix) is not { } image) return false;
        var (target, sampling) = Fit(matrix, image);
        part = SKRect.Intersect(part, target);
        if (part.IsEmpty) return true;
        float scale = image.PixelsPerUnit;
        var source = SKRect.Create((part.Left - target.Left) * scale, (part.Top - target.Top) * scale, part.Width * scale, part.Height * scale);
        canvas.DrawImage(image.Picture, source, part, sampling, paint);
        return true;
    }

    /// <summary>Copies the picture to a box of any size at 0,0. The borders keep their thickness, and what lies between them is stretched.</summary>
    internal bool DrawSliced(SKCanvas canvas, RectOffset borders, Vector2 size, SKPaint? paint)
    {
        if (Find(canvas.TotalMatrix) is not { } image) return false;
        float scale = image.PixelsPerUnit, left = Box.Left - image.Bounds.Left, top = Box.Top - image.Bounds.Top;
        var middle = new SKRectI(
            (int)MathF.Round((left + borders.Left) * scale), (int)MathF.Round((top + borders.Top) * scale),
            (int)MathF.Round((left + Box.Width - borders.Right) * scale), (int)MathF.Round((top + Box.Height - borders.Bottom) * scale));
        int saved = canvas.Save();
        canvas.Translate(-left, -top);
        canvas.Scale(1 / scale);
        var target = new SKRect(0, 0, (size.X + image.Bounds.Width - Box.Width) * scale, (size.Y + image.Bounds.Height - Box.Height) * scale);
        canvas.DrawImageNinePatch(image.Picture, middle, target, SKFilterMode.Linear, paint);
        canvas.RestoreToCount(saved);
        return true;
    }

    ArtworkImages Images => _images is { Released: false } known ? known : _images = Artworks.Share(this);

    /// <summary>The image to copy to a canvas, to be asked for once in each frame. Null if there is none yet.</summary>
    internal ArtworkImage? Find(SKMatrix matrix, bool mayWait = true)
    {
        float scale = MathF.Sqrt(Math.Abs(matrix.ScaleX * matrix.ScaleY - matrix.SkewX * matrix.SkewY));
        if (scale < .001f) return null;
        // What unfolds or turns over is squeezed in one direction only, and needs no image for each step.
        float longest = MathF.Max(new Vector2(matrix.ScaleX, matrix.SkewY).Length(), new Vector2(matrix.SkewX, matrix.ScaleY).Length());
        scale = MathF.Max(scale, MathF.Min(longest, Artworks.PixelsPerUnit));
        bool isUpright = matrix.SkewX == 0 && matrix.SkewY == 0;
        return HasOneSize ? Images.Find(Artworks.PixelsPerUnit, false, MayComeLate || !mayWait) : Images.Find(scale, isUpright, MayComeLate || !mayWait);
    }

    /// <summary>
    /// The target of the image. If it is seen upright and at the size for which it was painted, it is moved to whole pixels, so that it stays sharp.
    /// </summary>
    static (SKRect Target, SKSamplingOptions Sampling) Fit(SKMatrix matrix, ArtworkImage image)
    {
        var target = image.Bounds;
        bool sharp = matrix.SkewX == 0 && matrix.SkewY == 0
            && Math.Abs(Math.Abs(matrix.ScaleX) - image.PixelsPerUnit) < .0005f && Math.Abs(matrix.ScaleY - image.PixelsPerUnit) < .0005f;
        if (!sharp) return (target, Filtered);
        float x = matrix.ScaleX * target.Left + matrix.TransX, y = matrix.ScaleY * target.Top + matrix.TransY;
        target.Offset((MathF.Round(x) - x) / matrix.ScaleX, (MathF.Round(y) - y) / matrix.ScaleY);
        return (target, Exact);
    }
}
