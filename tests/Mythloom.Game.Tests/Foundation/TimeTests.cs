namespace Mythloom.Tests.Foundation;

public sealed class TimeTests : IDisposable
{
    static readonly DateTime Wednesday = new(2026, 1, 7, 15, 30, 0, DateTimeKind.Utc);

    readonly Headless _game = new(utcNow: Wednesday);
    readonly List<string> _heard = [];

    public TimeTests() => TimerUtility.SetupGlobalTimer();

    public void Dispose()
    {
        TimerUtility.DisposeTimer();
        _game.Dispose();
    }

    TimeListenerParam Countdown(double seconds, string name, Action? then = null) => new(seconds, () =>
    {
        _heard.Add(name);
        then?.Invoke();
    });

    [Fact]
    public void The_week_ends_in_whole_days_and_begins_anew()
    {
        Assert.Equal(5 * TimerUtility.SECOND_PER_DAY, TimerUtility.NEW_WEEK_TIME);
        Assert.Equal(Wednesday, TimerUtility.GetNextWeekday(Wednesday, DayOfWeek.Wednesday));

        TimerUtility.NEW_WEEK_TIME = 1 - 2 * TimerUtility.SECOND_PER_WEEK;
        List<double> left = [];
        TimerUtility.OnUpdateWeekTime.Add(left.Add);
        for (int i = 0; i < 4; i++) TimerUtility.Tick(1);
        Assert.Equal([-604800, -1, 604798, 604797], left);
    }

    [Fact]
    public void Countdowns_that_end_together_may_stop_each_other()
    {
        TimerUtility.AssignTracking("shop", Countdown(2, "shop", () =>
        {
            TimerUtility.UnAssignTracking("sale");
            TimerUtility.AssignTracking("shop", Countdown(5, "shop again"));
        }));
        TimerUtility.AssignTracking("sale", Countdown(2, "sale"));
        TimerUtility.AssignTracking("pass", Countdown(9, "pass"));
        TimerUtility.OffsetTimeIndex("pass", 7);
        _game.Run(2);

        Assert.Equal(["shop", "pass"], _heard);
        Assert.Equal(5, TimerUtility.GetCurrentTime("shop"));
        Assert.Equal(double.MaxValue, TimerUtility.GetCurrentTime("sale"));
        Assert.Equal(-1, TimerUtility.GetCurrentTime(""));
    }

    [Fact]
    public void A_countdown_that_fails_holds_up_no_other()
    {
        TimerUtility.AssignTracking("shop", Countdown(1, "shop", () => throw new InvalidOperationException("closed")));
        TimerUtility.AssignTracking("sale", Countdown(1, "sale"));
        TimerUtility.Tick(1);
        Assert.Equal(["shop", "sale"], _heard);
        Assert.Equal("Countdown shop", _game.Lines[^1].Text);
    }

    [Fact]
    public void A_time_that_is_over_only_replaces_a_running_countdown()
    {
        Assert.Equal("", TimerUtility.ResignTrackingTime("shop", Countdown(-1, "shop")));
        TimerUtility.AssignTracking("shop", Countdown(9, "old"));
        Assert.Equal("shop", TimerUtility.ResignTrackingTime("shop", Countdown(-1, "new")));
        TimerUtility.Tick(1);
        Assert.Equal(["new"], _heard);
    }

    /// <param name="frames">With 239, a tick is due in the frame in which time continues.</param>
    [Theory]
    [InlineData(180)]
    [InlineData(239)]
    public void Time_without_ticks_is_made_up_for_once(int frames)
    {
        List<double> missed = [];
        int ticks = 0;
        TimerUtility.ON_RESUME.Add(missed.Add);
        TimerUtility.OnUpdateWeekTime.Add(_ => ticks++);
        _game.Step(frames);
        Clock.TimeScale = 0;
        _game.Run(30);
        _game.Minimise();
        _game.UtcNow += TimeSpan.FromHours(1);
        _game.Restore();
        _game.Run(30);
        Clock.TimeScale = 1;
        _game.Run(1);

        Assert.Equal([3600, 60], missed.Select(seconds => Math.Round(seconds)));
        Assert.InRange(ticks, 3, 4);
        Assert.Equal(5 * TimerUtility.SECOND_PER_DAY - 3664, TimerUtility.NEW_WEEK_TIME, 1.1);
    }

