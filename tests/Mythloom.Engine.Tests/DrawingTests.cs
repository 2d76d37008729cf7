/*
 * Checks what the engine draws by reading pixels back, and also when it paints, how often and at
 * which scale. Colours takes a picture of one node, while DrawFrame steps a game and draws the
 * stage on a small bitmap through Artworks.DrawWhole; tests of single artworks call Draw
 * themselves. The artworks at the end serve as probes: some hold a painter at a semaphore, others
 * record their paintings. Tests that need control over the painters set the static
 * Artworks.OnDemand to false after making their Headless game, and then wait with Artworks.Finish
 * or until Artworks.IsSettled.
 */
using System.Numerics;
using Material.Icons;
using Mythloom.Spare;
using SkiaSharp;

namespace Mythloom.Tests.Engine;

public class DrawingTests
{
    /// <summary>
    /// None is fully transparent, so a pixel equals it only where nothing visible was drawn. Most
    /// tests compare these colours exactly, alpha included.
    /// </summary>
    static readonly SKColor Red = SKColors.Red, Blue = SKColors.Blue, None = SKColors.Empty;

    /// <summary>Positions are counted from the upper left corner of the picture.</summary>
    static SKColor[] Colours(Node node, params (int X, int Y)[] places)
    {
        using var image = node.TakePicture();
        using var bitmap = SKBitmap.FromImage(image);
        return [.. places.Select(place => bitmap.GetPixel(place.X, place.Y))];
    }

    /// <summary>Runs a frame, draws it as for a window, and returns a colour in its upper left corner.</summary>
    static SKColor DrawFrame(Headless game)
    {
        game.Step();
        return DrawAgain();
    }

    /// <summary>The same at the same moment, for a picture that other threads are still painting.</summary>
    static SKColor DrawAgain()
    {
        using SKBitmap screen = new(40, 20);
        using SKCanvas canvas = new(screen);
        // After clearing, the pixel at (10, 10) reads None if nothing covers it, which several
        // tests expect.
        canvas.Clear();
        Artworks.DrawWhole(canvas, Stage.Draw);
        return screen.GetPixel(10, 10);
    }

    [Theory]
    [InlineData(PictureFill.FromLeft, true, false, true, false)]
    [InlineData(PictureFill.FromTop, true, true, false, false)]
    [InlineData(PictureFill.Clockwise, false, true, false, true)]
    [InlineData(PictureFill.CounterClockwise, true, false, true, false)]
    public void Bars_and_rings_show_their_part(PictureFill from, params bool[] seen)
    {
        // The four places lie in the upper left, upper right, lower left and lower right quarter.
        // Half of a clockwise ring starts at the top and runs down the right side, so the second
        // and fourth are seen; counter-clockwise, it is the first and third.
        var half = new Picture(Red) { Size = new(100, 100), Filled = .5f, FillFrom = from };
        Assert.Equal(seen.Select(shows => shows ? Red : None), Colours(half, (30, 20), (70, 20), (30, 80), (70, 80)));
    }

    [Fact]
    public void Artworks_stretch_tile_or_keep_their_borders()
    {
        using var game = new Headless();
        var art = new Framed();
        var native = new Picture(art);
        // No size was given, so Rebuild takes that of the artwork's bounds, 20 x 20.
        native.Rebuild();
        Assert.Equal(new(20, 20), native.Size);

        Picture Shown(PictureMode mode) => new(art) { Size = new(100, 40), Mode = mode, Slices = new(4) };
        (int, int)[] places = [(2, 20), (8, 20), (22, 20), (50, 20), (98, 20)];
        // Stretching from 20 to 100 makes the frame 4 * 5 = 20 wide at the sides. So x = 8 is
        // still red and x = 22 is blue.
        Assert.Equal([Red, Red, Blue, Blue, Red], Colours(Shown(PictureMode.Stretched), places));
        // With slices of 4, the frame keeps its width and only the middle is stretched: x = 8 is
        // blue already, and only the last 4 pixels from x = 96 are red on the right.
        Assert.Equal([Red, Blue, Blue, Blue, Red], Colours(Shown(PictureMode.Sliced), places));
        // The whole artwork fits into a height of 40 as a square of 40 x 40 in the middle, from x
        // = 30 to 70. Of the five places, only x = 50 lies in it.
        Assert.Equal([None, None, None, Blue, None], Colours(Shown(PictureMode.Whole), places));
        // The tiles repeat every 20 pixels, so x = 22 shows what lies at x = 2, and (30, 30) what
        // lies at (10, 10).
        Assert.Equal([Red, Blue, Red, Blue], Colours(Shown(PictureMode.Tiled), (2, 10), (8, 10), (22, 10), (30, 30)));

        var silhouette = Shown(PictureMode.Stretched);
        silhouette.Colour = SKColors.Black;
        silhouette.Alpha = .5f;
        // Without a colour, this place would be blue, as above. Black leaves nothing of it, and
        // half of 255 is cut down to 127.
        Assert.Equal(SKColors.Black.WithAlpha(127), Colours(silhouette, (50, 20))[0]);
    }

