/*
 * Checks when a Cached node paints its branch anew, and what it shows while that picture is late
 * or impossible. Some tests count how often a child is drawn, others read the colour of a pixel.
 * Those with background painting turn Artworks.OnDemand off and repeat frames until the expected
 * state is reached.
 */
using SkiaSharp;
using static Mythloom.Tests.Engine.DrawingParts;

namespace Mythloom.Tests.Engine;

/// <summary>A branch that is drawn as one picture.</summary>
public class CachedTests
{
    [Fact]
    public void A_cached_branch_is_painted_anew_only_when_it_changes_inside()
    {
        using var game = new Headless(width: 192, height: 108);
        var (counter, label) = (new Target { Size = new(50, 50) }, new Label(new(20), "1"));
        var cached = Layers.Canvas().Add(new Cached { Size = new(100, 100) }.With(new Node { Fill = true }.With(counter, label)));

        // Resets the counter after reading it, so each result covers one change and one frame
        // only.
        int Drawings(Action change)
        {
            change();
            game.Step();
            game.Picture("cached");
            int drawings = counter.Drawings;
            counter.Drawings = 0;
            return drawings;
        }

        Assert.Equal(1, Drawings(() => { }));
        Assert.Equal(0, Drawings(() => cached.Place = new(30, 40)));
        Assert.Equal(0, Drawings(() =>
        {
            cached.Alpha = .5f;
            cached.Angle = 30;
            cached.Scale = new(.5f);
        }));
        Assert.Equal(1, Drawings(() => counter.Place = new(5, 0)));
        Assert.Equal(1, Drawings(() => label.Text = "2"));
        Assert.Equal(1, Drawings(() => label.Alpha = .3f));
        // Half the size could reuse the existing picture, but twice the size needs more pixels
        // than it has.
        Assert.Equal(1, Drawings(() => cached.Scale = new(2)));
        Assert.Equal(0, Drawings(() => label.Text = "2"));
    }

    [Fact]
    public void A_cached_branch_follows_changes_also_away_from_the_stage()
    {
        var sheet = new Picture(Red) { Size = new(10, 10) };
        var card = new Cached { Size = new(10, 10) }.With(sheet);
        Assert.Equal([Red], Colours(card, (5, 5)));
        sheet.Colour = Blue;
        Assert.Equal([Blue], Colours(card, (5, 5)));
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
        DrawFrame(game);
        // The white picture is replaced by a red one that may still be in work here. Switching off
        // and on must not lose that change and leave the branch white.
        branch.On = false;
        branch.On = true;
        Assert.Equal(Red, LastFrame());

        SKColor LastFrame()
        {
            // Waits for a colour as well as for settled painting, because a late branch may show
            // nothing at first.
            SpinWait.SpinUntil(() => DrawFrame(game) != None && Artworks.IsSettled, TimeSpan.FromMinutes(1));
            return DrawFrame(game);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_cached_branch_is_drawn_without_its_picture_if_there_is_no_memory_for_it(bool mayComeLate)
    {
        using var game = new Headless();
        Artworks.OnDemand = false;
        // 40 x 20 units at a least scale of 2000 ask for 80000 x 40000 pixels, the size that the
        // logged message must name. Many frames may be drawn, but one line is expected.
        var branch = Layers.Canvas().Add(new Cached { MayComeLate = mayComeLate, LeastScale = 2000, Anchor = Anchor.TopLeft, Size = new(40, 20) });
        branch.Add(new Picture(Red) { Fill = true });

        Assert.True(SpinWait.SpinUntil(() => DrawFrame(game) == Red, TimeSpan.FromMinutes(1)));
        Assert.Contains("80000 x 40000", Assert.Single(game.Lines).Exception!.Message);
    }
}
