using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>Water that stands in the picture of a card.</summary>
/// <param name="Share"><see cref="CardLook.PictureShare"/></param>
/// <param name="Level">Share of the picture's height.</param>
/// <param name="Types">The card's look if its types reach into the picture, where the water leaves them free; otherwise null.</param>
/// <param name="Phase">How far the waves have moved, as a share of their length.</param>
sealed record CardWater(CardWindow Window, float Share, float Level, CardLook? Types, float Phase) : Ornament(CardArt.FullSize)
{
    const float Top = 50, WholeHeight = 184, WaveLength = 89;

    const int Bubbles = 9;

    float Bottom => Top + WholeHeight * Share;

    protected override float Reach => 4;

    public override void Paint(SKCanvas canvas)
    {
        using SKPath window = CardPicture.Window(Window, Share), frame = Outlines.Plate(SKRect.Inflate(Box, 1, 1), CornerRadius.Card);
        canvas.StrokePath(frame, Colour.Mana, 3);
        canvas.Save();
        canvas.ClipPath(window, SKClipOperation.Intersect, true);
        if (Types is not null) canvas.ClipRect(CardArt.TypeStrip(Types), SKClipOperation.Difference, true);
        float surface = float.Lerp(Bottom, Top, Level);
        PaintWave(canvas, surface - 9, -Phase, Colour.Water.Deep.Fade(.3f), Colour.Diamond.Fade(.35f));
        PaintWave(canvas, surface + 4, Phase, Colour.Water.Fade(.4f), Colour.Diamond);
        PaintBubbles(canvas, surface);
        canvas.Restore();
    }

    void PaintWave(SKCanvas canvas, float height, float phase, SKColor colour, SKColor crestColour)
    {
        const float swell = 7.5f, step = WaveLength / 16;
        using SKPathBuilder crest = new(), water = new();
        water.MoveTo(0, Bottom);
        for (float x = 0; x <= Size.X; x += step)
        {
            float angle = MathF.Tau * (x / WaveLength + phase), y = height - swell * (MathF.Sin(angle) + .25f * MathF.Sin(2 * angle));
            if (x == 0) crest.MoveTo(x, y);
            else crest.LineTo(x, y);
            water.LineTo(x, y);
        }
        water.LineTo(Size.X, Bottom);
        water.Close();
        using SKPath line = crest.Detach(), body = water.Detach();
        canvas.FillPath(body, colour);
        canvas.StrokePath(line, crestColour, 3);
    }

    /// <summary>They rise from one phase to the next, and fade on the way.</summary>
    void PaintBubbles(SKCanvas canvas, float surface)
    {
        SeededRandom random = new(Bubbles);
        for (int i = 0; i < Bubbles; i++)
        {
            float x = random.NextFloat(30, 270), way = (random.NextSingle() + Phase) % 1;
            using var bubble = Outlines.Circle(x, float.Lerp(Bottom, surface + 14, way), random.NextFloat(2, 5));
            canvas.StrokePath(bubble, Colour.Diamond.Fade(.8f * (1 - way)), 1.6f);
        }
    }
}
