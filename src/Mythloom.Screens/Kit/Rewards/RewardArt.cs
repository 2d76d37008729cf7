using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Rewards;

/// <summary>Warm light behind a prize, made of layers with ever larger rays.</summary>
sealed record HaloFace() : Ornament(new Vector2(2 * Radius))
{
    const float Radius = 940, Step = 130;

    const int Rays = 36;

    static readonly SKColor[] Papers = [new(0xFF2E1A46), new(0xFF47214F), new(0xFF6B2A56), new(0xFF9C3F4C), new(0xFFD9743C)];

    protected override float Reach => 0;

    /// <summary>Painting takes long, so a prize may appear before its halo.</summary>
    protected override bool MayComeLate => true;

    protected override float Detail => .7f;

    public override void Paint(SKCanvas canvas)
    {
        foreach (var (i, paper) in Papers.Index())
        {
            float radius = Radius - 10 - i * Step;
            using var star = Outlines.Star(Middle.X, Middle.Y, radius, Rays, .93f, i * 5);
            canvas.DrawShadow(star, 30, 6, .45f);
            canvas.FillPath(star, Brush.Ball(Middle.X, Middle.Y, radius, paper.Fade(.94f), paper.Farther(.3f).Fade(.94f)));
            canvas.DrawLinen(star, .2f);
        }
    }
}

/// <summary>A glowing seal that marks something new.</summary>
sealed record NewSeal(Vector2 Size) : Ornament(Size)
{
    protected override float Reach => 48;

    public override void Paint(SKCanvas canvas)
    {
        float radius = Size.X / 2;
        using var seal = Outlines.Star(Middle.X, Middle.Y, radius, 16, .84f);
        canvas.DrawShadow(seal, 14, 5);
        canvas.DrawGlow(seal, Colour.Flame, 30, .9f);
        canvas.FillPath(seal, Brush.Ball(Middle.X, Middle.Y - radius * .2f, radius * 1.25f, Colour.Glow, Colour.Flame, Colour.Ember));
        canvas.DrawMetal(seal, Metals.Gold, 3.4f);
    }
}

/// <summary>Light that gathers behind a prize that has just appeared.</summary>
sealed record PrizeGlow(Vector2 Size) : Ornament(Size)
{
    protected override float Reach => 0;

    protected override float Detail => .25f;

    public override void Paint(SKCanvas canvas)
    {
        using var all = Outlines.Circle(Middle.X, Middle.Y, Size.X / 2);
        canvas.FillPath(all, Brush.Ball(Middle.X, Middle.Y, Size.X / 2, Colour.Glow, Colour.Lamp.Fade(.6f), Colour.Flame.Fade(0)));
    }
}

/// <summary>A light in the shape of a frame, which covers a picture completely during its conversion.</summary>
/// <param name="Notch">Corner radius of the frame.</param>
sealed record PrizeLight(Vector2 Size, float Notch) : Ornament(Size)
{
    public override void Paint(SKCanvas canvas)
    {
        using var card = Outlines.Plate(Box, Notch);
        canvas.DrawGlow(card, Colour.Lamp, 18, 1);
        canvas.FillPath(card, Colour.Glow);
    }
}
