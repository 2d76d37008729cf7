using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Tests.Screens;

public sealed class CountdownTests : IDisposable
{
    readonly Headless _game = new();
    readonly TimerCountdown _shop = Stage.Root.Add(new TimerCountdown(new(22)) { colorGradient = new(SKColors.Red, SKColors.White) });

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_sale_counts_down_and_turns_red()
    {
        _shop.StartTime(10, 5, "Ends in", " ", null);
        Assert.Equal("Ends in 00:00:04", _shop.Text);
        _game.Run(2.1);
        Assert.Equal("Ends in 00:00:02", _shop.Text);
        Assert.InRange(_shop.Colour!.Value.Green, 50, 65);
        Assert.True(_shop.TryStopTime());
        Assert.False(_shop.TryStopTime());
    }

    [Fact]
    public void A_countdown_that_starts_the_next_one_leaves_only_that_running()
    {
        int ended = 0;
        void Again()
        {
            if (++ended < 3) _shop.StartTime(1, ended - 1, "", "", Again);
        }
        _shop.StartTime(1, 0, "", "", Again);
        Assert.Equal(2, ended);
        _shop.StartTime(9, 9, "", "", null);
        _game.Run(3);
        Assert.Equal((2, "00:00:05"), (ended, _shop.Text));
        Assert.DoesNotContain(_game.Lines, line => line.Level >= LogLevel.Error);
    }

    [Theory]
    [InlineData(86399, "23H 59m 59s")]
    [InlineData(86400, "1D 00H")]
    public void An_event_ends_in_days_or_hours(float seconds, string text) => Assert.Equal(text, EventTimerCountdown.GetTime(seconds));
}
