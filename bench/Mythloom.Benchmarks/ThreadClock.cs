using System.Globalization;

namespace Mythloom.Benchmarks;

/// <summary>Processor time. Unlike real time, it doesn't include the time in which other programs use the core.</summary>
static class ThreadClock
{
    const string Account = "/proc/thread-self/schedstat";

    /// <summary>Of this thread if the system provides it, otherwise of the whole process.</summary>
    public static double Seconds => File.Exists(Account)
        ? long.Parse(File.ReadAllText(Account).Split(' ')[0], CultureInfo.InvariantCulture) / 1e9
        : Environment.CpuUsage.TotalTime.TotalSeconds;
}
