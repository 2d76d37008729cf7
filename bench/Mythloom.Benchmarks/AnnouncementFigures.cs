using System.Globalization;
using Mythloom.Tests.Screens;

namespace Mythloom.Benchmarks;

/// <summary>Whether what a battle announces comes true: "announced 200 1" fights so many battles from this seed on and prints every difference.</summary>
static class AnnouncementFigures
{
    const int Usual = 200;

    public static bool Run(string[] choice)
    {
        int[] numbers = [.. choice.Select(static word => int.Parse(word, CultureInfo.InvariantCulture))];
        var (tally, faults) = AnnouncedBattles.Fight(numbers.ElementAtOrDefault(0) is > 0 and var battles ? battles : Usual,
            numbers.ElementAtOrDefault(1) is > 0 and var seed ? seed : 1);
        faults.ForEach(Console.WriteLine);
        Console.WriteLine($"{tally}; differences (goal 0): {faults.Count}");
        return faults.Count == 0;
    }
}
