/*
 * Checks when the engine paints pictures in the background, at which scale, and when it drops or
 * repeats them. Each test starts a Headless game, turns Artworks.OnDemand off and steps or draws
 * frames by hand; waiting for Artworks.Finish lets pending paintings end before results are read.
 * The artworks serve as probes: they record a call or a scale, or block on a gate so that the
 * painters stay busy.
 */
using System.Numerics;
using SkiaSharp;
using static Mythloom.Tests.Engine.DrawingParts;

namespace Mythloom.Tests.Engine;

/// <summary>When pictures are painted, for which sizes, and how long they are kept.</summary>
public class ArtworksTests
{
    [Fact]
    public void What_is_painted_ahead_is_painted_once_for_the_window_it_opens_in()
    {
        using var game = new Headless(width: 960, height: 540);
        Artworks.OnDemand = false;
        var art = new Counted(new());
        art.Prepare().Wait();
        Layers.Canvas().Add(new Picture(art));
        for (int i = 0; i < 30; i++)
        {
            game.Step();
            game.Picture("painted ahead");
            Artworks.Finish().Wait();
        }
        // A single entry shows that Prepare chose the scale which the 960 x 540 window needs, and
        // that none of the 30 frames asked for another.
        Assert.Single(art.Paintings);
    }

    [Fact]
    public void A_picture_that_waits_for_a_painter_is_only_painted_for_the_latest_size_of_the_window()
    {
        using var game = new Headless();
        Artworks.OnDemand = false;
        using SemaphoreSlim gate = new(0);
        // More than there are painters.
        int others = 2 * Environment.ProcessorCount + 3;
        // The colours differ, so the records are unequal and each needs its own painting. With 8
        // processors, 19 blocked paintings are ahead of the one that records its scale.
        for (int i = 0; i < others; i++) Layers.Canvas().Add(new Picture(new Slow(gate, new((uint)i))) { Anchor = Anchor.TopLeft });
        List<float> scales = [];
        Layers.Canvas().Add(new Picture(new Scaled(scales)) { Anchor = Anchor.TopLeft });
        DrawFrame(game);

        Window.Resize(new(3840, 2160));
        for (int i = 0; i < 20; i++) DrawFrame(game);
        gate.Release(10 * others);
        Artworks.Finish().Wait();
        Assert.Equal([2], scales);
    }

