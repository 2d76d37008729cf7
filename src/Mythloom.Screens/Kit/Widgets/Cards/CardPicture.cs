using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>Paints the framed picture of a card in front of several layers with ever larger holes.</summary>
static class CardPicture
{
    static readonly SKRect Area = new(17, 50, 283, 232);

    /// <summary>A picture fills more of the lower frame on a covered card.</summary>
    const float PictureSize = 132, CoveredSize = 156, CoveredMargin = 10;

    public static float Height => Area.Height;

    /// <param name="share">Height of the frame as a share of the usual one.</param>
    public static SKPath Window(CardWindow window, float share = 1)
    {
        var outline = Outline(window);
        if (share != 1) outline.Transform(SKMatrix.CreateScale(1, share, Area.MidX, Area.Top));
        return outline;
    }

    static SKPath Outline(CardWindow window) => window switch
    {
        CardWindow.Pointed => ShapeText.Cut("17,92! 58,66 150,50! 242,66 283,92! 283,204! 150,234! 17,204!"),
        CardWindow.Round => Outlines.Rounded(Area, 40),
        CardWindow.Bitten => Outlines.Plate(Area, 34),
        _ => ShapeText.Cut("17,50! 60,60 100,50! 150,62 200,50! 240,60 283,50! 275,140 283,232! 240,222 200,232! 150,220 100,232! 60,222 17,232! 25,140"),
    };

    /// <param name="scale">Fits the picture to a frame of another height.</param>
    public static void Paint(SKCanvas canvas, SKPath window, CardLook look, float scale = 1)
    {
        var papers = look.Soul.Papers;
        int seed = look.Name.Sum(letter => letter);
        canvas.Save();
        canvas.ClipPath(window, SKClipOperation.Intersect, true);
        canvas.Translate(look.IsCovered ? (Area.Left + look.ShownWidth) / 2 : Area.MidX, Area.Top + Area.Height / 2 * scale);
        canvas.Scale(look.IsMirrored ? -scale : scale, scale);
        float reach = 220 / Math.Min(scale, 1);
        var everywhere = new SKRect(-reach, -170, reach, 170);
        using (var ground = Outlines.Box(everywhere)) canvas.FillPath(ground, Brush.Ball(0, 0, 90, SKColors.White, papers[0], papers[1]));
        for (int i = 1; i < papers.Length - 1; i++)
        {
            using var hole = ClassHole.Of(look.ClassId)?.Outline(12 + 31 * i, sheet: i) ?? Hole(look.Window, 12 + 31 * i, seed + i * 3);
            using var sheet = Outlines.Sheet(everywhere, hole);
            canvas.DrawShadow(sheet, 12, 3, .42f);
            canvas.FillPath(sheet, Brush.Ball(0, 0, 70 + 46 * i, papers[i].Nearer(.16f), papers[i], papers[i + 1]));
            canvas.StrokePath(hole, papers[0].Fade(.55f), 1.3f);
        }
        if (look.Picture is { } picture)
        {
            canvas.Scale(look.IsCovered ? Math.Min(CoveredSize / picture.Box.Height, (look.ShownWidth - Area.Left - CoveredMargin) / scale / picture.Box.Width)
                : PictureSize / picture.Box.Height);
            canvas.Translate(-picture.Box.MidX, -picture.Box.MidY);
            picture.Paint(canvas);
        }
        canvas.Restore();
    }

    /// <summary>The pattern for cards without a class: thorns for attacks and curses, clouds for support, petals for defence.</summary>
    static SKPath Hole(CardWindow window, float radius, int seed) => window switch
    {
        CardWindow.Pointed => Outlines.Star(0, 0, radius * 1.25f, 14 + seed % 3 * 2, .72f, seed * 17),
        CardWindow.Torn => Outlines.Star(0, 0, radius * 1.3f, 9, .62f, seed * 23),
        CardWindow.Bitten => Petals(radius, seed),
        _ => Clouds(radius, seed),
    };

    static SKPath Clouds(float radius, int seed)
    {
        const int count = 8;
        using var path = new SKPathBuilder();
        var last = At(0);
        path.MoveTo(last);
        for (int i = 1; i <= count; i++)
        {
            var next = At(i);
            float puff = (next - last).Length * .54f;
            path.ArcTo(puff, puff, 0, SKPathArcSize.Small, SKPathDirection.Clockwise, next.X, next.Y);
            last = next;
        }
        path.Close();
        return path.Detach();

        SKPoint At(int i)
        {
            float angle = (seed * 11 + 360f * i / count) * MathF.PI / 180, reach = radius * (1 + .12f * MathF.Sin(i % count * 2.3f + seed));
            return new(reach * 1.12f * MathF.Cos(angle), reach * .95f * MathF.Sin(angle));
        }
    }

    static SKPath Petals(float radius, int seed)
    {
        const int count = 12;
        using var path = new SKPathBuilder();
        var last = At(0, 1.12f, .95f);
        path.MoveTo(last);
        for (int i = 1; i <= count; i++)
        {
            var tip = At(i - .5f, 1.42f, 1.2f);
            var next = At(i, 1.12f, .95f);
            path.QuadTo(last.X + tip.X * .22f, last.Y + tip.Y * .22f, tip.X, tip.Y);
            path.QuadTo(next.X + tip.X * .22f, next.Y + tip.Y * .22f, next.X, next.Y);
            last = next;
        }
        path.Close();
        return path.Detach();

        SKPoint At(float i, float wide, float high)
        {
            float angle = (seed * 11 + 360f * i / count) * MathF.PI / 180;
            return new(radius * wide * MathF.Cos(angle), radius * high * MathF.Sin(angle));
        }
    }
}
