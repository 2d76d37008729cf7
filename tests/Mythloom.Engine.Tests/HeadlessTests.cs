namespace Mythloom.Tests.Engine;

public class HeadlessTests
{
    [Fact]
    public void AnHourPassesAsFastAsItsFramesRun()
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
    [InlineData(-8, true)]
    [InlineData(-48, false)]
    [InlineData(-25 * 365 * 24, true)]
    public void AClockThatIsSetBackIsFollowedOnlyIfItWouldTakeDaysToWaitForIt(int hours, bool isWaiting)
    {
        using var game = new Headless();
        var before = game.UtcNow;
        game.UtcNow = before.AddHours(hours);
        game.Run(10);
        Assert.Equal((isWaiting ? before : before.AddHours(hours)).AddSeconds(10), Clock.UtcNow, TimeSpan.FromSeconds(1));

        game.UtcNow = before.AddMinutes(1);
        game.Step();
        Assert.Equal(game.UtcNow, Clock.UtcNow);
    }
}
