using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>Lightning that runs along the frame of a card.</summary>
/// <param name="Phase">Each number has its own bolts.</param>
sealed record CardLightning(int Phase) : Ornament(CardArt.FullSize)
{
    const float Step = 26, Swing = 13, Thickness = 5;

    const int LeastSteps = 4;

    /// <summary>
    /// The parts of the frame that are free of cost, stars, souls and gem. Those that are seen best in the hand come first and always have a bolt.
    /// </summary>
    static readonly (SKPoint From, SKPoint To)[] Ways =
    [
        (new(50, 1), new(108, 1)), (new(192, 1), new(250, 1)), (new(2, 240), new(2, 58)), (new(298, 58), new(298, 240)), (new(20, 422), new(130, 422)),
        (new(298, 220), new(298, 412)), (new(170, 422), new(280, 422)), (new(2, 412), new(2, 220)),
    ];

    const int AlwaysLit = 3;

    protected override float Reach => 44;

    public override void Paint(SKCanvas canvas)
    {
        using (var frame = Outlines.Plate(SKRect.Inflate(Box, 2, 2), CornerRadius.Card))
        {
            canvas.StrokePath(frame, Colour.Flame, 7);
            canvas.StrokePath(frame, Colour.Gold, 4);
        }
        SeededRandom random = new(11 + Phase);
        for (int i = 0; i < Ways.Length; i++)
            if (i < AlwaysLit || i % 2 == Phase % 2) PaintBolt(canvas, random, Ways[i].From, Ways[i].To);
    }

    static void PaintBolt(SKCanvas canvas, SeededRandom random, SKPoint from, SKPoint to)
    {
        var way = to - from;
        int steps = Math.Max(LeastSteps, (int)(way.Length / Step));
        SKPoint along = new(way.X / way.Length, way.Y / way.Length), aside = new(along.Y, -along.X);
        List<SKPoint> outer = [from], inner = [];
        for (int i = 1; i < steps; i++)
        {
            float far = way.Length * (i + (random.NextSingle() - .5f) * .6f) / steps, off = (i % 2 == 0 ? -.5f : 1) * Swing * (.6f + .6f * random.NextSingle());
            float half = Thickness * MathF.Sin(MathF.PI * i / steps);
            outer.Add(At(far - half, off + half));
            inner.Add(At(far + half, off - half));
        }
        inner.Reverse();
        using var builder = new SKPathBuilder();
        builder.AddPoly([.. outer, to, .. inner], close: true);
        using var bolt = builder.Detach();
        canvas.DrawGlow(bolt, Colour.Flame, 22, 1);
        canvas.DrawGlow(bolt, Colour.Gold, 8, 1);
        canvas.StrokePath(bolt, Colour.Ember, 3);
        canvas.FillPath(bolt, Colour.Glow);

        SKPoint At(float far, float off) => new(from.X + along.X * far + aside.X * off, from.Y + along.Y * far + aside.Y * off);
    }
}
