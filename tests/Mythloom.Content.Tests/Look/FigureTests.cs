using System.Numerics;
using SkiaSharp;

namespace Mythloom.Tests.Look;

public class FigureTests
{
    [Fact]
    public void A_figure_strikes_returns_and_tells_when_it_is_done()
    {
        using var game = new Headless();
        var figure = Layers.Canvas().Add(new Figure());
        Assert.True(figure.Show(Puppets.Find("enkidu")));
        float reach = figure.Drawn.TopRight.X;
        int done = 0;

        figure.Play(PuppetAct.Attack, () => done++);
        game.Run(seconds: .25);
        Assert.True(figure.Drawn.TopRight.X > reach + 20);
        Assert.Equal(0, done);

        game.Run(seconds: 1);
        Assert.Equal(1, done);
        Assert.Equal(reach, figure.Drawn.TopRight.X, 12f);

        // The callback must run at the end of the animation, even if another one interrupts it or no figure is shown.
        figure.Play(PuppetAct.Hurt, () => done++);
        figure.Play(PuppetAct.Hurt, () => done++);
        Assert.Equal(2, done);
        figure.Clear();
        figure.Play(PuppetAct.Hurt, () => done++);
        game.Run(seconds: 1);
        Assert.Equal(3, done);
    }

    [Fact]
    public void What_stands_on_the_floor_beside_a_figure_does_not_leap_along()
    {
        using var game = new Headless();
        float leap = 0;
        var figure = Layers.Canvas().Add(new Figure { Leapt = () => leap });
        figure.Show(Puppets.Find("moonhare"));
        var mortar = figure.ToScreen(new Vector2(112, 60));
        var before = PixelAt(game, mortar);

        leap = 300;
        figure.Place += new Vector2(leap, 0);
        game.Step();
        Assert.Equal(before, PixelAt(game, mortar));
    }

    [Fact]
    public void An_archer_without_an_opponent_shoots_from_her_place()
    {
        using var game = new Headless();
        var figure = Layers.Canvas().Add(new Figure());
        figure.Show(Puppets.Find("atalanta"));
        float bow = figure.ShotPlace.X;
        figure.Attack();
        for (int i = 0; i < 40; i++)
        {
            game.Step();
            Assert.True(figure.ShotPlace.X < bow + 20, "She leaps forward.");
        }
    }

    [Fact]
    public void A_dying_figure_falls_from_the_pose_of_the_blow()
    {
        using var game = new Headless();
        var figure = Layers.Canvas().Add(new Figure());
        figure.Show(Puppets.Find("atalanta"));
        float upright = figure.Drawn.TopRight.Y;

        figure.Play(PuppetAct.Hurt);
        float struck = figure.Drawn.TopRight.Y;
        Assert.True(Math.Abs(struck - upright) > 5);
        figure.Play(PuppetAct.Death);
        Assert.Equal(struck, figure.Drawn.TopRight.Y, .1f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_figure_that_stood_for_long_is_seen_in_the_first_frame_of_an_act(bool isPrepared)
    {
        const long muchMemory = 1L << 40;
        using var game = new Headless();
        var figure = Layers.Canvas().Add(new Figure());
        figure.Show(Puppets.Find(isPrepared ? "enkidu" : "atalanta"));
        Artworks.OnDemand = false;
        if (isPrepared) figure.Puppet!.PrepareIdle();
        Artworks.Finish().Wait();
        for (int i = 0; i < 100; i++)
        {
            game.Run(seconds: .1);
            Assert.True(IsSeen() || i == 0);
            Artworks.Finish().Wait();
        }
        Artworks.ReleaseUnseen(muchMemory);
        Artworks.ReleaseUnseen(-muchMemory);

        figure.Play(PuppetAct.Attack);
        Assert.True(IsSeen());

        bool IsSeen()
        {
            using SKBitmap screen = new((int)Stage.PixelSize.X, (int)Stage.PixelSize.Y);
            using SKCanvas canvas = new(screen);
            canvas.Clear();
            Stage.Draw(canvas);
            var chest = figure.ToScreen(new Vector2(0, 250));
            return screen.GetPixel((int)chest.X, screen.Height - (int)chest.Y).Alpha > 0;
        }
    }

    [Fact]
    public void Without_a_puppet_the_figure_stays_as_it_was()
    {
        using var game = new Headless();
        var figure = Layers.Canvas().Add(new Figure());
        figure.Show(Puppets.Find("isis"));

        Assert.False(figure.Show("night", "idle", null));
        Assert.Equal("isis", figure.Puppet?.Id);
    }

    [Fact]
    public void A_black_tint_shows_the_silhouette_and_the_dead_leave_the_stage()
    {
        using var game = new Headless();
        var figure = Layers.Canvas().Add(new Figure { Tint = SKColors.Black });
        figure.Show(Puppets.Find("enkidu"));
        var chest = figure.ToScreen(new Vector2(0, 250));

        Assert.Equal(SKColors.Black, PixelAt(game, chest));
        figure.Tint = SKColors.White;
        Assert.NotEqual(SKColors.Black, PixelAt(game, chest));
        figure.Play(PuppetAct.Death);
        game.Run(seconds: 1);
        Assert.Equal(SKColors.Black, PixelAt(game, chest));
    }

    static SKColor PixelAt(Headless game, Vector2 place)
    {
        using var picture = SKBitmap.Decode(game.Picture("pixel"));
        return picture.GetPixel((int)place.X, picture.Height - (int)place.Y);
    }
}