    [Fact]
    public void A_growing_picture_with_a_substitute_is_only_painted_for_the_size_at_which_it_rests()
    {
        using var game = new Headless();
        Artworks.OnDemand = false;
        List<float> scales = [];
        // A figure draws its light twice in a frame as long as it is not painted.
        var figure = Layers.Canvas().Add(new Node { Anchor = Anchor.TopLeft });
        // Both records hold the same list and flag and are therefore equal, so one entry is
        // expected for the two.
        for (int i = 0; i < 2; i++) figure.Add(new Picture(new Scaled(scales) { IsReplaced = true }));
        for (int i = 0; i < 10; i++)
        {
            // The scale grows from 1 by .125 and reaches 2 at i = 8; i = 9 repeats it, and that is
            // the rest.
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
        // Frames at 1.125 are not enough, as half a second of game time has to pass before the
        // content is painted at that scale. The .1 and .4 before it were raised to LeastScale,
        // .75.
        game.Run(seconds: .5);
        Show(1.125f);
        card.LeastScale = 0;
        foreach (float scale in (float[])[1, .9f, .8f])
        {
            // The new size changes the card at each step, and still its content must not be
            // painted for the scales on the way.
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
            for (int i = 0; i < 3; i++) DrawFrame(game);
            Artworks.Finish().Wait();
        }
    }

    [Fact]
    public void Soft_light_is_seen_at_once_up_to_the_edge_and_becomes_smooth_when_it_stays()
    {
        using var game = new Headless();
        Artworks.OnDemand = false;
        CoarseLight art = new();

        var frames = Enumerable.Range(0, 20).Select(_ => Frame()).ToList();

        Assert.All(frames, static frame => Assert.Equal((Red, Blue), (frame.Left, frame.Right)));
        // At a detail of .25, a coarse pixel is 4 units wide. The one from 16 to 20 is wholly red,
        // so x = 18 is red at first; smooth enlargement later mixes in its blue neighbour.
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
    public void Pictures_that_left_the_screen_are_released_when_memory_is_short()
    {
        const long muchMemory = 1L << 40;
        using var game = new Headless();
        Artworks.OnDemand = false;
        using SemaphoreSlim gate = new(4);
        Slow held = new(gate, SKColors.White), left = new(gate, Red), seen = new(gate, Blue), prepared = new(gate, SKColors.Green);
        held.IsHeld = true;
        var picture = Layers.Canvas().Add(new Picture(held));
        Frames();
        picture.Art = left;
        Frames();
        picture.Art = seen;
        prepared.Prepare();
        Frames();

        Artworks.ReleaseUnseen(muchMemory);
        Assert.True(Artworks.IsPainted(left));
        Frames();
        // The amount decides: 2^40 leaves an unseen picture alone, its negative releases it. By
        // now, `left` has been off the screen for two calls of Frames, or two seconds.
        Artworks.ReleaseUnseen(-muchMemory);

        Assert.Equal([held, seen, prepared], new[] { held, left, seen, prepared }.Where(Artworks.IsPainted));

        // Of what is held, only the size stays at which it was seen last.
        (picture.Art, picture.Scale) = (held, new(3));
        gate.Release(2);
        for (int i = 0; i < 5; i++) Frames();
        Artworks.ReleaseUnseen(muchMemory);
        Frames();
        Artworks.ReleaseUnseen(-muchMemory);
        // 20 units at scale 3 are 60 x 60 pixels of 4 bytes, so the smaller copy of `held` and the
        // other pictures must be gone.
        Assert.Equal(60 * 60 * 4, Artworks.Size);

        void Frames()
        {
            using SKNoDrawCanvas nowhere = new(40, 20);
            for (int i = 0; i < 5; i++)
            {
                game.Run(seconds: .2);
                Artworks.DrawWhole(nowhere, Stage.Draw);
                Artworks.Finish().Wait();
            }
        }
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
        for (int i = 0; i < others; i++) new Slow(gate, new((uint)i)).Prepare();
        List<float> scales = [];
        var painting = new Scaled(scales).Prepare();
        game.Run(seconds: 4);
        Artworks.ReleaseUnseen(muchMemory);
        Artworks.ReleaseUnseen(-muchMemory);
        // The result is taken while the gate is shut, so it cannot depend on the blocked painters.
        // The gate opens before the asserts, which frees them even if one fails.
        bool isOver = painting.Wait(TimeSpan.FromMinutes(1));
        gate.Release(others);
        Assert.True(isOver);
        Assert.Empty(scales);
    }

    [Fact]
    public void A_picture_that_got_no_memory_is_painted_a_moment_later()
    {
        using Headless game = new();
        Artworks.OnDemand = false;
        float[] side = [1 << 20];
        // The record compares its array by reference, so it remains the same artwork when the side
        // changes. A side of 2^20 means 2^40 pixels, or 4 TiB at 4 bytes each.
        Resized art = new(side);
        var error = Assert.Throws<AggregateException>(art.Prepare().Wait);
        Assert.IsType<InsufficientMemoryException>(error.InnerException);
        side[0] = 100;
        // A failure is kept for a while; without this time, the second Prepare could end with the
        // same error.
        game.Run(seconds: 2);
        art.Prepare().Wait();
    }

    sealed record Counted(List<int> Paintings) : Artwork
    {
        public override SKRect Bounds => new(0, 0, 20, 20);

        public override void Paint(SKCanvas canvas) => Paintings.Add(1);
    }

    sealed record Resized(float[] Side) : Artwork
    {
        public override SKRect Bounds => new(0, 0, Side[0], Side[0]);

        public override void Paint(SKCanvas canvas) => canvas.Clear(Red);
    }

    /// <summary>Red beside blue. In low detail, it covers only half of its last pixel.</summary>
    sealed record CoarseLight : Artwork
    {
        /// <summary>
        /// 42 * .25 is 10.5, hence the half covered pixel at the right edge, which the test reads
        /// at x = 41.
        /// </summary>
        public override SKRect Bounds => new(0, 0, 42, 20);

        protected internal override float Detail => .25f;

        protected override bool KeepsEnlargedCopy => true;

        public override void Paint(SKCanvas canvas)
        {
            canvas.Clear(Blue);
            using var paint = Brush.Fill(Red);
            canvas.DrawRect(0, 0, 20, 20, paint);
        }
    }
}
