using System.Numerics;
using SkiaSharp;

namespace Mythloom.Tests.Look;

public class BackdropTests
{
    [Fact]
    public void Every_place_is_cut_without_a_word_of_complaint()
    {
        using var game = new Headless(width: 192, height: 108);
        var view = Layers.Canvas().Add(new BackdropView());
        Assert.NotEmpty(Backdrops.Names);
        foreach (string name in Backdrops.Names)
        {
            view.Backdrop = Backdrops.Read(name);
            using var picture = SKBitmap.Decode(game.Picture("place " + name));
            Assert.True(picture.Pixels.Any(pixel => pixel.Green > 150), $"no light in {name}");
        }
        Assert.Empty(game.Lines);
    }

    [Theory]
    [InlineData("coast_noon")]
    [InlineData("reed_dusk", true)]
    [InlineData("reed_dusk")]
    [InlineData("bamboo_mile")]
    public void The_sheet_that_drifts_fits_seamlessly_into_its_place(string name, bool isLit = false)
    {
        const int seen = 12, few = 100, many = 1000;
        using var game = new Headless();
        var place = Backdrops.Read(name);
        if (isLit) place = place.Dyed(0, 1, SKColors.DarkViolet, SKColors.White);
        var light = isLit ? new Gleam() : null;
        var still = Paint(aside: null);
        Assert.InRange(Difference(Paint(aside: 0)), 0, few);
        Assert.InRange(Difference(Paint(aside: 6)), many, int.MaxValue);

        SKColor[] Paint(float? aside)
        {
            using SKBitmap picture = new((int)Stage.CanvasSize.X, (int)Stage.CanvasSize.Y);
            using SKCanvas canvas = new(picture);
            place.Draw(canvas, Stage.CanvasSize, light: light);
            if (aside is { } way) place.DrawDrift(canvas, Stage.CanvasSize, unit: 1, way, light);
            return picture.Pixels;
        }

        int Difference(SKColor[] picture) => still.Zip(picture).Count(static pair => Math.Abs(pair.First.Green - pair.Second.Green) > seen);
    }

    [Fact]
    public void Nothing_of_a_sheet_is_above_its_picture()
    {
        const float unit = .5f;
        using var game = new Headless();
        foreach (string name in Backdrops.Names)
        {
            var place = Backdrops.Read(name);
            for (int sheet = 1; sheet <= place.Land.Length; sheet++)
            {
                BackdropArtwork art = new(place, Stage.CanvasSize * unit, unit, sheet);
                if (art.Bounds.Top <= 0) continue;
                using SKBitmap edge = new((int)art.Bounds.Width, 2);
                using SKCanvas canvas = new(edge);
                canvas.Translate(-art.Bounds.Left, -MathF.Ceiling(art.Bounds.Top));
                art.Paint(canvas);
                Assert.True(edge.Pixels.All(static pixel => pixel.Alpha <= 1), $"sheet {sheet} of {name} is cut off");
            }
        }
    }

    /// <summary>The outlines of its sheets are kept from one painting to the next.</summary>
    [Fact]
    public void A_place_that_was_painted_before_fits_into_a_stage_of_another_size()
    {
        using var game = new Headless();
        var kept = Backdrops.Read("coast_noon");
        foreach (var (width, unit) in (ReadOnlySpan<(int, float)>)[(320, .1f), (320, .2f), (400, .2f), (400, .2f)])
            Assert.Equal(Paint(Backdrops.Read("coast_noon"), new(width, 180), unit), Paint(kept, new(width, 180), unit));

        static SKColor[] Paint(Backdrop place, Vector2 size, float unit)
        {
            using SKBitmap picture = new((int)size.X, (int)size.Y);
            using SKCanvas canvas = new(picture);
            for (int sheet = 0; sheet <= place.Land.Length; sheet++) new BackdropArtwork(place, size, unit, sheet).Paint(canvas);
            return picture.Pixels;
        }
    }

    [Fact]
    public void A_place_stays_in_sight_while_the_window_is_pulled()
    {
        using var game = new Headless(width: 192, height: 108);
        Artworks.OnDemand = false;
        var view = Layers.Canvas().Add(new BackdropView { Backdrop = Backdrops.Find("coast_dawn") });
        game.RunUntil(() => Painted() && view.IsShown);
        game.Run(1);
        for (int width = 200; width < 300; width += 20)
        {
            Window.Resize(new(width, 108));
            game.Step();
            using var picture = SKBitmap.Decode(game.Picture("pulled"));
            Assert.True(picture.GetPixel(width / 2, 40).Green > 150, $"dark at {width}");
        }

        static bool Painted() => Artworks.Finish().Wait(TimeSpan.FromSeconds(20));
    }

    [Theory]
    [InlineData(9, 9)]
    [InlineData(-9, -9)]
    public void A_shaken_place_still_reaches_the_edges_of_the_window(int x, int y)
    {
        using var game = new Headless(width: 192, height: 108);
        var shaken = Layers.Canvas().Add(new Node { Fill = true });
        shaken.Add(new BackdropView { Backdrop = Backdrops.Find("coast_dawn"), Overhang = 100 });
        shaken.Place = new Vector2(x, y) / Layers.CanvasScale;
        using var picture = SKBitmap.Decode(game.Picture("shaken"));
        foreach (var (left, top) in (ReadOnlySpan<(int, int)>)[(0, 0), (191, 0), (0, 107), (191, 107), (0, 54), (96, 0)])
            Assert.NotEqual(SKColors.Black, picture.GetPixel(left, top));
    }

    sealed record Gleam : Artwork
    {
        public override SKRect Bounds => new(-2000, -2000, 2000, 2000);

        public override void Paint(SKCanvas canvas) => canvas.DrawColor(SKColors.White.WithAlpha(40), SKBlendMode.SrcOver);
    }
}
