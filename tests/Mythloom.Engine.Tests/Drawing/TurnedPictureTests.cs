/*
 * Checks pictures that are drawn at an angle, both single artworks and cached branches of the
 * stage. The artwork tests wait for Prepare and then call Draw inside Artworks.DrawWhole on a
 * bitmap of their own; the branch tests change nodes and let DrawTurned step the game and return
 * the pixels. Each test makes its Headless game before it sets the static Artworks.OnDemand to
 * false. As DrawTurned also advances the game, the number and order of its calls belong to what is
 * tested.
 */
using SkiaSharp;
using static Mythloom.Tests.Engine.DrawingParts;

namespace Mythloom.Tests.Engine;

/// <summary>Without a graphics card, pictures are turned by the engine and not by the library.</summary>
public class TurnedPictureTests
{
    /// <summary>Also where the edge of the canvas cuts through them.</summary>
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
        // Eleven angles from 5 to 355. At 180, the unscaled area of 100 x 100 covers x 20 to 120
        // and y -30 to 70, so the upper edge of the canvas cuts through it.
        for (int angle = 5; angle < 360; angle += 35)
        {
            Paint(drawn, canvas => Artworks.DrawWhole(canvas, sheet => art.Draw(sheet)));
            // The library turns the same picture that the engine painted for scale 1, so only the
            // turning itself can differ.
            Paint(expected, canvas => canvas.DrawImage(Artworks.Share(art).For(1).Picture, 0, 0, new SKSamplingOptions(SKFilterMode.Linear), smooth));
            // The ground has a green of 128 and the red shape has none, so this channel tells how
            // much of a pixel is covered: 48 stands for three eighths of it.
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

    [Fact]
    public void A_turned_picture_may_touch_the_edge_of_the_window()
    {
        using var game = new Headless();
        Artworks.OnDemand = false;
        Cut art = new("M 0 0 H 100 V 100 H 0 Z");
        art.Prepare().Wait();
        using SKBitmap screen = new(40, 20);
        using SKCanvas canvas = new(screen);
        // Turned by 30 degrees, the square spans about x - 50 to x + 87. It thus starts wholly to
        // the left of the canvas, which is 40 wide, and ends wholly to the right. Both calls must
        // report success at each place.
        for (int x = -120; x < 120; x++)
        {
            canvas.ResetMatrix();
            canvas.Translate(x, 0);
            canvas.RotateDegrees(30);
            Assert.True(Artworks.DrawWhole(canvas, sheet => Assert.True(art.Draw(sheet))));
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

        // Moving away and back restores the same place and angle, so what still differs afterwards
        // comes from the movement alone. It takes one more frame at rest to get the former pixels
        // back.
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
            for (int i = 0; i < expected.Length; i++) Assert.InRange(actual[i].Alpha, expected[i].Alpha - 2, expected[i].Alpha + 2);
        }
    }

    [Fact]
    public void A_turned_picture_that_moves_within_a_cached_one_stays_smooth()
    {
        using var game = new Headless(width: 200, height: 200);
        Artworks.OnDemand = false;
        var turned = new Cached { Size = new(500, 300), Angle = 20 };
        turned.Add(new Picture(Red) { Size = new(300, 100) });
        Layers.Canvas().Add(new Cached { Fill = true }).Add(turned);
        var first = DrawTurned(game);
        turned.Place = new(90, 0);
        Assert.NotEqual(first, DrawTurned(game));
        turned.Place = default;
        // Here the first frame after the movement must already match exactly, without the extra
        // frame that a cached branch directly on the canvas needs.
        Assert.Equal(first, DrawTurned(game));
    }

    static SKColor[] DrawTurned(Headless game)
    {
        game.Step();
        using SKBitmap screen = new(200, 200);
        using SKCanvas canvas = new(screen);
        Artworks.DrawWhole(canvas, Stage.Draw);
        return screen.Pixels;
    }

    sealed record Cut(string Shape) : Artwork
    {
        public override SKRect Bounds => new(0, 0, 100, 100);

        public override void Paint(SKCanvas canvas) => canvas.FillPath(SKPath.ParseSvgPathData(Shape)!, Red);
    }
}
