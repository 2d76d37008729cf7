using System.Globalization;

namespace Mythloom.Benchmarks;

/// <summary>Processor time, which unlike the clock on the wall stands still while other programs have the core.</summary>
static class ThreadClock
{
    const string Account = "/proc/thread-self/schedstat";

    /// <summary>Of this thread where the system tells, otherwise of the whole process.</summary>
    public static double Seconds => File.Exists(Account)
        ? long.Parse(File.ReadAllText(Account).Split(' ')[0], CultureInfo.InvariantCulture) / 1e9
        : Environment.CpuUsage.TotalTime.TotalSeconds;
}
