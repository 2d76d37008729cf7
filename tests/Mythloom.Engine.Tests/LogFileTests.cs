namespace Mythloom.Tests.Engine;

public class LogFileTests
{
    [Fact]
    public void A_full_disk_costs_lines_and_not_the_game()
    {
        if (!OperatingSystem.IsLinux()) return;
        var console = Console.Error;
        Console.SetError(new LossyWriter(new StreamWriter("/dev/full") { AutoFlush = true }));
        try
        {
            using var log = new LogFile(new StreamWriter("/dev/full") { AutoFlush = true });
            log.Write(new(LogLevel.Error, "nowhere to go", null));
        }
        finally
        {
            Console.SetError(console);
        }
    }

    [Fact]
    public void The_reason_of_a_failed_start_is_logged_unless_another_game_writes_its_log_there()
    {
        using TemporaryFolder folder = new();
        File.WriteAllText(folder["log.txt"], "the run before");
        Assert.True(FatalError.TryWriteLog(folder.Path, new NoWindowException("install libegl1")));
        Assert.Contains("install libegl1", File.ReadAllText(folder["log.txt"]));
        Assert.Equal("the run before", File.ReadAllText(folder["log.old.txt"]));

        using PreferenceFile other = new(folder.Path);
        Assert.False(FatalError.TryWriteLog(folder.Path, new InvalidOperationException("too late")));
        Assert.Contains("install libegl1", File.ReadAllText(folder["log.txt"]));
    }
}
