using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Scenery;

/// <summary>A side curtain, drawn back to the left and tied with brass: folds of dark cloth, the foremost with a lit hem.</summary>
sealed record CurtainArt(float Height) : Artwork
{
    const int Folds = 4;

    /// <summary>Where the tie holds it, as a share of its height.</summary>
    const float Tie = .639f;

    static readonly SKColor Shade = new(0x3A, 0x12, 0x30), Cloth = new(0x8C, 0x24, 0x40), Light = new(0xC4, 0x3A, 0x48);

    public override SKRect Bounds => new(0, 0, 380, Height);

    /// <summary>It is pulled aside.</summary>
    protected override bool HasOneSize => true;

    public override void Paint(SKCanvas canvas)
    {
        for (int fold = Folds - 1; fold >= 0; fold--) PaintFold(canvas, fold);
        float tie = Height * Tie;
        using var band = Outlines.Plate(new(-20, tie - 22, 136, tie + 22), CornerRadius.Button);
        canvas.DrawShadow(band, blur: 10, down: 4);
        canvas.FillPath(band, Brush.Down(band.Bounds, Colour.BrassLight, Colour.Brass, Colour.BrassDark));
        canvas.DrawMetal(band, Metals.Gold, 2.4f);
    }

    void PaintFold(SKCanvas canvas, int fold)
    {
        float width = 70 + fold * 62, unit = Height / 1080;
        using var cloth = Outlines.Smooth(
            [
                new(-40, -40), new(width + 60, -40), new(width + 34, 260 * unit), new(width * .62f + 20, 560 * unit), new(width * .3f + 24, 690 * unit),
                new(width * .42f + 26, 860 * unit), new(width * .5f + 30, 1100 * unit), new(-40, 1100 * unit),
            ],
            [true, true, false, false, true, false, true, true]);
        canvas.DrawShadow(cloth, blur: 26);
        canvas.FillPath(cloth, Brush.Across(0, width + 50, Shade, Cloth.Farther(.1f * fold), Light.Farther(.12f * fold)));
        canvas.DrawLinen(cloth, .35f);
        if (fold == Folds - 1) canvas.StrokePath(cloth, Colour.Brass, 3);
        else canvas.StrokePath(cloth, Colour.Ink.Fade(.5f), 2);
    }
}
