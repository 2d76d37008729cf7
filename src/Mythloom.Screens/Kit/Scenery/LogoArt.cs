using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Scenery;

/// <summary>The name of the game, held by a thread of each soul. It stands in the middle of 0,0; the threads come from the left.</summary>
sealed record LogoArt(float Size, float ThreadLength) : Artwork
{
    const string Name = "Mythloom";
    const float Tracking = .05f;

    static readonly Soul[] Souls = [Soul.Green, Soul.Red, Soul.Blue, Soul.Yellow];
    static readonly float HalfWidth = MeasureHalfWidth();

    public override SKRect Bounds => new(-Size * HalfWidth - ThreadLength, -Size * .95f, Size * (HalfWidth + .95f), Size * .95f);

    public override SKRect Box => new(-Size * HalfWidth, -Size * .5f, Size * HalfWidth, Size * .5f);

    public override void Paint(SKCanvas canvas)
    {
        for (int i = 0; i < Souls.Length; i++) PaintThread(canvas, i);
        using var letters = Carving.Word(Name, Size, Tracking);
        using var word = letters.Moved(-letters.Bounds.MidX, Size * .357f);
        canvas.DrawShadow(word, blur: 40, down: 14, opacity: .8f);
        canvas.StrokePath(word, Colour.Ink, Size * .15f);
        canvas.StrokePath(word, Brush.Down(word.Bounds, new(0xF5, 0xB7, 0x3C), new(0x9A, 0x5A, 0x1C), new(0x5E, 0x2A, 0x18)), Size * .075f);
        canvas.StrokePath(word, Colour.Ink, Size * .03f);
        canvas.FillPath(word, Brush.Down(word.Bounds, SKColors.White, Colour.Glow, Colour.Lamp, Colour.Flame));
        canvas.DrawLinen(word);
    }

    static float MeasureHalfWidth()
    {
        using var word = Carving.Word(Name, 1, Tracking);
        return word.Bounds.Width / 2;
    }

    void PaintThread(SKCanvas canvas, int number)
    {
        using var thread = Spin(number);
        var dye = Souls[number].Key;
        canvas.Save();
        canvas.Translate(0, 5);
        using (var shadow = Brush.Line(Colour.Ink.Fade(.5f), Size * .09f))
        using (shadow.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 6)) canvas.DrawPath(thread, shadow);
        canvas.Restore();
        canvas.StrokePath(thread, Colour.Ink, Size * .085f);
        canvas.StrokePath(thread, dye, Size * .052f);
        using var shine = thread.Moved(0, -Size * .01f);
        canvas.StrokePath(shine, dye.Hot, Size * .018f);
    }

    /// <summary>A thread waves in from the left, runs straight behind the word and rolls up on its right.</summary>
    SKPath Spin(int number)
    {
        bool isInner = number is 1 or 2, isUpper = number < 2;
        float left = -Size * HalfWidth, right = -left, start = left - ThreadLength;
        float y = (number - 1.5f) * Size * .19f, end = right + Size * (isInner ? .6f : .36f), endY = y * 1.3f;
        float wave = Size * .05f * (number % 2 == 0 ? -1 : 1), curl = Size * .115f, up = isUpper ? -1 : 1;
        var turn = isUpper ? SKPathDirection.CounterClockwise : SKPathDirection.Clockwise;

        using var path = new SKPathBuilder();
        path.MoveTo(start, y - wave);
        path.CubicTo(start + ThreadLength * .4f, y - wave * 2, start + ThreadLength * .6f, y + wave, left, y);
        path.LineTo(right, y);
        path.CubicTo((right + end) / 2, y, (right + end) / 2, endY, end, endY);
        path.ArcTo(curl, curl, 0, SKPathArcSize.Small, turn, end, endY + up * 2 * curl);
        path.ArcTo(curl * .62f, curl * .62f, 0, SKPathArcSize.Small, turn, end, endY + up * .76f * curl);
        return path.Detach();
    }
}
