using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>Carved letters have hundreds of corners, so labels draw them from a picture. Equal titles share it.</summary>
/// <param name="Letters">This text as the label has shaped it. A painter that shaped it again would hold up the texts of the frame.</param>
sealed record CarvedText(string Text, TextStyle Style, bool IsPlain, Uncompared<TextShape> Letters, TextFrame Frame, SKColor Colour) : Artwork
{
    /// <summary>Stems flare out of their letters by less than this share of the size.</summary>
    const float Flare = .1f;

    public override SKRect Bounds
    {
        get
        {
            float margin = Style.Outline + Style.Drop + Flare * MathF.Max(Style.Size, Frame.LargestSize);
            return SKRect.Inflate(new(0, 0, Frame.Size.X, Frame.Size.Y), margin, margin);
        }
    }

    public override void Paint(SKCanvas canvas)
    {
        using var layout = new TextLayout(Letters.Value);
        layout.Draw(canvas, Frame, Colour);
    }
}
