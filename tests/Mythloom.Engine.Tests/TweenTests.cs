using System.Numerics;

namespace Mythloom.Tests.Engine;

public class TweenTests : IDisposable
{
    readonly Headless _game = new();
    readonly Node _card = Stage.Root.Add(new Node());
    readonly List<string> _told = [];

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_start_is_read_when_the_motion_begins()
    {
        _card.TweenPlaceX(100, 1).Ease(Eases.Linear).Delay(1);
        _game.Run(.5);
        _card.Place = new(50, 0);
        _game.Run(1);
        Assert.Equal(75, _card.Place.X, .5f);
        _game.Run(.5);
        Assert.Equal(100, _card.Place.X);
    }

    [Fact]
    public void Killing_calls_nobody_and_completing_calls_everybody_at_once()
    {
        var ways = new[] { _card.TweenPlaceX(100, 1), _card.TweenPlaceY(100, 1) };
        foreach (var way in ways) way.OnCompleted(() => _told.Add("there"));
        var endless = _card.TweenAngle(90, 1).Loops(-1);
        _game.Run(.5);
        ways[0].Kill();
        Tweens.Complete(_card);
        Assert.Equal(["there"], _told);
        Assert.Equal((false, true), (ways[0].IsCompleted, ways[1].IsCompleted));
        Assert.True(_card.Place is { X: > 0 and < 100, Y: 100 });
        Assert.False(endless.IsOver);
        Tweens.Kill(_card);
        Assert.True(endless.IsOver);

        // This also applies to the parts of a sequence, whose time continues.
        var other = Stage.Root.Add(new Node());
        new Sequence().Then(_card.TweenPlaceX(500, 1)).Together(other.TweenPlaceX(500, 1)).OnCompleted(() => _told.Add("over"));
        _game.Run(.5);
        Tweens.Kill(_card);
        float stopped = _card.Place.X;
        _game.Run(1);
        Assert.Equal((stopped, 500, "over"), (_card.Place.X, other.Place.X, _told[^1]));

        // If the end of a tween starts the next one, completing it does not complete the new one.
        void Sway() => _card.TweenAlpha(1 - _card.Alpha, 1).OnCompleted(Sway);
        Sway();
        Tweens.Complete(_card);
        Assert.Equal(0, _card.Alpha);
    }

    [Fact]
    public void An_instant_motion_ends_in_the_next_tween_stage_and_never_inside_the_call()
    {
        var jump = _card.TweenPlace(new(5, 5), 0);
        Assert.Equal((Vector2.Zero, false), (_card.Place, jump.IsOver));
        _game.Step();
        Assert.Equal((new Vector2(5, 5), true), (_card.Place, jump.IsCompleted));
    }

    [Theory]
    [InlineData(Loop.Restart, 2.25, 25)]
    [InlineData(Loop.ThereAndBack, 1.25, 75)]
    [InlineData(Loop.ThereAndBack, 2.25, 25)]
    [InlineData(Loop.AddUp, 2.25, 225)]
    [InlineData(Loop.AddUp, 9, 300)]
    public void Loops(Loop kind, double seconds, float expected)
    {
        _card.TweenPlaceX(100, 1).Ease(Eases.Linear).Loops(3, kind);
        _game.Run(seconds);
        Assert.Equal(expected, _card.Place.X, .1f);
    }

    [Fact]
    public void A_sequence_keeps_its_times_and_runs_its_calls_in_order()
    {
        var line = new Sequence()
            .Then(_card.TweenPlaceX(100, 1).Ease(Eases.Linear))
            .Then(() => Tell("moved"))
            .Interval(1)
            .Together(_card.TweenPlaceY(100, 2).Ease(Eases.Linear).OnCompleted(() => Tell("risen")))
            .At(.5, () => Tell("half way"))
            .Then(() => Tell("end"));
        line.Loops(2);
        _game.Run(2);
        Assert.Equal(new(100, 50), _card.Place, (a, b) => Vector2.Distance(a, b) < .1f);
        _game.Run(1.5);
        Assert.Equal(["half way 0.5", "moved 1", "risen 3", "end 3", "half way 3.5"], _told);
        Assert.Equal(new(50, 0), _card.Place, (a, b) => Vector2.Distance(a, b) < .1f);
        _game.Run(5);
        Assert.True(line.IsCompleted);
        Assert.Equal(8, _told.Count);

        void Tell(string what) => _told.Add($"{what} {Clock.Time:0.##}");
    }