    [Fact]
    public void A_picture_that_several_threads_paint_has_no_seams()
    {
        using var game = new Headless();
        using var whole = Painted(isAwaited: false);
        using var bands = Painted(isAwaited: true);
        // The column x = 60 runs through the centre of the ring from top to bottom, and so through
        // every band that lies across it. One step of alpha is allowed for rounding.
        for (int y = 0; y < whole.Height; y++) Assert.InRange(bands.GetPixel(60, y).Alpha - whole.GetPixel(60, y).Alpha, -1, 1);
        // Two empty pictures would also be alike. This place is on the upper arc, 40 above the
        // centre, where the blurred line has to be visible but not opaque.
        Assert.InRange(whole.GetPixel(60, 20).Alpha, 1, 254);

        static SKBitmap Painted(bool isAwaited)
        {
            using var image = new Picture(new SoftRing(isAwaited)) { Size = new(120, 120) }.TakePicture();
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
        byte[] apart = Paint(parts), merged = Paint(Outlines.Melt(parts)), inSteps = Paint(Outlines.MeltInSteps(parts));
        Assert.Equal((0, 0), (Missing(merged), Missing(inSteps)));

        // Counts the pixels that are fully covered when each outline is painted by itself, but
        // empty after merging. Pixels that are covered in part are left out, as they may differ a
        // little at the edges.
        int Missing(byte[] picture) => apart.Zip(picture).Count(static pixel => pixel is { First: 255, Second: 0 });

        static byte[] Paint(params SKPath[] outlines)
        {
            using SKBitmap picture = new(128, 128, SKColorType.Alpha8, SKAlphaType.Premul);
            using SKCanvas canvas = new(picture);
            canvas.Clear();
            // The outlines are placed around zero, so this moves the range from -64 to 64 onto the
            // picture of 128 x 128.
            canvas.Translate(64, 64);
            foreach (var outline in outlines) canvas.FillPath(outline, SKColors.White);
            return picture.Bytes;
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
        Task painting = new(() => Array.ForEach([inStrips, atOnce], picture =>
        {
            using SKCanvas canvas = new(picture);
            canvas.Clear(SKColors.Green);
            // The fractions keep the disc off the pixel grid, so that a strip that starts at a
            // slightly different offset would show in the bytes. The disc has a radius of 700 and
            // reaches beyond the picture on all sides.
            canvas.Translate(450.3f, 350.7f);
            canvas.RotateDegrees(degrees);
            // Both pictures get the same ground, matrix and paint. They differ only in whether the
            // disc is drawn once or once for each strip.
            if (picture == atOnce) canvas.DrawPath(disc, paint);
            else canvas.InStrips(disc.Bounds, strip =>
            {
                strips++;
                strip.DrawPath(disc, paint);
            });
        }));
        // The task was created but not started. It has to be handed to SpareCores first, as
        // waiting for a task that nobody starts would never end.
        SpareCores.Run(painting);
        painting.Wait();
        // If the area was not divided, the comparison below would prove nothing.
        Assert.True(strips > 1);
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
        // Makes sure that the ring is visible at all, since two empty pictures would pass the
        // comparison as well.
        Assert.Contains(whole.Pixels, static pixel => pixel.Alpha > 50);
        Assert.All(whole.Pixels.Zip(sparse.Pixels), pair => Assert.InRange(pair.Second.Alpha - pair.First.Alpha, -3, 3));

        SKBitmap Painted(bool isSparse)
        {
            // InBands is off in both cases, so only IsSparse differs. At a scale of 1.6, the
            // picture has 192 x 192 pixels instead of 120 x 120, so the parts left out end at
            // other places.
            using var image = new Picture(new SoftRing(InBands: false) { HasNoCorners = isSparse }) { Size = new(120, 120) }.TakePicture(scale);
            return SKBitmap.FromImage(image);
        }
    }

    [Fact]
    public void The_hole_of_an_inverted_mask_is_neither_covered_nor_pressed()
    {
        using var game = new Headless();
        var cover = new Target { Size = new(100, 100) };
        var page = Layers.Canvas().Add(new Node { Size = new(100, 100) });
        page.Add(new InvertMask { Size = new(40, 40) }.With(cover.With(new Picture(Red) { Fill = true })));
        // The hole of 40 x 40 lies in the middle of the page and covers 30 to 70 in the picture.
        // The place at 10 is outside it and the one at 50 inside.
        Assert.Equal([Red, None], Colours(page, (10, 50), (50, 50)));

        // Nodes count from their centre, unlike pictures. So (0, 0) is in the hole, and (40, 0)
        // lies beyond its half width of 20 but still on the cover, whose half width is 50.
        game.Tap(page.ToScreen(new(0, 0)));
        Assert.Equal(0, cover.Clicks);
        game.Tap(page.ToScreen(new(40, 0)));
        Assert.Equal(1, cover.Clicks);
    }

    [Fact]
    public void What_a_mask_cuts_off_is_neither_seen_nor_pressed()
    {
        using var game = new Headless();
        var wide = new Target { Size = new(200, 40) };
        var mask = Layers.Canvas().Add(new Mask { Size = new(100, 100), Padding = new(10, 0, 0, 0) }.With(wide.With(new Picture(Red) { Fill = true })));
        // The first place lies in the left padding of 10. The last one is inside the mask but
        // above the target, which is only 40 high and covers y 30 to 70.
        Assert.Equal([None, Red, None], Colours(mask, (5, 50), (15, 50), (50, 10)));

        // Only the first tap counts. The second hits the target, which reaches to 100, but lies
        // outside the mask, which ends at 50. The third is at x = 5 of the picture and thus in the
        // padding.
        game.Tap(mask.ToScreen(new(0, 0)));
        game.Tap(mask.ToScreen(new(80, 0)));
        game.Tap(mask.ToScreen(new(-45, 0)));
        Assert.Equal(1, wide.Clicks);
    }

    [Fact]
    public void What_is_painted_ahead_is_painted_once_for_the_window_it_opens_in()
    {
        using var game = new Headless(width: 960, height: 540);
        Artworks.OnDemand = false;
        var art = new Counted(new());
        // The painting is finished before any node shows the artwork. The frames below would add a
        // second entry if the picture made ahead did not fit the scale of this smaller window.
        art.Prepare().Wait();
        Layers.Canvas().Add(new Picture(art));
        for (int i = 0; i < 30; i++)
        {
            game.Step();
            game.Picture("painted ahead");
            Artworks.Finish().Wait();
        }
        Assert.Single(art.Paintings);
    }

    [Fact]
    public void A_picture_that_got_no_memory_is_painted_a_moment_later()
    {
        using Headless game = new();
        Artworks.OnDemand = false;
        // A square with this side has 2^40 pixels, which at four bytes each is far more than can
        // be had. The array is shared with the artwork, so the test can shrink it later without
        // making another artwork.
        float[] side = [1 << 20];
        Resized art = new(side);
        // Wait wraps the failure of the painting in an AggregateException, so the type is checked
        // on its inner exception.
        var error = Assert.Throws<AggregateException>(art.Prepare().Wait);
        Assert.IsType<InsufficientMemoryException>(error.InnerException);
        side[0] = 100;
        // Time has to pass in the game before the same artwork is asked for again. The last Wait
        // is the check: it would throw if the painting failed once more.
        game.Run(seconds: 2);
        art.Prepare().Wait();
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
        // The fully covered middle must be there, or two empty sheets would count as alike.
        Assert.Contains(full, static pixel => pixel.Alpha > 200);
        Assert.All(full.Zip(enlarged), pair => Assert.InRange(pair.Second.Alpha - pair.First.Alpha, -12, 12));

        SKColor[] Painted(Action<SKCanvas, SKPaint> draw)
        {
            using SKBitmap sheet = new(300, 300);
            using SKCanvas canvas = new(sheet);
            using var paint = Brush.Line(Red, 12);
            paint.Style = style;
            // A negative scale mirrors the shape to the left of zero. Moving by 300 brings it
            // back: with -1.6, x = 20 to 90 lands at 268 to 156.
            canvas.Translate(scale < 0 ? 300 : 0, 0);
            canvas.Scale(scale, Math.Abs(scale));
            // The clip is set after scaling, so it counts in units of the shape. It cuts off the
            // corner at x = 20 and all below y = 70, and so runs through the soft edge.
            canvas.ClipRect(new(30, 0, 200, 70));
            draw(canvas, paint);
            return sheet.Pixels;
        }
    }

    [Fact]
    public void A_traced_outline_has_few_points_and_fills_the_same_pixels()
    {
        using var pen = Brush.Line(Red, 11);
        pen.Style = SKPaintStyle.StrokeAndFill;
        using var ring = Outlines.Sheet(new(-60, 20, 30, 90), Outlines.Circle(-15, 55, 22));
        using var shapes = Outlines.Join([ring, Outlines.Star(-40, 75, 40, points: 5, inner: .4f), Outlines.Circle(60, 40, 8)]);
        using var line = pen.GetFillPath(shapes)!;
        using var traced = TracedOutline.Trace(line);
        // The upper limit demands at least half of the points to be saved; the lower one rules out
        // an outline that lost its shapes.
        Assert.InRange(traced.PointCount, 20, line.PointCount / 2);
        // Sharp corners lose a little.
        var differences = Filled(line).Zip(Filled(traced), static (one, other) => Math.Abs(one - other)).Where(static difference => difference > 0).ToList();
        Assert.InRange(differences.Max(), 0, 90);
        // Only pixels that differ are in the list, so the many equal ones do not lower the
        // average.
        Assert.InRange(differences.Average(), 0, 16);

        static byte[] Filled(SKPath path)
        {
            using SKBitmap sheet = new(new SKImageInfo(200, 140, SKColorType.Alpha8));
            using SKCanvas canvas = new(sheet);
            // The shapes reach to the left of zero and are moved into the sheet, as pixels outside
            // it would not be compared.
            canvas.Translate(100, 10);
            canvas.FillPath(path, SKColors.Black);
            return sheet.Bytes;
        }
    }

    /// <summary>Only while it flies, it is drawn less smoothly.</summary>
    [Fact]
    public void A_turned_picture_looks_the_same_while_it_rests()
    {
        using var game = new Headless(width: 200, height: 200);
        Artworks.OnDemand = false;
        var kept = Layers.Canvas().Add(new Cached { Size = new(500, 300), Angle = 20, Alpha = .7f });
        kept.Add(new Picture(Red) { Size = new(300, 100), Place = new(40, 60) });
        // This first frame is the measure for the following thirty. The branch does not change in
        // between, so neither finished paintings nor passing time may be seen.
        var first = DrawTurned(game);
        for (int i = 0; i < 30; i++)
        {
            AssertAlike(first, DrawTurned(game));
            Artworks.Finish().Wait();
        }
        kept.Angle = 40;
        var turned = DrawTurned(game);
        Assert.NotEqual(first, turned);
        for (int i = 0; i < 30; i++) AssertAlike(turned, DrawTurned(game));

        // One frame at another place is enough to count as flying. Back at the old place, the
        // first frame is still rough, and the second must be equal to the one before the flight.
        kept.Place = new(90, 0);
        DrawTurned(game);
        kept.Place = default;
        Assert.NotEqual(turned, DrawTurned(game));
        // Otherwise it would stay like this if nothing else moves.
        Assert.False(Artworks.IsSettled);
        Assert.Equal(turned, DrawTurned(game));
        Assert.True(Artworks.IsSettled);

        static void AssertAlike(SKColor[] expected, SKColor[] actual)
        {
            // Only alpha is compared, with a tolerance of 2 steps in either direction.
            for (int i = 0; i < expected.Length; i++) Assert.InRange(actual[i].Alpha, expected[i].Alpha - 2, expected[i].Alpha + 2);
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
        // Mix has to set up the light before it is used. The same object is then handed to the
        // engine and to the library, so both work with the same values.
        Assert.NotNull(light.Mix(tint, white, dark));

        Artworks.DrawWhole(canvas, sheet => art.Draw(sheet, light));
        library.DrawImage(Artworks.Share(art).For(1).Picture, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest), light);

        // Compares each byte, hence each channel including alpha, with a tolerance of 3.
        foreach (var (one, other) in expected.Bytes.Zip(drawn.Bytes)) Assert.InRange(other - one, -3, 3);
    }

    [Fact]
    public void A_turned_picture_that_moves_within_a_cached_one_stays_smooth()
    {
        using var game = new Headless(width: 200, height: 200);
        Artworks.OnDemand = false;
        var turned = new Cached { Size = new(500, 300), Angle = 20 };
        turned.Add(new Picture(Red) { Size = new(300, 100) });
        // The outer branch fills the canvas and stays where it is, while the inner one moves
        // within it. Each movement therefore changes what the outer one contains.
        Layers.Canvas().Add(new Cached { Fill = true }).Add(turned);
        var first = DrawTurned(game);
        turned.Place = new(90, 0);
        Assert.NotEqual(first, DrawTurned(game));
        turned.Place = default;
        Assert.Equal(first, DrawTurned(game));
    }

    static SKColor[] DrawTurned(Headless game)
    {
        // Each call advances the game before drawing, so two calls in a row are two frames and not
        // two views of the same one.
        game.Step();
        using SKBitmap screen = new(200, 200);
        using SKCanvas canvas = new(screen);
        Artworks.DrawWhole(canvas, Stage.Draw);
        return screen.Pixels;
    }

    /// <summary>Together they need more than the sheet on which they lie.</summary>
    [Fact]
    public void Pictures_of_a_frame_never_share_memory_while_they_are_seen()
    {
        const int size = 1 << 20;
        Queue<nint> seen = [];
        for (int i = 0; i < 40; i++)
        {
            nint taken = FrameMemory.TakeForFrame(size);
            // The addresses must be at least one block apart, in whichever order they lie;
            // otherwise two pictures in use would overlap.
            Assert.All(seen, other => Assert.True(Math.Abs(other - taken) >= size));
            // Blocks go back in the order in which they were taken. From the tenth on, each round
            // returns one and keeps nine, except for round 20, which returns them all and starts
            // again from none.
            seen.Enqueue(taken);
            // Once in between, none is left.
            while (seen.Count > (i == 20 ? 0 : 9)) FrameMemory.Return(seen.Dequeue(), size);
        }
        foreach (nint block in seen) FrameMemory.Return(block, size);
    }

    [Fact]
    public void A_turned_picture_may_touch_the_edge_of_the_window()
    {
        using var game = new Headless();
        Artworks.OnDemand = false;
        Cut art = new("M 0 0 H 100 V 100 H 0 Z");
        art.Prepare().Wait();
        using SKBitmap screen = new(40, 20);
        using SKCanvas canvas = new(screen);
        // One corner stays at (x, 0), and the others lie about 50 to the left and 87 to the right
        // of it. The 240 steps thus lead the square from outside the left edge, across the canvas,
        // to outside the right edge.
        for (int x = -120; x < 120; x++)
        {
            // The canvas is used again for each step, so without the reset the translations and
            // turns would add up.
            canvas.ResetMatrix();
            canvas.Translate(x, 0);
            canvas.RotateDegrees(30);
            Assert.True(Artworks.DrawWhole(canvas, sheet => Assert.True(art.Draw(sheet))));
        }
    }

    /// <summary>Otherwise each new number on the screen would make the whole frame take twice as long to paint.</summary>
    [Fact]
    public void A_frame_that_waited_for_a_picture_is_only_painted_once()
    {
        using var game = new Headless();
        Artworks.OnDemand = false;
        using SemaphoreSlim gate = new(0);
        Layers.Canvas().Add(new Picture(Blue) { Fill = true }, new Picture(new Slow(gate, Red)) { Anchor = Anchor.TopLeft });
        game.Step();
        using SKNoDrawCanvas dropped = new(200, 200);
        using SKBitmap screen = new((int)Stage.PixelSize.X, (int)Stage.PixelSize.Y);
        using SKCanvas second = new(screen);
        int restarts = 0;
        // The discarded canvas takes the first attempt, which lacks the slow picture. Once that is
        // painted, the frame is drawn again on the canvas that this function returns, and it may
        // be asked for only once.
        Artworks.DrawWhole(dropped, DrawThenPaint, restart: () =>
        {
            restarts++;
            return second;
        });
        Assert.Equal(1, restarts);
        Assert.Equal(Blue, screen.GetPixel(screen.Width / 2, screen.Height / 2));

        void DrawThenPaint(SKCanvas canvas)
        {
            Stage.Draw(canvas);
            // Opening the gate here, after the stage was drawn, ensures that the picture was still
            // missing in the first pass.
            gate.Release();
        }
    }

    /// <summary>
    /// Without a graphics card, pictures are turned by the engine and not by the library, also where the edge of the canvas cuts through them.
    /// </summary>
    [Theory]
    [InlineData("M 4 4 L 90 96 L 30 70 Z", 1, 1)]
    [InlineData("M 0 0 H 100 V 100 H 0 Z M 50 12 L 12 50 L 50 88 L 88 50 Z", -1, 1)]
    [InlineData("M 0 0 H 101 V 99 H 0 Z", .7f, 1.3f)]
    public void A_turned_picture_looks_as_the_library_would_draw_it(string shape, float scaleX, float scaleY)
    {
        // At slanted edges, the library counts how much of a pixel is covered.
        const int atEdge = 48, inside = 4;
        using var game = new Headless();
        Artworks.OnDemand = false;
        Cut art = new(shape);
        using SKBitmap drawn = new(200, 200), expected = new(200, 200);
        using SKPaint smooth = new() { IsAntialias = true };
        art.Prepare().Wait();
        for (int angle = 5; angle < 360; angle += 35)
        {
            Paint(drawn, canvas => Artworks.DrawWhole(canvas, sheet => art.Draw(sheet)));
            Paint(expected, canvas => canvas.DrawImage(Artworks.Share(art).For(1).Picture, 0, 0, new SKSamplingOptions(SKFilterMode.Linear), smooth));
            int[] differences = [.. expected.Pixels.Zip(drawn.Pixels, static (one, other) => Math.Abs(one.Green - other.Green))];
            Assert.InRange(differences.Max(), 0, atEdge);
            Assert.InRange(differences.Count(static difference => difference > inside), 0, 900);

            void Paint(SKBitmap sheet, Action<SKCanvas> draw)
            {
                using SKCanvas canvas = new(sheet);
                canvas.Clear(SKColors.Green);
                canvas.Translate(120, 70);
                canvas.RotateDegrees(angle);
                canvas.Scale(scaleX, scaleY);
                draw(canvas);
            }
        }
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void A_frame_goes_on_without_a_slow_picture_and_a_kept_branch_is_only_seen_whole(bool isKept, bool mayComeLate)
    {
        using var game = new Headless();
        Artworks.OnDemand = false;
        using SemaphoreSlim gate = new(0);
        var picture = new Picture(new Slow(gate, Red)) { Anchor = Anchor.TopLeft };
        var branch = Layers.Canvas().Add(isKept ? new Cached { MayComeLate = mayComeLate } : new Node());
        (branch.Anchor, branch.Size) = (Anchor.TopLeft, new(40, 20));
        branch.Add(new Picture(SKColors.White) { Fill = true }, picture);
        game.Step();
        // The white ground is ready at once. The plain branch shows it alone, whereas the cached
        // one stays empty until all its parts are there. Neither frame counts as whole.
        Assert.Equal((isKept ? None : SKColors.White, false), Frame());

        Release();
        Assert.Equal((Red, true), WholeFrame());

        picture.Art = new Slow(gate, Blue);
        // The second slow picture finds a cached branch that is complete, so its former red stays.
        // The plain branch shows its white ground again.
        Assert.Equal((isKept ? Red : SKColors.White, false), Frame());
        Release();
        Assert.Equal((Blue, true), WholeFrame());

        (SKColor, bool) WholeFrame()
        {
            // Another thread paints a branch that may come late.
            if (mayComeLate) SpinWait.SpinUntil(static () => Frame().IsWhole && Artworks.IsSettled, TimeSpan.FromMinutes(1));
            return Frame();
        }

        void Release()
        {
            // Lets exactly one painting through and waits until it is done. In the opposite order,
            // the wait would depend on a painter that is still held.
            gate.Release();
            Artworks.Finish().Wait();
        }

        static (SKColor Colour, bool IsWhole) Frame()
        {
            using SKBitmap screen = new(40, 20);
            using SKCanvas canvas = new(screen);
            canvas.Clear();
            Artworks.DrawWhole(canvas, Stage.Draw);
            // IsWhole is read directly after drawing, so it tells about this very frame.
            return (screen.GetPixel(10, 10), Artworks.IsWhole);
        }
    }

    [Fact]
    public void A_branch_that_is_switched_off_while_it_is_painted_comes_back_with_its_last_change()
    {
        using var game = new Headless();
        Artworks.OnDemand = false;
        var branch = Layers.Canvas().Add(new Cached { MayComeLate = true, Anchor = Anchor.TopLeft, Size = new(40, 20) });
        var picture = branch.Add(new Picture(SKColors.White) { Fill = true });
        Assert.Equal(SKColors.White, LastFrame());

        picture.Colour = Red;
        // This frame takes notice of the change and may start the painting of the branch.
        // Switching off and on follows without a frame in between, and the branch must not come
        // back with its white picture.
        DrawFrame(game);
        branch.On = false;
        branch.On = true;
        Assert.Equal(Red, LastFrame());

        SKColor LastFrame()
        {
            // Waits until the branch is visible and nothing is left to do, then takes one more
            // frame. Each attempt also steps the game.
            SpinWait.SpinUntil(() => DrawFrame(game) != None && Artworks.IsSettled, TimeSpan.FromMinutes(1));
            return DrawFrame(game);
        }
    }

    [Fact]
    public void Pictures_that_left_the_screen_are_released_when_memory_is_short()
    {
        const long muchMemory = 1L << 40;
        using var game = new Headless();
        Artworks.OnDemand = false;
        using SemaphoreSlim gate = new(4);
        // All four are equal in size but differ in colour, and the gate has one pass for each.
        // They stand for a picture that is held, one that left the screen, one that is seen and
        // one that was painted ahead but never shown.
        Slow held = new(gate, SKColors.White), left = new(gate, Red), seen = new(gate, Blue), prepared = new(gate, SKColors.Green);
        held.IsHeld = true;
        var picture = Layers.Canvas().Add(new Picture(held));
        Frames();
        picture.Art = left;
        Frames();
        picture.Art = seen;
        prepared.Prepare();
        Frames();

        // The huge value means that memory is plentiful, so even the picture that left must stay.
        // The negative one below means that it is short.
        Artworks.ReleaseUnseen(muchMemory);
        Assert.True(Artworks.IsPainted(left));
        Frames();
        Artworks.ReleaseUnseen(-muchMemory);

        // Only the picture that left the screen is gone. The one prepared was not shown either,
        // but it is still kept at this point.
        Assert.Equal([held, seen, prepared], new[] { held, left, seen, prepared }.Where(Artworks.IsPainted));

        // Of what is held, only the size stays at which it was seen last.
        (picture.Art, picture.Scale) = (held, new(3));
        // The first four passes are used up, and the held picture has to be painted again for its
        // new scale.
        gate.Release(2);
        for (int i = 0; i < 5; i++) Frames();
        Artworks.ReleaseUnseen(muchMemory);
        Frames();
        Artworks.ReleaseUnseen(-muchMemory);
        // At scale 3, the artwork of 20 x 20 takes 60 x 60 pixels of four bytes each, 14400 in
        // all. The total leaves no room for its copy at scale 1 or for the pictures seen and
        // prepared.
        Assert.Equal(60 * 60 * 4, Artworks.Size);

        void Frames()
        {
            using SKNoDrawCanvas nowhere = new(40, 20);
            for (int i = 0; i < 5; i++)
            {
                // Five frames with .2 seconds each, so one call lets a second pass in the game.
                // The canvas keeps no pixels, as it only matters which pictures are asked for.
                game.Run(seconds: .2);
                Artworks.DrawWhole(nowhere, Stage.Draw);
                Artworks.Finish().Wait();
            }
        }
    }

    [Fact]
    public void A_late_frame_is_not_shown_without_its_pictures_but_the_next_one_is()
    {
        using var game = new Headless();
        Artworks.OnDemand = false;
        using SemaphoreSlim gate = new(0);
        Layers.Canvas().Add(new Picture(new Slow(gate, Red)));
        game.Step();
        using SKBitmap screen = new(40, 20);
        using SKCanvas canvas = new(screen);

        // Both calls have no time to wait for the picture. The declaration runs from left to
        // right, so the first variable holds the result of the earlier frame.
        bool isFirstShown = Artworks.DrawWhole(canvas, Stage.Draw, TimeSpan.Zero), isSecondShown = Artworks.DrawWhole(canvas, Stage.Draw, TimeSpan.Zero);

        // Opens the gate before the assertion, so that the painter is released whether or not it
        // holds.
        gate.Release();
        Assert.Equal((false, true), (isFirstShown, isSecondShown));
    }

    [Fact]
    public void A_picture_that_waits_for_a_painter_is_only_painted_for_the_latest_size_of_the_window()
    {
        using var game = new Headless();
        Artworks.OnDemand = false;
        using SemaphoreSlim gate = new(0);
        // More than there are painters.
        int others = 2 * Environment.ProcessorCount + 3;
        // Records are compared by value, so each of these needs a colour of its own to count as a
        // separate picture. Together they keep all painters busy, and the one that follows has to
        // queue.
        for (int i = 0; i < others; i++) Layers.Canvas().Add(new Picture(new Slow(gate, new((uint)i))) { Anchor = Anchor.TopLeft });
        List<float> scales = [];
        Layers.Canvas().Add(new Picture(new Scaled(scales)) { Anchor = Anchor.TopLeft });
        DrawFrame(game);

        // The window becomes twice as large while the last picture still waits in the queue. If
        // its first request at scale 1 were carried out too, the list would hold 1 as well as 2.
        Window.Resize(new(3840, 2160));
        for (int i = 0; i < 20; i++) DrawFrame(game);
        // More passes than pictures, since the held ones may have to be painted for both sizes.
        gate.Release(10 * others);
        Artworks.Finish().Wait();
        Assert.Equal([2], scales);
    }

    [Fact]
    public void A_picture_that_nobody_needs_any_more_is_not_painted()
    {
        const long muchMemory = 1L << 40;
        using var game = new Headless();
        Artworks.OnDemand = false;
        using SemaphoreSlim gate = new(0);
        // More than there are painters.
        int others = 2 * Environment.ProcessorCount + 3;
        // With 8 processors, these are 19 pictures that all wait at the gate, so the one prepared
        // after them does not get its turn.
        for (int i = 0; i < others; i++) new Slow(gate, new((uint)i)).Prepare();
        List<float> scales = [];
        var painting = new Scaled(scales).Prepare();
        game.Run(seconds: 4);
        // No node shows the picture. After four seconds of the game, the two calls, first with
        // plenty of memory and then with none, have to make the engine give it up.
        Artworks.ReleaseUnseen(muchMemory);
        Artworks.ReleaseUnseen(-muchMemory);
        // The task must end by itself while the gate is still closed, although the picture was not
        // painted. The result is kept until the painters are released.
        bool isOver = painting.Wait(TimeSpan.FromMinutes(1));
        gate.Release(others);
        Assert.True(isOver);
        Assert.Empty(scales);
    }

    [Fact]
    public void A_growing_picture_with_a_substitute_is_only_painted_for_the_size_at_which_it_rests()
    {
        using var game = new Headless();
        Artworks.OnDemand = false;
        List<float> scales = [];
        // A figure draws its light twice in a frame as long as it is not painted.
        var figure = Layers.Canvas().Add(new Node { Anchor = Anchor.TopLeft });
        // Both artworks share the list and have equal values, so they count as the same picture,
        // and one painting has to serve both nodes.
        for (int i = 0; i < 2; i++) figure.Add(new Picture(new Scaled(scales) { IsReplaced = true }));
        for (int i = 0; i < 10; i++)
        {
            // The scale grows from 1 by .125 in each frame, reaches 2 in the ninth and stays there
            // in the tenth. Only this last size may be painted, none of the eight before it.
            figure.Scale = new(Math.Min(1 + .125f * i, 2));
            DrawFrame(game);
        }
        Artworks.Finish().Wait();
        Assert.Equal([2], scales);
    }

    [Fact]
    public void The_picture_on_a_card_is_only_painted_for_the_sizes_at_which_the_card_rests()
    {
        using var game = new Headless();
        Artworks.OnDemand = false;
        List<float> scales = [];
        var card = Layers.Canvas().Add(new Cached { LeastScale = .75f, Stretch = 2, Anchor = Anchor.TopLeft, Size = new(20) });
        card.Add(new Picture(new Scaled(scales)));
        // It flies into the hand, is enlarged there, and changes on its way to the pile.
        foreach (float scale in (float[])[.1f, .4f, .75f, 1, 1.125f]) Show(scale);
        // Up to here, the picture was painted once, for .75: the scales .1 and .4 are raised to
        // LeastScale, and 1 and 1.125 were passed in flight. After half a second at 1.125, it is
        // painted for that scale.
        game.Run(seconds: .5);
        Show(1.125f);
        card.LeastScale = 0;
        foreach (float scale in (float[])[1, .9f, .8f])
        {
            // A new size changes the card in each step, so it has to be painted anew itself. Its
            // picture must nevertheless get along with what was painted for 1.125.
            card.Size += Vector2.One;
            Show(scale);
        }
        Assert.Equal([.75f, 1.125f], scales);
        game.Run(seconds: .5);
        Show(.8f);
        Assert.Equal([.75f, 1.125f, .8f], scales);

        void Show(float scale)
        {
            card.Scale = new(scale);
            // Three frames at the same scale without a pause do not count as rest. That only comes
            // with the half seconds above.
            for (int i = 0; i < 3; i++) DrawFrame(game);
            Artworks.Finish().Wait();
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_grows_from_nothing_never_covers_more_than_its_place(bool isKept)
    {
        using var game = new Headless();
        Artworks.OnDemand = false;
        using SemaphoreSlim gate = new(1);
        var branch = Layers.Canvas().Add(isKept ? new Cached { MayComeLate = true } : new Node());
        (branch.Anchor, branch.Pivot, branch.Size, branch.Scale) = (Anchor.TopLeft, Anchor.TopLeft, new(4), new(.02f));
        branch.Add(new Picture(new Slow(gate, Red, Side: 4)) { Anchor = Anchor.TopLeft });
        // The single pass of the gate is used up by this painting at a scale of .02. The one for
        // the full size must stay blocked.
        DrawFrame(game);
        Artworks.Finish().Wait();
        // No time passes, so that it does not count as resting at this scale, however long the painters need.
        SpinWait.SpinUntil(static () =>
        {
            DrawAgain();
            return Artworks.IsSettled;
        }, TimeSpan.FromMinutes(1));
        // The picture of the right size is still being painted.
        branch.Scale = Vector2.One;
        // At full size, the branch covers 4 x 4 from the upper left corner, so the pixel at (10,
        // 10) lies outside. A small picture of one whole pixel, enlarged by 50, would cover it.
        var beside = DrawFrame(game);
        gate.Release(10);
        Assert.Equal(None, beside);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_screen_appears_when_it_is_painted_or_after_a_moment_and_the_former_one_stays_until_then(bool isPainted)
    {
        using var game = new Headless();
        Artworks.OnDemand = false;
        using SemaphoreSlim gate = new(0);
        Screen former = new(new Picture(SKColors.White) { Fill = true });
        Screen next = new(new Picture(SKColors.Green) { Fill = true }, new Picture(new Slow(gate, Red)) { Anchor = Anchor.TopLeft });
        Layers.Canvas().Add(former);
        Assert.Equal(SKColors.White, DrawFrame(game));

        former.On = false;
        // The next screen has to know the former one, as that is already switched off and would
        // not be drawn otherwise.
        next.Former = former;
        Layers.Canvas().Add(next);
        // The green ground of the next screen is ready, but must not be seen while its slow
        // picture is missing.
        Assert.Equal(SKColors.White, DrawFrame(game));

        if (isPainted)
        {
            gate.Release();
            Artworks.Finish().Wait();
        }
        else game.Run(seconds: .2);
        // If the picture is painted, the screen appears with it. After .2 seconds it appears
        // without it, so the green ground shows at the same place.
        Assert.Equal(isPainted ? Red : SKColors.Green, DrawFrame(game));
        gate.Release();
    }

    [Fact]
    public void A_picture_that_takes_long_pauses_between_two_strokes_while_a_frame_is_painted()
    {
        using var game = new Headless();
        Artworks.OnDemand = false;
        using SemaphoreSlim begun = new(0), gate = new(0);
        var painting = new TwoStrokes(begun, gate).Prepare();
        // Waits until the first stroke is done. A pause that began earlier could stop the painter
        // before it, and the test would not show what happens between two strokes.
        Assert.True(begun.Wait(TimeSpan.FromMinutes(1)));

        SpareCores.ArePaused = true;
        gate.Release();
        bool isPaintedMeanwhile = painting.Wait(TimeSpan.FromMilliseconds(100));
        // The setting is static, so it is set back before the assertions; if one failed, other
        // tests would have to go on with paused painters.
        SpareCores.ArePaused = false;

        Assert.False(isPaintedMeanwhile);
        Assert.True(painting.Wait(TimeSpan.FromMinutes(1)));
    }

    [Theory]
    [InlineData(201, 301)]
    [InlineData(1501, 1001)]
    public void A_new_picture_is_empty_though_its_memory_held_another(int width, int height)
    {
        for (int i = 0; i < 3; i++)
        {
            // Only one pixel is painted, and the canvas is not cleared here. Any other pixel that
            // is not empty must come from a picture that used the memory before.
            using var picture = PixelMemory.Paint(new(width, height), canvas => canvas.DrawPoint(width / 2, height / 2, SKColors.Red));
            using var pixels = SKBitmap.FromImage(picture);
            Assert.Equal(1, pixels.Pixels.Count(static pixel => pixel != SKColor.Empty));
            // Fills a picture of the same size with blue and gives its memory back, so that the
            // next round may get it.
            PixelMemory.Paint(new(width, height), static canvas => canvas.Clear(SKColors.Blue)).Dispose();
        }
    }

    [Fact]
    public void Soft_light_is_seen_at_once_up_to_the_edge_and_becomes_smooth_when_it_stays()
    {
        using var game = new Headless();
        Artworks.OnDemand = false;
        CoarseLight art = new();

        var frames = Enumerable.Range(0, 20).Select(_ => Frame()).ToList();

        // The outer places must have their pure colours in all 20 frames. The right one is in the
        // last column, x = 41, where the coarse picture ends.
        Assert.All(frames, static frame => Assert.Equal((Red, Blue), (frame.Left, frame.Right)));
        // One coarse pixel is 4 wide, so x = 18 lies in the one from 16 to 20, which is wholly
        // red. Once the light is smooth, this place mixes with the blue that begins at x = 20.
        Assert.Equal(Red, frames[0].Between);
        Assert.NotEqual(Red, frames[^1].Between);

        (SKColor Left, SKColor Between, SKColor Right) Frame()
        {
            using SKBitmap screen = new(42, 20);
            using SKCanvas canvas = new(screen);
            canvas.Clear();
            game.Step();
            art.Draw(canvas);
            Artworks.Finish().Wait();
            return (screen.GetPixel(5, 10), screen.GetPixel(18, 10), screen.GetPixel(41, 10));
        }
    }

    [Fact]
    public void A_cached_branch_is_painted_anew_only_when_it_changes_inside()
    {
        using var game = new Headless(width: 192, height: 108);
        var (counter, label) = (new Target { Size = new(50, 50) }, new Label(new(20), "1"));
        var cached = Layers.Canvas().Add(new Cached { Size = new(100, 100) }.With(new Node { Fill = true }.With(counter, label)));

        int Drawings(Action change)
        {
            // Applies the change, draws one picture and returns how often the counter was drawn
            // for it. The count then starts from zero, so each call only tells about its own
            // change.
            change();
            game.Step();
            game.Picture("cached");
            int drawings = counter.Drawings;
            counter.Drawings = 0;
            return drawings;
        }

        Assert.Equal(1, Drawings(() => { }));
        Assert.Equal(0, Drawings(() => cached.Place = new(30, 40)));
        // Opacity, angle and a smaller scale can all be applied to the picture that is kept.
        Assert.Equal(0, Drawings(() =>
        {
            cached.Alpha = .5f;
            cached.Angle = 30;
            cached.Scale = new(.5f);
        }));
        Assert.Equal(1, Drawings(() => counter.Place = new(5, 0)));
        // The label changes, but the counter is drawn again too, because the branch is painted as
        // a whole.
        Assert.Equal(1, Drawings(() => label.Text = "2"));
        Assert.Equal(1, Drawings(() => label.Alpha = .3f));
        // The scale rises from .5 to 2, for which the kept picture is too small.
        Assert.Equal(1, Drawings(() => cached.Scale = new(2)));
        // The label already has this text, so setting it again is not a change.
        Assert.Equal(0, Drawings(() => label.Text = "2"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_cached_branch_is_drawn_without_its_picture_if_there_is_no_memory_for_it(bool mayComeLate)
    {
        using var game = new Headless();
        Artworks.OnDemand = false;
        // With this LeastScale, the branch of 40 x 20 would need a picture of 80000 x 40000
        // pixels, almost 13 billion bytes. These are the numbers expected in the message.
        var branch = Layers.Canvas().Add(new Cached { MayComeLate = mayComeLate, LeastScale = 2000, Anchor = Anchor.TopLeft, Size = new(40, 20) });
        branch.Add(new Picture(Red) { Fill = true });

        Assert.True(SpinWait.SpinUntil(() => DrawFrame(game) == Red, TimeSpan.FromMinutes(1)));
        // Several frames may have been drawn by now, but the failure must be reported exactly
        // once.
        Assert.Contains("80000 x 40000", Assert.Single(game.Lines).Exception!.Message);
    }

    [Fact]
    public void A_cached_branch_follows_changes_also_away_from_the_stage()
    {
        var sheet = new Picture(Red) { Size = new(10, 10) };
        var card = new Cached { Size = new(10, 10) }.With(sheet);
        Assert.Equal([Red], Colours(card, (5, 5)));
        // The card was already painted in red by the first picture. No game runs here to take
        // notice of the change, so taking the next picture has to.
        sheet.Colour = Blue;
        Assert.Equal([Blue], Colours(card, (5, 5)));
    }

    [Fact]
    public void A_mirror_shows_another_branch_over_everything_and_takes_its_presses()
    {
        using var game = new Headless();
        var original = new Target { Size = new(100, 60), Place = new(200, 100), Angle = 90 };
        original.Add(new Picture(Red) { Fill = true });
        var veil = new Picture(Blue) { Fill = true, Catches = true };
        int clicks = 0;
        var mirror = new Mirror(original) { Clicked = () => clicks++ };
        var canvas = Layers.Canvas().With(original, veil, mirror);
        game.Step();
        // The middle of the canvas is at pixel (960, 540), and y counts upwards in nodes. Turned
        // by 90 degrees, the original is 60 wide and 100 high: 45 above its centre is still red,
        // 45 beside it is the veil.
        Assert.Equal([Red, Red, Blue], Colours(canvas, (960 + 200, 540 - 100), (960 + 200, 540 - 145), (960 + 245, 540 - 100)));

        // The mirror has to follow the original to its new place. The press there goes to the
        // mirror and not to the original below.
        original.Place = new(-300, 0);
        game.Step();
        game.Tap(original.ScreenPlace);
        Assert.Equal((0, 1), (original.Clicks, clicks));
    }

    [Fact]
    public void A_node_that_cannot_draw_is_told_once_and_leaves_the_others_in_peace()
    {
        using var game = new Headless();
        var canvas = Layers.Canvas().With(new Broken(), new Picture(Red) { Fill = true });
        // The first of two drawings. The second one below meets the same broken node, yet only a
        // single line may be logged. The picture that comes after that node must still be drawn.
        canvas.TakePicture().Dispose();

        Assert.Equal([Red], Colours(canvas, (5, 5)));
        Assert.Contains("Broken", Assert.Single(game.Lines).Text);
    }

    [Fact]
    public void Icons_stand_in_texts_in_their_colour()
    {
        // Names that are not in the icon set yield null instead of an exception. The source is
        // static and is set back at the end of the test.
        TextSprites.Source = name => Enum.TryParse(name, out MaterialIconKind kind) ? new IconSprite(kind) : null;
        var label = new Label(new(40), "<#FF0000><sprite name=\"Square\"></color><sprite=Square>");
        // The first icon stands inside the colour tag and is red; the second one comes after the
        // closing tag and has the white of the label. Both ways to write a sprite are covered,
        // with and without a name attribute.
        Assert.Equal([Red, SKColors.White], Colours(label, (22, 27), (66, 27)));
        TextSprites.Source = null;
    }

    /// <summary>
    /// Goes through all values of the icon set and takes the data of its library as the measure.
    /// </summary>
    [Fact]
    public void Each_icon_is_that_of_the_set() =>
        Assert.All(Enum.GetValues<MaterialIconKind>(), static icon => Assert.Equal(MaterialIconDataProvider.GetData(icon), Icons.Data(icon)));

    [Fact]
    public void Titles_stand_where_their_letters_are()
    {
        using var game = new Headless();
        var title = new Label(new(80) { Carved = true, Colour = Red }, "I\nIII") { Size = new(400, 300), Align = Anchor.BottomRight };
        // The corners are counted from the centre of the title, with y upwards. In the picture of
        // 400 x 300, a point (x, y) is therefore found at (200 + x, 150 - y).
        var (bottomLeft, topRight, _) = title.LetterAt(0);
        var middle = (bottomLeft + topRight) / 2;
        // The text is aligned to the lower right, so the single letter of the first line stands
        // far right. Nothing may be drawn 60 to its left in the same line, nor near the upper left
        // corner.
        Assert.Equal([Red, None, None],
            Colours(title, ((int)(200 + middle.X), (int)(150 - middle.Y)), ((int)(200 + middle.X) - 60, (int)(150 - middle.Y)), (20, 50)));
    }

    /// <summary>A red frame with a width of 4 around a blue area.</summary>
    sealed record Counted(List<int> Paintings) : Artwork
    {
        public override SKRect Bounds => new(0, 0, 20, 20);

        /// <summary>
        /// Paints nothing and adds one entry instead, so the length of the list is the number of
        /// paintings.
        /// </summary>
        public override void Paint(SKCanvas canvas) => Paintings.Add(1);
    }

    sealed record Cut(string Shape) : Artwork
    {
        public override SKRect Bounds => new(0, 0, 100, 100);

        /// <summary>
        /// The shape may reach beyond the bounds or fall short of them: the one with a width of 101
        /// and a height of 99 does both.
        /// </summary>
        public override void Paint(SKCanvas canvas) => canvas.FillPath(SKPath.ParseSvgPathData(Shape)!, Red);
    }

    sealed record Motley : Artwork
    {
        public override SKRect Bounds => new(0, 0, 40, 20);

        public override void Paint(SKCanvas canvas)
        {
            using SKPaint paint = new();
            for (int x = 0; x < 40; x++)
            {
                // Each column has its own colour and opacity. The blue value wraps around at 256,
                // for example 7 * 37 = 259 gives 3, so neighbours differ strongly. Alpha falls
                // from 255 to 138.
                paint.Color = new((byte)(x * 6), (byte)(255 - x * 5), (byte)(x * 37), (byte)(255 - x * 3));
                canvas.DrawRect(x, 0, 1, 20, paint);
            }
        }
    }

    sealed record Framed : Artwork
    {
        public override SKRect Bounds => new(0, 0, 20, 20);

        public override void Paint(SKCanvas canvas)
        {
            // Red covers everything first, then blue from 4 to 16 in both directions, which leaves
            // a frame of 4.
            canvas.Clear(Red);
            using var paint = new SKPaint { Color = Blue };
            canvas.DrawRect(4, 4, 12, 12, paint);
        }
    }

    sealed class Target : Node, IClickHandler
    {
        /// <summary>
        /// Without Catches, the target would take no presses; it draws nothing itself.
        /// </summary>
        public Target() => Catches = true;

        public int Clicks, Drawings;

        public void OnClick(PointerTouch touch) => Clicks++;

        /// <summary>
        /// Counts instead of drawing, so a test can tell whether a cached branch was painted anew.
        /// </summary>
        protected override void Draw(SKCanvas canvas, Vector2 size) => Drawings++;
    }

    sealed class Broken : Node
    {
        protected override void Draw(SKCanvas canvas, Vector2 size) => throw new InvalidOperationException();
    }

    sealed record Resized(float[] Side) : Artwork
    {
        /// <summary>
        /// Read from the array each time, so the same artwork has another size as soon as a test
        /// changes the entry.
        /// </summary>
        public override SKRect Bounds => new(0, 0, Side[0], Side[0]);

        public override void Paint(SKCanvas canvas) => canvas.Clear(Red);
    }

    /// <summary>Red beside blue. In low detail, it covers only half of its last pixel.</summary>
    sealed record CoarseLight : Artwork
    {
        public override SKRect Bounds => new(0, 0, 42, 20);

        /// <summary>
        /// A quarter of the width of 42 is 10.5 pixels, which leaves the last one half covered.
        /// </summary>
        protected internal override float Detail => .25f;

        protected override bool KeepsEnlargedCopy => true;

        public override void Paint(SKCanvas canvas)
        {
            canvas.Clear(Blue);
            using var paint = Brush.Fill(Red);
            canvas.DrawRect(0, 0, 20, 20, paint);
        }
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
            // The filter is assigned and disposed in one statement, but only after the circle was
            // drawn with it.
            using (paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 9)) canvas.DrawCircle(60, 60, 40, paint);
        }
    }

    sealed class Screen : WholeNode
    {
        public Screen(params Node[] parts)
        {
            Fill = true;
            // Adds the parts from bottom to top: a later one covers those before it.
            foreach (var part in parts) Add(part);
        }
    }

    sealed record Slow(SemaphoreSlim Gate, SKColor Colour, float Side = 20) : Artwork
    {
        public override SKRect Bounds => new(0, 0, Side, Side);

        public override void Paint(SKCanvas canvas)
        {
            // The time limit only matters after a failed test, to release the painter.
            Gate.Wait(TimeSpan.FromMinutes(5));
            // Is only reached after a pass through the gate, so a test decides when the picture is
            // ready. Each painting uses up one pass, also when the same artwork is painted again
            // at another scale.
            canvas.Clear(Colour);
        }
    }

    /// <summary>Records the scales at which it is painted.</summary>
    sealed record Scaled(List<float> Scales) : Artwork
    {
        public bool IsReplaced { get; init; }

        public override SKRect Bounds => new(0, 0, 20, 20);

        protected internal override bool HasStandIn => IsReplaced;

        public override void Paint(SKCanvas canvas)
        {
            // Several painters may call this at the same time, and a list does not allow that
            // without a lock. The horizontal scale of the canvas is the one for which the engine
            // paints.
            lock (Scales) Scales.Add(canvas.TotalMatrix.ScaleX);
        }
    }

    sealed record TwoStrokes(SemaphoreSlim Begun, SemaphoreSlim Gate) : Artwork
    {
        public override SKRect Bounds => new(0, 0, 20, 20);

        public override void Paint(SKCanvas canvas)
        {
            using var box = Outlines.Box(Bounds);
            canvas.FillPath(box, Red);
            // Reports that the first stroke is done, and then waits, so that the test can set the
            // pause before the second one starts.
            Begun.Release();
            Gate.Wait(TimeSpan.FromMinutes(5));
            canvas.StrokePath(box, SKColors.White, 2);
        }
    }
}
