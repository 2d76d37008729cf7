using System.Numerics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>Some sheets of a backdrop, cut to a strip across the whole picture.</summary>
/// <param name="First">The farthest sheet. 0 is the sky.</param>
/// <param name="Last">The nearest sheet.</param>
sealed record BackdropStrip(Backdrop Place, Vector2 Size, float Unit, int First, int Last, float Top, float Bottom) : Artwork
{
    public override SKRect Bounds => new(-BackdropArtwork.Margin, Top, Size.X + BackdropArtwork.Margin, Bottom);

    /// <inheritdoc cref="BackdropArtwork.Light"/>
    public Artwork? Light { get; init; }

    protected override bool MayComeLate => true;

    protected internal override bool IsOpaque => First == 0;

    protected internal override bool HasStandIn => true;

    public override void Paint(SKCanvas canvas)
    {
        for (int sheet = First; sheet <= Last; sheet++)
        {
            canvas.Save();
            new BackdropArtwork(Place, Size, Unit, sheet).PaintSheets(canvas);
            canvas.Restore();
        }
        new BackdropArtwork(Place, Size, Unit, First) { Light = Light }.PaintLight(canvas);
    }
}
