using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Quests;

/// <summary>The permanent pass of one tier of heroes. Its rows are reached by the highest hero of that tier.</summary>
public sealed class GrowthFundAPI
{
    public GrowthFundAPI(string passPath, CharacterTier passTier, string configPath)
    {
        (Tier, Config) = (passTier, TableFiles.Load<ConfigEndlessPass>(configPath));
        Track = new FlaggedPassTrack(passPath, Config, GetCurrentLevel);
    }

    public static GrowthFundAPI[] All =>
    [
        new(DataPath.GROWTH_FUND_3, CharacterTier.Rare, ResourcesPath.CONFIG_GROWTH_FUND_3),
        new(DataPath.GROWTH_FUND_4, CharacterTier.Epic, ResourcesPath.CONFIG_GROWTH_FUND_4),
        new(DataPath.GROWTH_FUND_5, CharacterTier.Legendary, ResourcesPath.CONFIG_GROWTH_FUND_5),
    ];

    public CharacterTier Tier { get; }

    public ConfigEndlessPass Config { get; }

    public PassTrack Track { get; }

    /// <summary>The highest hero's level as players see it; -1 without a hero of the tier.</summary>
    public int GetCurrentLevel() => DataInventoryAPI.GetHighestGodLevelByTier(Tier).Level - 1;

    /// <summary>The first row with a reward to claim; if there is none, the last reached row, or the number of rows if all are reached.</summary>
    [UnusedByGame]
    public (int Index, bool CanClaim) GetLowestAvailableReward()
    {
        if (Track.FirstClaimable is >= 0 and int index) return (index, true);
        int reached = Track.ReachedRows;
        return (reached == Track.Rows.Count ? reached : reached - 1, false);
    }

    [UnusedByGame]
    public bool TryClaimReward(int index, bool isPremium) => Track.TryClaim(index, isPremium);

    [UnusedByGame]
    public bool TryClaimAllReward() => Track.TryClaimAll();

    /// <param name="isPremium">Which of the row's two rewards.</param>
    /// <param name="id">Rows of a fund have the ids 1, 2, 3 and so on.</param>
    [UnusedByGame]
    public bool IsRewardClaim(bool isPremium, int id) => Track.IsClaimed(id - 1, isPremium);
}
