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
}
