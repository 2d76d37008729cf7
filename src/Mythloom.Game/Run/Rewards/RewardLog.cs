using Mythloom.Game.Config;

namespace Mythloom.Game.Run;

/// <summary>Logs how each reward of a run was drawn, so that its result can be explained afterwards.</summary>
static class RewardLog
{
    /// <param name="tier">That of the enemy; null for the offers of merchants, events and items.</param>
    /// <param name="pool">What was drawn from.</param>
    /// <param name="odds">The rarity that was drawn first, or the chance that it depended on.</param>
    /// <param name="result">Null if nothing was drawn.</param>
    public static void Add(int stage, EnemyTier? tier, string pool, string odds, string? result) =>
        Log.Information($"Reward: stage {stage}, {tier?.ToString() ?? "offer"}, {pool}, {odds}: {result ?? "nothing"}");
}
