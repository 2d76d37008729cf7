namespace Mythloom.Tests.Balance;

/// <summary>What a player's choices on the road are meant to be worth on the first maps, in percent of the runs.</summary>
public static class ChoiceGoal
{
    /// <summary>The share of runs that may reach <see cref="Survey.RelicStage"/> without a relic.</summary>
    public const float MostWithoutRelic = 10;

    /// <summary>By how much more often a player wins whose cards suit the deck than one who takes any card or none.</summary>
    public const float LeastForCards = 20;

    /// <summary>How much less often a player may win who fights every elite while healthy.</summary>
    public const float MostForElites = 4;

    /// <summary>The map on which cards must matter that much.</summary>
    public const int CardMap = 1;
}
