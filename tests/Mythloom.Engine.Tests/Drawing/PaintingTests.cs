/*
 * Checks painting by producing the same picture in two ways and comparing the pixels: in bands,
 * strips or sparse parts against the whole, merged or traced outlines against their sources, soft
 * shapes and tints against what SkiaSharp draws. Small differences are allowed where rounding or
 * smoothing enters. Two further tests cover reused pixel memory and the pause of background
 * painting, which is switched through the static SpareCores.ArePaused.
 */
using SkiaSharp;
using static Mythloom.Tests.Engine.DrawingParts;

namespace Mythloom.Tests.Engine;

/// <summary>How shapes and pictures are painted, on one thread or several.</summary>
public class PaintingTests
{
    [Fact]
    public void A_picture_that_several_threads_paint_has_no_seams()
    {
        using var game = new Headless();
        using var whole = Painted(isAwaited: false);
        using var bands = Painted(isAwaited: true);
        // Walks down the middle column, which crosses the borders between horizontal bands. A gap
        // or a doubled band would change the alpha by more than the one step that rounding may
        // cost.
        for (int y = 0; y < whole.Height; y++) Assert.InRange(bands.GetPixel(60, y).Alpha - whole.GetPixel(60, y).Alpha, -1, 1);
        // The line of the ring passes through (60, 20), as 60 - 40 is 20. The alpha there must be
        // partial, since a full or empty pixel could hide a seam.
        Assert.InRange(whole.GetPixel(60, 20).Alpha, 1, 254);

        static SKBitmap Painted(bool isAwaited)
        {
            using var image = new Picture(new SoftRing(isAwaited)) { Size = new(120, 120) }.TakePicture();
            return SKBitmap.FromImage(image);
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    public void A_large_area_that_is_painted_in_strips_has_no_seams(float degrees)
    {
        using var disc = Outlines.Circle(0, 0, 700);
        using var gradient = Brush.Ball(-100, -100, 600, SKColors.White.WithAlpha(200), Red, Blue);
        using var paint = Brush.Fill(gradient);
        SKImageInfo size = new(900, 700);
        using SKBitmap inStrips = new(size), atOnce = new(size);
        int strips = 0;
        // The task is created without being started, because SpareCores.Run takes it over. Both
        // pictures get the same background, shift and turn, so the strips are the only difference.
        Task painting = new(() => Array.ForEach([inStrips, atOnce], picture =>
        {
            using SKCanvas canvas = new(picture);
            canvas.Clear(SKColors.Green);
            // The broken shift keeps the shape off whole pixels, where an error of a strip by a
            // fraction could go unnoticed.
            canvas.Translate(450.3f, 350.7f);
            canvas.RotateDegrees(degrees);
            if (picture == atOnce) canvas.DrawPath(disc, paint);
            else canvas.InStrips(disc.Bounds, strip =>
            {
                strips++;
                strip.DrawPath(disc, paint);
            });
        }));
        SpareCores.Run(painting);
        painting.Wait();
        // With a single strip, the comparison below would prove nothing.
        Assert.True(strips > 1);
        // No tolerance here: a gap would let the green through, and an overlap would apply the
        // translucent part of the gradient twice.
        Assert.Equal(atOnce.Bytes, inStrips.Bytes);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(1.6f)]
    public void A_picture_without_its_transparent_parts_looks_the_same(float scale)
    {
        using var game = new Headless();
        using var whole = Painted(isSparse: false);
        using var sparse = Painted(isSparse: true);
        // Two empty pictures would also be equal, so something clearly visible has to be there
        // first.
        Assert.Contains(whole.Pixels, static pixel => pixel.Alpha > 50);
        // Compares only the alpha. A part that was wrongly taken for transparent would fall short
        // by more than 3.
        Assert.All(whole.Pixels.Zip(sparse.Pixels), pair => Assert.InRange(pair.Second.Alpha - pair.First.Alpha, -3, 3));

        SKBitmap Painted(bool isSparse)
        {
            using var image = new Picture(new SoftRing(InBands: false) { HasNoCorners = isSparse }) { Size = new(120, 120) }.TakePicture(scale);
            return SKBitmap.FromImage(image);
        }
    }

    /// <summary>Where these curves touch, the library loses whole parts if it merges them in another order.</summary>
    [Theory]
    [InlineData("0,-58,13 0,58,13|-40,52,2 30,34,11 -30,12,12 30,-10,12 -26,-30,11 -36,-46,14|o -36,-48,12")]
    [InlineData("-48,-46,6 -10,-52,6 46,-44,6|46,-44,6 52,-8,6 44,14,6 52,44,6|52,44,6 20,52,6 0,44,6 -46,52,6|-46,52,6 -52,10,6 -48,-46,6" +
        "|52,44,3 62,58,1|-48,-46,3 -60,-56,1")]
    public void Merged_outlines_cover_what_each_of_them_covers(string shapes)
    {
        SKPath[] parts = [.. ShapeText.ReadAll(shapes)];
        // `apart` fills the outlines one after another and thus shows the area that each of them
        // covers. Both ways of merging are measured against it.
        byte[] apart = Paint(parts), merged = Paint(Outlines.Melt(parts)), inSteps = Paint(Outlines.MeltInSteps(parts));
        Assert.Equal((0, 0), (Missing(merged), Missing(inSteps)));

        // Counts pixels that are full when painted apart but empty when merged. Smoothed edges
        // with values in between do not count, nor does area that is added.
        int Missing(byte[] picture) => apart.Zip(picture).Count(static pixel => pixel is { First: 255, Second: 0 });

        static byte[] Paint(params SKPath[] outlines)
        {
            using SKBitmap picture = new(128, 128, SKColorType.Alpha8, SKAlphaType.Premul);
            using SKCanvas canvas = new(picture);
            canvas.Clear();
            // Moves the origin to the middle of the sheet, as the shapes have coordinates on both
            // sides of zero.
            canvas.Translate(64, 64);
            foreach (var outline in outlines) canvas.FillPath(outline, SKColors.White);
            return picture.Bytes;
        }
    }

    [Fact]
    public void A_traced_outline_has_few_points_and_fills_the_same_pixels()
    {
        using var pen = Brush.Line(Red, 11);
        pen.Style = SKPaintStyle.StrokeAndFill;
        using var ring = Outlines.Sheet(new(-60, 20, 30, 90), Outlines.Circle(-15, 55, 22));
        using var shapes = Outlines.Join([ring, Outlines.Star(-40, 75, 40, points: 5, inner: .4f), Outlines.Circle(60, 40, 8)]);
        // Turns fill and stroke into one outline, which is what the tracer gets and is later
        // compared with.
        using var line = pen.GetFillPath(shapes)!;
        using var traced = TracedOutline.Trace(line);
        // The lower limit rules out an outline that has lost its shapes, the upper one demands at
        // least half the points be saved.
        Assert.InRange(traced.PointCount, 20, line.PointCount / 2);
        // Sharp corners lose a little.
        var differences = Filled(line).Zip(Filled(traced), static (one, other) => Math.Abs(one - other)).Where(static difference => difference > 0).ToList();
        Assert.InRange(differences.Max(), 0, 90);
        // The average is taken over the pixels that differ, not the whole sheet, so the many equal
        // ones cannot hide a poor edge.
        Assert.InRange(differences.Average(), 0, 16);

        static byte[] Filled(SKPath path)
        {
            using SKBitmap sheet = new(new SKImageInfo(200, 140, SKColorType.Alpha8));
            using SKCanvas canvas = new(sheet);
            canvas.Translate(100, 10);
            canvas.FillPath(path, SKColors.Black);
            return sheet.Bytes;
        }
    }

    /// <summary>A soft edge is painted smaller and enlarged, also where the clip cuts through it.</summary>
    [Theory]
    [InlineData(SKPaintStyle.Fill, 1)]
    [InlineData(SKPaintStyle.StrokeAndFill, -1.6f)]
    public void A_soft_shape_looks_as_if_it_was_painted_in_full_size(SKPaintStyle style, float scale)
    {
        const float softness = 9;
        using var path = SKPath.ParseSvgPathData("M 20 20 L 90 35 L 40 95 Z")!;
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, softness);
        var full = Painted((canvas, paint) =>
        {
            paint.MaskFilter = blur;
            canvas.DrawPath(path, paint);
        });
        var enlarged = Painted((canvas, paint) => canvas.DrawSoft(path, paint, softness));
        // Makes sure that the shape has a solid core inside the clip before the two are compared.
        Assert.Contains(full, static pixel => pixel.Alpha > 200);
        Assert.All(full.Zip(enlarged), pair => Assert.InRange(pair.Second.Alpha - pair.First.Alpha, -12, 12));

        SKColor[] Painted(Action<SKCanvas, SKPaint> draw)
        {
            using SKBitmap sheet = new(300, 300);
            using SKCanvas canvas = new(sheet);
            using var paint = Brush.Line(Red, 12);
            paint.Style = style;
            // A negative scale mirrors the shape to the left of the origin, so the origin moves to
            // the right edge first: x = 20 at -1.6 lands on 300 - 32 = 268.
            canvas.Translate(scale < 0 ? 300 : 0, 0);
            canvas.Scale(scale, Math.Abs(scale));
            // Set after the scale and so in the units of the shape. It cuts off the corner at (20,
            // 20) and the tip at (40, 95), and the soft edge runs into the clip on both sides.
            canvas.ClipRect(new(30, 0, 200, 70));
            draw(canvas, paint);
            return sheet.Pixels;
        }
    }

    [Theory]
    [InlineData(0xFFFFFFFF, .35f, 0)]
    [InlineData(0xFF8040C0, 0, 0)]
    [InlineData(0xFFFFC080, .5f, .6f)]
    public void A_picture_in_another_light_looks_as_the_library_would_draw_it(uint tint, float white, float dark)
    {
        using var game = new Headless();
        Artworks.OnDemand = false;
        Motley art = new();
        art.Prepare().Wait();
        using LightPaint light = new();
        using SKBitmap drawn = new(40, 20), expected = new(40, 20);
        using SKCanvas canvas = new(drawn), library = new(expected);
        // The paint must carry a light at all, otherwise both ways would draw the plain picture
        // and agree.
        Assert.NotNull(light.Mix(tint, white, dark));

        Artworks.DrawWhole(canvas, sheet => art.Draw(sheet, light));
        // Draws the very picture that was painted for scale 1, pixel by pixel with the same paint,
        // so only the mixing of light can differ. The loop below then compares each colour
        // channel, with 3 steps for rounding.
        library.DrawImage(Artworks.Share(art).For(1).Picture, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest), light);

        foreach (var (one, other) in expected.Bytes.Zip(drawn.Bytes)) Assert.InRange(other - one, -3, 3);
    }

