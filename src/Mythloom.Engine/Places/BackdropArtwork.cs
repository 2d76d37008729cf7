/*
 * Paints a place as cut papers round a lamp: first the sky, paper by paper with ever larger
 * windows, then the land sheets from far to near, then the dye and the light. Sheet decides
 * whether one painting holds all of this or a single layer. Paint calls PaintSheets and then
 * PaintLight, which can only tint what is already on the canvas. Gradients, windows and sparks all
 * take the lamp's pixel position as their centre. Random shapes come from fixed seeds, so a sheet
 * painted alone matches the same sheet in the whole picture.
 */
using System.Numerics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>One sheet of a backdrop, or all of them. Sheet 0 is the sky.</summary>
sealed record BackdropArtwork(Backdrop Place, Vector2 Size, float Unit, int Sheet) : Artwork
{
    /// <summary>
    /// Below 0 because 0 is the sky and Land[i] is sheet i + 1; Upper relies on this when it tests
    /// for Sheet &lt;= 0.
    /// </summary>
    public const int AllSheets = -1;

    /// <summary>Room at the sides for a sheet that moves.</summary>
    public const float Margin = 40;

    /// <summary>Papers closer to the lamp than this have no sparks.</summary>
    const int FirstWithSparks = 3;

    /// <summary>Room for the shadow and the light above a sheet of land.</summary>
    const float Headroom = 45;

    /// <summary>
    /// A single sheet is wider than the picture, so that moving it bares no edge, and starts only
    /// at Upper. With a size of 1000 x 600, unit 1 and land whose highest point is at y 300, it
    /// spans -40 to 1040 across and 255 to 600 down.
    /// </summary>
    public override SKRect Bounds => Sheet == AllSheets ? new(0, 0, Size.X, Size.Y) : new(-Margin, Upper, Size.X + Margin, Size.Y);

    /// <summary>Falls on the sheets and leaves the space between them empty. Its middle is at the lamp.</summary>
    public Artwork? Light { get; init; }

    protected override bool MayComeLate => true;

    protected internal override bool IsOpaque => Sheet == AllSheets;

    protected internal override bool IsAwaited => Sheet == AllSheets;

    /// <summary>The whole place is shown, without moving sheets, until the single sheets are painted.</summary>
    protected internal override bool HasStandIn => Sheet != AllSheets;

    /// <summary>Above its land, a sheet is empty.</summary>
    float Upper => Sheet <= 0 || Place.Land[Sheet - 1] is { Hangs: true } ? 0
        : Math.Clamp(Place.Land[Sheet - 1].Highest(Size, Unit) - Headroom * Unit, 0, Size.Y - 1);

    /// <summary>
    /// Turns the shares into pixels: .5,.42 in a picture of 1000 x 600 gives 500,252.
    /// </summary>
    SKPoint Lamp => new(Size.X * Place.Lamp.X, Size.Y * Place.Lamp.Y);

    public override void Paint(SKCanvas canvas)
    {
        PaintSheets(canvas);
        PaintLight(canvas);
    }

    /// <summary>Without what falls on all sheets together.</summary>
    public void PaintSheets(SKCanvas canvas)
    {
        // Without the surplus, a pixel that the place covers only in part would stay black.
        canvas.ClipRect(IsOpaque ? SKRect.Inflate(Bounds, 1, 1) : Bounds);
        if (Sheet is AllSheets or 0) PaintSky(canvas);
        // Sheet 2 paints only Land[1]; its index still goes along, because PaintLand compares it
        // with the other sheets.
        for (int i = 0; i < Place.Land.Length; i++)
            if (Sheet == AllSheets || Sheet == i + 1)
                PaintLand(canvas, Place.Land[i], i);
    }

    /// <summary>Dyes and lights all that was painted so far.</summary>
    public void PaintLight(SKCanvas canvas)
    {
        // The dye comes before the light, so the light keeps its own colours.
        Place.Dye?.Paint(canvas, Size.Y);
        if (Light == null) return;
        using SKPaint onPaper = new() { BlendMode = SKBlendMode.SrcATop };
        canvas.Save();
        canvas.Translate(Lamp.X, Lamp.Y);
        canvas.Scale(Unit);
        if (Light.Detail < 1)
        {
            EnlargedCopy.Paint(canvas, Light, onPaper);
        }
        else
        {
            // Light.Paint takes no paint, so a layer carries the blend mode. The inner Restore
            // merges it, and only where paper already lies.
            canvas.SaveLayer(onPaper);
            Light.Paint(canvas);
            canvas.Restore();
        }
        canvas.Restore();
    }

