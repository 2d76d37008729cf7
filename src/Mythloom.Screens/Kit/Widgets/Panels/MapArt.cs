using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>The picture of a map: the location where it begins, with its final boss.</summary>
/// <param name="Foot">Height of the dark strip below the boss.</param>
/// <param name="Hero">Figure that faces the boss; null to show the boss alone.</param>
sealed record MapArt(Vector2 Size, Artwork? Place, string? Boss, float Foot, string? Hero = null) : Ornament(Size)
{
    /// <summary>Shares of the available space that a boss alone may take up.</summary>
    const float Wide = .88f, Tall = .9f;

    /// <summary>The same for the two who face each other. The hero stands in front and covers a little of the boss.</summary>
    const float BossWide = .74f, BossTall = .84f, HeroWide = .5f, HeroTall = .5f;

    protected override float Reach => 0;

    float Floor => Size.Y - Math.Max(Foot, Space.Medium);

    public override void Paint(SKCanvas canvas)
    {
        using var all = Outlines.Box(Box);
        if (Place != null) PaintFilling(canvas, all, Place, emblemSize: 1);
        if (Foot > 0) canvas.FillPath(all, Brush.Down(Size.Y - Foot * 1.5f, Size.Y - Foot * .72f, Colour.Ink.Fade(0), Colour.Ink.Fade(.9f)));
        if (Hero is null)
        {
            PaintFigure(canvas, Boss, Size.X / 2, Wide, Tall, looksLeft: true);
            return;
        }
        PaintFigure(canvas, Boss, Size.X * (1 - BossWide / 2), BossWide, BossTall, looksLeft: true);
        PaintFigure(canvas, Hero, Size.X * HeroWide / 2, HeroWide, HeroTall, looksLeft: false);
    }

    /// <param name="middle">Horizontal position of the figure's middle.</param>
    /// <param name="wide">The largest share of the width.</param>
    /// <param name="tall">The largest share of the height above the dark strip.</param>
    void PaintFigure(SKCanvas canvas, string? figure, float middle, float wide, float tall, bool looksLeft)
    {
        if (figure == null) return;
        var puppet = Puppets.Read(figure);
        var pose = puppet.NewPose();
        var body = puppet.Bounds(pose);
        float scale = Math.Min(Size.X * wide / body.Width, Floor * tall / body.Height);
        canvas.Save();
        canvas.Translate(middle, Floor);
        canvas.Scale(looksLeft ? -scale : scale, scale);
        canvas.Translate(-body.MidX, -body.Bottom);
        puppet.Paint(canvas, pose);
        canvas.Restore();
    }
}
