using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Library;

/// <summary>A section of a wooden shelf with an optional light. Neighbouring sections form one shelf.</summary>
sealed record ShelfFace(Vector2 Size, bool IsLit) : Ornament(Size)
{
    /// <summary>Height of the board above the lower edge.</summary>
    public const float Top = 62;

    const float Thickness = 44;

    protected override float Reach => 1;

    public override void Paint(SKCanvas canvas)
    {
        float top = Size.Y - Top;
        var board = new SKRect(-2, top, Size.X + 2, top + Thickness);
        using var plank = Outlines.Box(board);
        using var shade = Outlines.Box(new(0, board.Bottom, Size.X, Size.Y));
        if (IsLit) PaintLamp(canvas, top);
        canvas.FillPath(shade, Brush.Down(board.Bottom, Size.Y, Colour.Ink.Fade(.7f), Colour.Ink.Fade(0)));
        canvas.FillPath(plank, Brush.Down(board, Colour.BrassDark, Colour.BrassDark.Mix(Colour.Ink, .45f), Colour.BrassDark.Mix(Colour.Ink, .7f)));
        canvas.DrawLinen(plank, .4f);
        using var edge = Outlines.Box(board with { Bottom = top + 5 });
        canvas.FillPath(edge, Brush.Down(top, top + 5, Colour.BrassLight, Colour.Brass));
    }

    /// <summary>Paints a half ellipse of light that ends before the next section.</summary>
    void PaintLamp(SKCanvas canvas, float top)
    {
        float radius = Size.X / 2;
        using var wall = Outlines.Box(new(-radius, -radius, radius, 0));
        canvas.Save();
        canvas.Translate(radius, top);
        canvas.Scale(1, top / radius);
        canvas.FillPath(wall, Brush.Ball(0, 0, radius, Colour.Glow, Colour.Lamp, Colour.Lamp.Fade(.9f), Colour.Flame.Fade(.6f), Colour.Flame.Fade(0)));
        canvas.Restore();
    }
}
