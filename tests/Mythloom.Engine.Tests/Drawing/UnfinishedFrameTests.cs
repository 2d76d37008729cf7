/*
 * Checks which pixels a frame has, and whether it counts as whole or shown, while painters are
 * still busy. Most tests put an artwork on the stage that waits at a semaphore, draw a frame while
 * the gate is closed, then release it and draw again. The order matters: the gate has to open
 * before a test waits for Artworks.Finish, since that waits for the painters. The last test leaves
 * the stage out and takes blocks from FrameMemory directly.
 */
using System.Numerics;
using SkiaSharp;
using static Mythloom.Tests.Engine.DrawingParts;

namespace Mythloom.Tests.Engine;

/// <summary>What a frame shows while some of its pictures are still being painted.</summary>
public class UnfinishedFrameTests
{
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
        // The first pass goes to a canvas that keeps no pixels. What is found on the screen later
        // can thus only come from the second canvas, which the restart hands over.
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
            // The gate only opens after the stage was drawn, so the first pass cannot have had the
            // slow picture.
            gate.Release();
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
        // A plain node shows its white ground without the picture. A cached one shows nothing at
        // all, as it has no complete picture yet.
        Assert.Equal((isKept ? None : SKColors.White, false), Frame());

        Release();
        Assert.Equal((Red, true), WholeFrame());

        picture.Art = new Slow(gate, Blue);
        // Now the cached branch has a former picture and keeps showing it in red, while the plain
        // node falls back to its white ground.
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
            // Each release lets one painting pass. It has to come before the wait, which would
            // otherwise wait for a painter that is held at the gate.
            gate.Release();
            Artworks.Finish().Wait();
        }

        // The tuple is filled from left to right, so IsWhole is read after the drawing and belongs
        // to the frame whose colour is returned.
        static (SKColor Colour, bool IsWhole) Frame() => (DrawAgain(), Artworks.IsWhole);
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

        // Both frames have no time to wait and the gate stays closed. The first is refused, the
        // second is accepted although the picture is still missing.
        bool isFirstShown = Artworks.DrawWhole(canvas, Stage.Draw, TimeSpan.Zero), isSecondShown = Artworks.DrawWhole(canvas, Stage.Draw, TimeSpan.Zero);

        gate.Release();
        Assert.Equal((false, true), (isFirstShown, isSecondShown));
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
        next.Former = former;
        Layers.Canvas().Add(next);
        // The former screen is switched off by now, yet it still has to be seen, because the next
        // one waits for its slow picture.
        Assert.Equal(SKColors.White, DrawFrame(game));

        if (isPainted)
        {
            gate.Release();
            Artworks.Finish().Wait();
        }
        else game.Run(seconds: .2);
        Assert.Equal(isPainted ? Red : SKColors.Green, DrawFrame(game));
        gate.Release();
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
        // The picture at hand was painted for a scale of .02. If one whole pixel of it were
        // enlarged by 1 / .02 = 50, it would reach far beyond the 4 units of the branch.
        var beside = DrawFrame(game);
        // The painters are released before the assertion, so that they do not stay blocked if it
        // fails.
        gate.Release(10);
        Assert.Equal(None, beside);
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
            // Two blocks of equal size are apart exactly if their starts differ by at least that
            // size. Each new block is compared with up to nine that are still in use.
            Assert.All(seen, other => Assert.True(Math.Abs(other - taken) >= size));
            seen.Enqueue(taken);
            // Once in between, none is left.
            while (seen.Count > (i == 20 ? 0 : 9)) FrameMemory.Return(seen.Dequeue(), size);
        }
        foreach (nint block in seen) FrameMemory.Return(block, size);
    }

    sealed class Screen : WholeNode
    {
        public Screen(params Node[] parts)
        {
            // The parts are added in the given order, and later ones cover earlier ones.
            Fill = true;
            foreach (var part in parts) Add(part);
        }
    }
}