    [Fact]
    public void Long_frames_delay_no_countdown()
    {
        TimerUtility.AssignTracking("shop", Countdown(60, "shop"));
        for (int frame = 0; frame < 60; frame++)
        {
            _game.UtcNow += TimeSpan.FromSeconds(.9);
            _game.Step();
        }
        _game.Run(4);
        Assert.Empty(_heard);
        _game.Run(3);
        Assert.Equal(["shop"], _heard);
    }

    [Fact]
    public void A_short_countdown_shows_every_half_second()
    {
        List<float> shown = [];
        TimerUtility.GetTimer().StartTimer(1.3f, shown.Add, () => _heard.Add("done"));
        _game.Run(1.4);
        Assert.Empty(_heard);
        _game.Run(0.2);
        Assert.Equal(["done"], _heard);
        Assert.Equal([1.3f, 0.8f, 0.3f, -0.2f], shown.Select(time => MathF.Round(time, 2)));

        int over = TimerUtility.GetTimer().StartTimer(0, () => _heard.Add("at once"));
        Assert.Equal("at once", _heard[^1]);
        TimerUtility.GetTimer().StopTimer(over);
        Assert.Equal("No timer with that ID exists or is already stopped.", _game.Lines[^1].Text);
    }

    [Fact]
    public void A_countdown_goes_on_while_the_game_is_minimised()
    {
        List<float> shown = [];
        TimerUtility.GetTimer().StartTimer(7200, shown.Add, () => _heard.Add("done"));
        Sleep();
        Assert.Equal(3600, shown[^1], 2f);
        Sleep();
        Assert.Equal((0, "done"), (shown[^1], Assert.Single(_heard)));

        void Sleep()
        {
            _game.Minimise();
            _game.UtcNow += TimeSpan.FromHours(1);
            _game.Restore();
            _game.Run(1.1);
        }
    }

    const float DayAndMore = 86400 + 7200 + 180 + 4.5f;

    public static TheoryData<string, string> Texts => new()
    {
        { "02:05", TimerUtility.FloatToTimeString(3725) },
        { "01:02:05", TimerUtility.FloatToTimeString(3725, displayHours: true) },
        { "1D:02:03:04", TimerUtility.FloatToTimeString(DayAndMore, displayHours: true, displayDay: true) },
        { "26:03:04", TimerUtility.FloatToTimeString(DayAndMore, displayHours: true) },
        { "00:00:01.51", TimerUtility.FloatToTimeString(1.5f, displayHours: true, displayMilliseconds: true) },
        { "01.51", TimerUtility.FloatToTimeString(1.5f, displayMinutes: false, displayMilliseconds: true) },
        { "1D:02:03", TimerUtility.FloatToTimeString(DayAndMore, displayHours: true, displaySeconds: false, displayDay: true) },
        { "02:03:04", TimerUtility.FloatToTimeString(7384, displayHours: true, displaySeconds: false, displayDay: true) },
        { "", TimerUtility.FloatToTimeString(7384, displayHours: true, displaySeconds: false) },
        { "01H 02m", TimerUtility.FloatToTimeRequired(3725, displayHours: true, displaySeconds: false) },
        { "1D:02H 03m 04s", TimerUtility.FloatToTimeRequired(DayAndMore, displayHours: true, displayDay: true) },
        { "02m 05s", TimerUtility.FloatToTimeRequired(3725) },
    };

    [Theory]
    [MemberData(nameof(Texts))]
    public void Times_are_written_as_on_a_clock(string expected, string text) => Assert.Equal(expected, text);

    [Fact]
    public void A_written_time_reads_back()
    {
        Assert.Equal(3725.5f, TimerUtility.TimeStringToFloat("01:02:05:500"));
        Assert.Equal(5, TimerUtility.TimeStringToFloat("xx:xx:05:xxx"));
        Assert.Throws<FormatException>(() => TimerUtility.TimeStringToFloat("01:02:05"));
    }
}