    [Fact]
    public void There_and_back_leads_every_part_of_a_sequence_home()
    {
        new Sequence().Then(_card.TweenPlaceX(100, 1)).Then(_card.TweenPlaceX(300, 1)).Loops(2, Loop.ThereAndBack);
        _game.Run(2);
        Assert.Equal(300, _card.Place.X, .1f);
        _game.Run(1);
        Assert.Equal(100, _card.Place.X, .1f);
        _game.Run(1);
        Assert.Equal(0, _card.Place.X, .1f);
    }

    [Fact]
    public void A_tween_can_rest_pause_and_begin_again()
    {
        var way = _card.TweenPlaceX(100, 1).Ease(Eases.Linear).OnCompleted(() => _told.Add("there"));
        _game.Run(.5);
        way.Pause();
        _game.Run(3);
        Assert.Equal(50, _card.Place.X, .1f);
        way.Play();
        _game.Run(.5);
        Assert.Equal(["there"], _told);
        way.Restart();
        Assert.Equal(0, _card.Place.X);
        _game.Run(1);
        Assert.Equal(["there", "there"], _told);
    }

    [Fact]
    public void Awaiting_tells_how_it_ended()
    {
        async Task Watch(Tween tween) => _told.Add(await tween ? "completed" : "killed");
        var (slow, fast) = (_card.TweenPlaceX(1, 9), _card.TweenPlaceY(1, .1));
        Watch(slow).Forget();
        Watch(fast).Forget();
        _game.Run(.5);
        slow.Kill();
        _game.Step();
        Assert.Equal(["completed", "killed"], _told);

        // Delayed and paused tweens also end with their target.
        Watch(_card.TweenAlpha(0, 1).Delay(99)).Forget();
        var paused = _card.TweenAlpha(0, 1);
        paused.Pause();
        Watch(paused).Forget();
        _card.Destroy();
        _game.Step();
        Assert.Equal(["killed", "killed"], _told[2..]);
    }

    [Fact]
    public void A_callback_that_fails_holds_up_neither_the_motion_nor_the_others()
    {
        new Sequence()
            .Then(_card.TweenPlaceX(100, .1).OnCompleted(() => throw new InvalidOperationException("torn")).OnCompleted(() => _told.Add("there")))
            .Then(() => throw new InvalidOperationException("torn"))
            .Interval(.1)
            .OnCompleted(() => _told.Add("end"));
        _game.Run(.5);
        Assert.Equal(["there", "end"], _told);
        Assert.Equal(2, _game.Lines.Count);
    }

    [Fact]
    public void Every_ease_starts_at_its_start_and_ends_at_its_goal()
    {
        foreach (var field in typeof(Eases).GetFields())
        {
            var ease = (Ease)field.GetValue(null)!;
            Assert.True(MathF.Abs(ease(0)) < .001f && MathF.Abs(ease(1) - 1) < .001f, field.Name);
        }
        Assert.True(Eases.OutBack(.7f) > 1 && Eases.OutQuad(.5f) == .75f);
    }

    [Fact]
    public void A_path_is_followed_at_even_speed()
    {
        _card.TweenPath(WayPath.Through(new(0, 0), new(10, 0), new(100, 0)), 1).Ease(Eases.Linear);
        _game.Run(.5);
        Assert.Equal(50, _card.LocalPlace.X, 1.5f);
    }
}
