using System.Diagnostics;
using Mythloom.Tests.RandomPlay;

namespace Mythloom.Benchmarks;

/// <summary>Long random play, in sessions with one seed each. A session ends at its first fault; "random 3000 SEED" repeats it.</summary>
static class RandomFigures
{
    const int UsualActions = 60_000, SessionLength = 3000;

    /// <param name="choice">The number of actions, then the first seed, then "hasty" for a player who presses everything twice.</param>
    public static bool Run(string[] choice)
    {
        int actions = choice is [var first, ..] ? int.Parse(first) : UsualActions, seed = choice is [_, var second, ..] ? int.Parse(second) : 1;
        bool isHasty = choice.Contains("hasty");
        var (coverage, watch) = (new Coverage(), Stopwatch.StartNew());
        int played = 0, faults = 0;
        for (; played < actions; seed++)
        {
            using RandomPlayer player = new(seed, coverage, isHasty);
            if (player.Play(Math.Min(SessionLength, actions - played)) is { } fault) Console.WriteLine($"FAULT {++faults}: {fault}");
            played += Math.Max(1, player.Actions);
            Console.WriteLine($"seed {seed}: {played} actions in {watch.Elapsed.TotalSeconds:0} s, {coverage.Reached} views and popups reached");
        }
        Console.WriteLine($"{played} actions, {faults} faults. Never reached: {string.Join(", ", coverage.Missed)}");
        return faults == 0;
    }
}