    [Theory]
    [InlineData(201, 301)]
    [InlineData(1501, 1001)]
    public void A_new_picture_is_empty_though_its_memory_held_another(int width, int height)
    {
        for (int i = 0; i < 3; i++)
        {
            // Only one point is drawn and the canvas is not cleared by the test. Any other
            // coloured pixel must come from earlier use of the memory.
            using var picture = PixelMemory.Paint(new(width, height), canvas => canvas.DrawPoint(width / 2, height / 2, SKColors.Red));
            using var pixels = SKBitmap.FromImage(picture);
            Assert.Equal(1, pixels.Pixels.Count(static pixel => pixel != SKColor.Empty));
            // Fills a picture of the same size with blue and gives it back at once, so that the
            // next round may receive this memory. The first round has no such predecessor, hence
            // the three.
            PixelMemory.Paint(new(width, height), static canvas => canvas.Clear(SKColors.Blue)).Dispose();
        }
    }

    [Fact]
    public void A_picture_that_takes_long_pauses_between_two_strokes_while_a_frame_is_painted()
    {
        using var game = new Headless();
        Artworks.OnDemand = false;
        using SemaphoreSlim begun = new(0), gate = new(0);
        var painting = new TwoStrokes(begun, gate).Prepare();
        // From here on, the first stroke is done and the painter waits at the gate, so the pause
        // is sure to begin between the strokes.
        Assert.True(begun.Wait(TimeSpan.FromMinutes(1)));

        SpareCores.ArePaused = true;
        gate.Release();
        bool isPaintedMeanwhile = painting.Wait(TimeSpan.FromMilliseconds(100));
        // Ends the pause before the asserts. A failing one would otherwise leave the static switch
        // on and the painters halted for later tests.
        SpareCores.ArePaused = false;

        Assert.False(isPaintedMeanwhile);
        Assert.True(painting.Wait(TimeSpan.FromMinutes(1)));
    }