    void PaintSky(SKCanvas canvas)
    {
        // Needs at least two colours. The first belongs to the flame, and each further one makes a
        // paper.
        var sky = Place.Sky;
        using (var flame =
            SKShader.CreateRadialGradient(Lamp, 300 * Unit, [SKColors.White, sky[0], sky[0].Mix(sky[1], .6f)], [0, .5f, 1], SKShaderTileMode.Clamp))
        using (var paint = Brush.Fill(flame)) canvas.InStrips(Bounds, strip => strip.DrawPaint(paint));
        // The surplus keeps the paper's outer edge, with its shadow and glow, out of the picture.
        var everywhere = SKRect.Inflate(Bounds, 200, 200);
        for (int i = 1; i < sky.Length; i++)
        {
            // At unit 1 the windows reach 234, 426 and 646 for papers 1 to 3. Each later paper has
            // a larger window, so the earlier ones stay visible inside it.
            float reach = (70 + 150 * i + 14 * i * i) * Unit;
            using var window = Window(i, reach);
            using var paper = Outlines.Sheet(everywhere, window);
            // The last paper has no next colour, so it mixes with itself.
            var outside = sky[i].Mix(sky[Math.Min(i + 1, sky.Length - 1)], .55f);
            using var body = SKShader.CreateRadialGradient(Lamp, reach * 1.9f, [sky[i].Nearer(.12f), outside], [.4f, 1], SKShaderTileMode.Clamp);
            PaintPaper(canvas, paper, body, reach * 1.9f, thickness: 20 * Unit, shade: .3f, shadowDown: 7 * Unit);
            if (i >= FirstWithSparks) PaintSparks(canvas, i, reach);
        }
    }

    void PaintLand(SKCanvas canvas, LandSheet sheet, int number)
    {
        var (_, _, ridge, land, lit) = sheet.Outline(Size, Unit);
        // Far sheets fade into the sky at their feet; near ones darken.
        bool near = number >= Array.FindLastIndex(Place.Land, one => !one.Hangs) || sheet.Hangs || ridge.IsEmpty;
        // A hanging sheet runs its gradient upwards from its edge. With a height of 600 and Top
        // .5, a near sheet shades from y 280 to 510 when standing, from 320 to 90 when hanging.
        float top = Size.Y * sheet.Top, span = near ? Size.Y * .35f : 130 * Unit, down = sheet.Hangs ? -1 : 1;
        using var body = Brush.Down(top - down * 20, top + down * span, sheet.Colour, near ? sheet.Colour.Farther(.5f) : sheet.Colour.Mix(Place.Sky[1], .42f));
        // The shadow must move past the free edge, or the body would hide it: up for standing
        // land, down for hanging.
        PaintPaper(canvas, land, body, Math.Max(Size.X, Size.Y) * .62f, thickness: 18 * Unit, shade: .42f, shadowDown: (sheet.Hangs ? 6.3f : -4.5f) * Unit);
        if (!ridge.IsEmpty) PaintEchoes(canvas, sheet, ridge);
        if (lit.IsEmpty) return;
        PaintBlurred(canvas, lit, Lamplight.Flame.Fade(.8f), 7 * Unit);
        canvas.FillPath(lit, Lamplight.Lamp);
    }

    /// <summary>A sheet: a soft shadow on what lies behind, its body, and a cut edge that glows near the lamp.</summary>
    void PaintPaper(SKCanvas canvas, SKPath paper, SKShader body, float reach, float thickness, float shade, float shadowDown)
    {
        canvas.Save();
        canvas.Translate(0, shadowDown);
        PaintBlurred(canvas, paper, Lamplight.Ink.Fade(shade), thickness * .6f);
        canvas.Restore();
        using (var paint = Brush.Fill(body)) canvas.FillPath(paper, paint);
        canvas.Save();
        // The stroke lies centred on the edge; the clip leaves only its inner half.
        canvas.ClipPath(paper, SKClipOperation.Intersect, true);
        SKColor[] glow = [Lamplight.Glow.Fade(.9f), Lamplight.Lamp.Fade(.55f), Lamplight.Lamp.Fade(.08f)];
        canvas.StrokePath(paper, SKShader.CreateRadialGradient(Lamp, reach, glow, [0, .4f, 1], SKShaderTileMode.Clamp), thickness * .22f);
        canvas.Restore();
    }

    static void PaintBlurred(SKCanvas canvas, SKPath path, SKColor colour, float blur)
    {
        using var paint = Brush.Fill(colour);
        canvas.DrawSoft(path, paint, blur);
    }

