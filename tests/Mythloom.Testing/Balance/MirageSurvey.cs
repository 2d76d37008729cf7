using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Foundation;
using Mythloom.Game.Services;
using Mythloom.Tests.Modes;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Balance;

/// <summary>The scores of the simulated player in a mirage. The same seed gives the same battle.</summary>
public static class MirageSurvey
{
    /// <summary>The thresholds of the ratings EX, S, A, B and C as shares of the best score.</summary>
    public static readonly float[] RatingShares = [1, .85f, .7f, .5f, .3f];

    public static MirageResult Play(int mirage, int seed, Mind? mind = null)
    {
        MirageItinerary itinerary = new();
        using Traveller player = new() { Mind = mind ?? new ThoroughMind(), Itinerary = itinerary };
        Chance.Restart(seed);
        SavedGame.StopWriting();
        // The seed must be set before the first hand is drawn.
        GameManager.OnGameModeChange += GiveSeed;
        player.Begin(mirage, 0, health: null);
        GameManager.OnGameModeChange -= GiveSeed;
        player.PlayToTheEnd();
        if (player.Errors.FirstOrDefault() is { } error) throw new InvalidOperationException($"Mirage {mirage}, seed {seed}: {error}");
        return itinerary.Result;

        void GiveSeed() => CombatController.instance?.GiveSeed(seed);
    }
}
