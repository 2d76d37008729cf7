using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Services;
using Mythloom.Tests.Modes;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Balance;

/// <summary>The scores of the simulated player in a mirage. The same seed gives the same battle.</summary>
public static class MirageSurvey
{
    /// <summary>How many of the tries reach the ratings EX, S and A.</summary>
    public static readonly float[] Reached = [.01f, .1f, .35f];

    /// <summary>The thresholds of the ratings B and C, which are meant for newcomers, as shares of that of A.</summary>
    public static readonly float[] SharesOfA = [.67f, .4f];

    /// <summary>The share of a careful player's median that a <see cref="CarelessMind"/> may reach.</summary>
    public const float MostForCareless = .8f;

    /// <summary>The same for a <see cref="SlowMind"/>.</summary>
    public const float MostForSlow = 1;

    const int Rounding = 50;

    /// <summary>The thresholds of all ratings, the highest first, that follow from the points of many tries.</summary>
    public static int[] Thresholds(IEnumerable<int> points)
    {
        List<int> best = [.. points.OrderDescending()];
        int[] high = [.. Reached.Select(share => best[Math.Max((int)(best.Count * share), 1) - 1])];
        return [.. high.Concat(SharesOfA.Select(share => (int)(high[^1] * share))).Select(threshold => threshold / Rounding * Rounding)];
    }

    /// <param name="isLate">Pretends that each step of the battle's set-up fills a frame.</param>
    public static MirageResult Play(int mirage, int seed, Mind? mind = null, bool isLate = false)
    {
        MirageItinerary itinerary = new();
        using Traveller player = new() { Mind = mind ?? new ThoroughMind(), Itinerary = itinerary };
        Chance.Restart(seed);
        SavedGame.StopWriting();
        // The seed must be set before the first hand is drawn.
        GameManager.OnGameModeChange += GiveSeed;
        player.Begin(mirage, 0, health: null);
        GameManager.OnGameModeChange -= GiveSeed;
        ((Headless)Host.Current).PretendsToBeLate = false;
        player.PlayToTheEnd();
        if (player.Errors.FirstOrDefault() is { } error) throw new InvalidOperationException($"Mirage {mirage}, seed {seed}: {error}");
        return itinerary.Result;

        void GiveSeed()
        {
            CombatController.instance?.GiveSeed(seed);
            ((Headless)Host.Current).PretendsToBeLate = isLate && GameManager.GameState == GameState.Combat;
        }
    }
}
