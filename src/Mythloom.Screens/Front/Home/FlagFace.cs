using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Home;

/// <summary>A pointed cloth banner with a star at its tip.</summary>
sealed record FlagFace(Vector2 Size, SKColor Dye, SKColor[] Metal) : Ornament(Size)
{
    /// <summary>Additional cloth above the visible area, so that its upper end is not seen during the entry animation.</summary>
    const float Spare = 60;

    protected override float Reach => Spare;

    public override void Paint(SKCanvas canvas)
    {
        var (width, tip) = (Size.X, Size.Y);
        float shoulder = tip - width * .17f, bend = shoulder + width * .05f;
        using var cloth = Outlines.Smooth(
            [new(0, -Spare), new(width, -Spare), new(width, shoulder), new(width * .75f, bend), new(width / 2, tip), new(width * .25f, bend), new(0, shoulder)],
            [true, true, true, false, true, false, true]);
        canvas.DrawShadow(cloth, 26, 10, .6f);
        canvas.FillPath(cloth, Brush.Down(Box, Dye.Farther(.35f), Dye, Dye.Farther(.45f)));
        canvas.DrawLinen(cloth, .34f);
        canvas.DrawMetal(cloth, Metal, 3);
        using var hem = cloth.Moved(SKMatrix.CreateScale((width - 20) / width, 1, Middle.X, 0).PostConcat(SKMatrix.CreateTranslation(0, -12)));
        canvas.StrokePath(hem, Colour.Brass.Fade(.42f), 1.8f);
        using var star = Outlines.Star(Middle.X, tip + 9, 11, 4, .5f);
        canvas.DrawGlow(star, Colour.Flame, 12, .8f);
        canvas.StrokePath(star, Colour.Ink, 4);
        canvas.FillPath(star, Colour.Lamp);
    }
}
