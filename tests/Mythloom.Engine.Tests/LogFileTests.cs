namespace Mythloom.Tests.Engine;

public class LogFileTests
{
    [Fact]
    public void AFullDiskCostsLinesAndNotTheGame()
    {
        if (!OperatingSystem.IsLinux()) return;
        using var log = new LogFile(new StreamWriter("/dev/full") { AutoFlush = true });
        log.Write(new(LogLevel.Information, "nowhere to go", null));
    }
}