    void PaintSparks(SKCanvas canvas, int paper, float reach)
    {
        if (Place.Sparks == BackdropSparks.None) return;
        // The paper's number in the seed gives each paper other sparks. Changing the order of the
        // draws below moves them all.
        var chance = new Random(paper + Place.Seed);
        using var paint = Brush.Fill(Place.Sky[0].Fade(.75f));
        for (int i = 0; i < 16; i++)
        {
            // Starts at 1.12 times the reach, the farthest that Clouds places a corner, with the
            // same stretch of 1.25 by .92.
            float angle = chance.NextSingle() * MathF.Tau, far = reach * (1.12f + .5f * chance.NextSingle());
            // The product of two draws makes small sparks more frequent than large ones.
            float size = (2.5f + 5 * chance.NextSingle() * chance.NextSingle()) * Unit;
            float x = Lamp.X + far * 1.25f * MathF.Cos(angle), y = Lamp.Y + far * .92f * MathF.Sin(angle);
            using var spark = Place.Sparks == BackdropSparks.Dot ? Outlines.Circle(x, y, size * .6f) : Outlines.Star(x, y, size, 4, .38f);
            canvas.DrawPath(spark, paint);
        }
    }

    /// <summary>Fainter copies of the cut line inside the edge; on water, glints under the lamp.</summary>
    void PaintEchoes(SKCanvas canvas, LandSheet sheet, SKPath ridge)
    {
        canvas.Save();
        canvas.ClipPath(ridge, SKClipOperation.Intersect, true);
        using var paint = Brush.Line(Lamplight.Glow, 2 * Unit);
        if (sheet.IsWater)
        {
            var chance = new Random(5);
            for (int i = 0; i < 34; i++)
            {
                // Glints lower down are nearer: wider spread and fainter. They end 86 units below
                // Top, within the 125 that BackdropDrift repaints for a moving sheet.
                float near = chance.NextSingle(), y = Size.Y * sheet.Top + (8 + 78 * near) * Unit;
                float x = Lamp.X + (chance.NextSingle() - .5f) * (180 + 420 * near) * Unit, half = (10 + 46 * chance.NextSingle()) * Unit;
                paint.Color = Lamplight.Lamp.Fade(.75f * (1 - .6f * near));
                canvas.DrawLine(x - half, y, x + half, y, paint);
            }
        }
        else
        {
            for (int i = 1; i < 4; i++)
            {
                SpareCores.StandBack();
                paint.Color = Lamplight.Glow.Fade(.2f - .05f * i);
                canvas.Save();
                // The copies lie 16.1, 50.4 and 102.9 units inside the edge, upwards for a hanging
                // sheet.
                canvas.Translate(0, (10 + 13 * i) * i * Unit * (sheet.Hangs ? -.7f : .7f));
                canvas.DrawPath(ridge, paint);
                canvas.Restore();
            }
        }
        canvas.Restore();
    }

    /// <summary>
    /// Papers count from 1 and the last window repeats: with three windows, paper 5 takes index 2.
    /// The list must not be empty. PaintSky disposes the result, so it must never be the shared
    /// outline itself.
    /// </summary>
    SKPath Window(int paper, float reach) => Place.Windows[Math.Min(paper, Place.Windows.Length) - 1] is { } shape
        ? shape.Moved(SKMatrix.CreateScaleTranslation(reach / 100, reach / 100, Lamp.X, Lamp.Y))
        : Clouds(reach, paper * 7 + Place.Seed);

    /// <summary>A window whose rim is scalloped like cut clouds.</summary>
    SKPath Clouds(float reach, int seed)
    {
        var chance = new Random(seed);
        int count = 9 + seed % 4;
        float angle = chance.NextSingle() * 6.28f;
        // Uneven steps, divided by their sum below, so that the corners go round exactly once.
        float[] steps = [.. Enumerable.Range(0, count).Select(_ => .6f + chance.NextSingle())];
        float all = steps.Sum();
        var corners = new SKPoint[count];
        for (int i = 0; i < count; i++)
        {
            angle += steps[i] / all * MathF.Tau;
            float far = reach * (.88f + .24f * chance.NextSingle());
            corners[i] = new(Lamp.X + far * 1.25f * MathF.Cos(angle), Lamp.Y + far * .92f * MathF.Sin(angle));
        }
        using var path = new SKPathBuilder();
        path.MoveTo(corners[0]);
        for (int i = 0; i < count; i++)
        {
            var next = corners[(i + 1) % count];
            // Must stay above half the distance, or the arc could not span it. Corners 100 apart
            // get a radius of 56 and a bulge of about 31, outwards because arcs and corners both
            // run clockwise.
            float radius = (next - corners[i]).Length * .56f;
            path.ArcTo(radius, radius, 0, SKPathArcSize.Small, SKPathDirection.Clockwise, next.X, next.Y);
        }
        path.Close();
        return path.Detach();
    }
}