    /// <summary>Its light reaches over several bands.</summary>
    sealed record SoftRing(bool InBands) : Artwork
    {
        public bool HasNoCorners { get; init; }

        public override SKRect Bounds => new(0, 0, 120, 120);

        protected internal override bool IsAwaited => InBands;

        protected internal override bool IsSparse => HasNoCorners;

        public override void Paint(SKCanvas canvas)
        {
            using var paint = Brush.Line(Red, 8);
            // The filter is disposed right after the circle is drawn, and it has to live that long
            // because the paint uses it.
            using (paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 9)) canvas.DrawCircle(60, 60, 40, paint);
        }
    }

    sealed record Motley : Artwork
    {
        public override SKRect Bounds => new(0, 0, 40, 20);

        public override void Paint(SKCanvas canvas)
        {
            using SKPaint paint = new();
            for (int x = 0; x < 40; x++)
            {
                // The factors give each column its own colour. Blue passes 255 from x = 7 on,
                // where 259 wraps to 3, and alpha falls from 255 to 138, so translucent pixels are
                // covered too.
                paint.Color = new((byte)(x * 6), (byte)(255 - x * 5), (byte)(x * 37), (byte)(255 - x * 3));
                canvas.DrawRect(x, 0, 1, 20, paint);
            }
        }
    }

    sealed record TwoStrokes(SemaphoreSlim Begun, SemaphoreSlim Gate) : Artwork
    {
        public override SKRect Bounds => new(0, 0, 20, 20);

        public override void Paint(SKCanvas canvas)
        {
            using var box = Outlines.Box(Bounds);
            canvas.FillPath(box, Red);
            Begun.Release();
            // The time limit lets the painter go on if the test fails before it opens the gate.
            Gate.Wait(TimeSpan.FromMinutes(5));
            canvas.StrokePath(box, SKColors.White, 2);
        }
    }
}
