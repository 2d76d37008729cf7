namespace Mythloom.Tests.Engine;

public class HeadlessTests
{
    [Fact]
    public void An_hour_passes_as_fast_as_its_frames_run()
    {
        using var game = new Headless(utcNow: new(2026, 3, 1, 23, 59, 59, DateTimeKind.Utc));
        game.Run(seconds: 1.5);

        Assert.Equal(90, Clock.Frame);
        Assert.Equal(2, Clock.UtcNow.Day);

        game.UtcNow = new(2027, 1, 1, 0, 0, 0, DateTimeKind.Utc);
        game.Step();
        Assert.Equal(2027, Clock.UtcNow.Year);
        Assert.Throws<TimeoutException>(() => game.RunUntil(() => false, atMost: 1));
    }

    [Theory]
    [InlineData(8)]
    [InlineData(25 * 365 * 24)]
    public void The_date_does_not_go_back_until_the_systems_is_later_again_or_has_gone_on_for_a_day(int hours)
    {
        using var game = new Headless();
        var before = game.UtcNow;
        for (int i = 0; i < 3; i++)
        {
            // A battery that loses the date at each start.
            game.UtcNow = before.AddHours(-hours);
            game.Run(10);
            Assert.Equal(before.AddSeconds(10), Clock.UtcNow, TimeSpan.FromSeconds(1));
            before = game.UtcNow = before.AddMinutes(1);
            game.Step();
            Assert.Equal(game.UtcNow, Clock.UtcNow);
        }

        game.UtcNow = before.AddDays(-9);
        game.Step();
        game.UtcNow = before.AddDays(-8);
        game.Step();
        Assert.Equal(game.UtcNow, Clock.UtcNow);
    }
}
