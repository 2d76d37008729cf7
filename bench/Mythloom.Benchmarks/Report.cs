namespace Mythloom.Benchmarks;

/// <summary>Writes one line per figure, with the value at the end.</summary>
static class Report
{
    public static bool IsAnyMissed { get; private set; }

    public static void Print(string what, double value, string unit) => Console.WriteLine($"{what}, {unit}: {value:0.##}");

    public static void Under(string what, double value, double goal, string unit) => Judge(what, value, unit, $"under {goal}", value < goal);

    public static void AtLeast(string what, double value, double goal, string unit) => Judge(what, value, unit, $"at least {goal}", value >= goal);

    public static void Near(string what, double value, double goal, double tolerance, string unit) =>
        Judge(what, value, unit, $"{goal} ± {tolerance}", Math.Abs(value - goal) <= tolerance);

    public static void None(string what, double value, string unit) => Judge(what, value, unit, "0", value == 0);

    public static void NoBytes(string what, double bytes) => None(what, bytes, "bytes");

    static void Judge(string what, double value, string unit, string goal, bool isMet)
    {
        IsAnyMissed |= !isMet;
        Print(what, value, $"{unit} (goal {goal}{(isMet ? "" : ", MISSED")})");
    }
}
