using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Quests;

/// <summary>One of the two permanent passes whose rows are reached by the highest endless stage.</summary>
public sealed class EndlessPassAPI(int index, string endlessPassPath, ConfigEndlessPass config)
{
    readonly KeyedPassTrack _track = new(endlessPassPath, config, static () => DataAPIController.GetData<int>(DataPath.PLAYER_HIGHEST_ENDLESS_SCORE));

    public static EndlessPassAPI[] All =>
        [new(0, DataPath.ENDLESS_PASS, ConfigController.ConfigEndlessPass), new(1, DataPath.ENDLESS_PASS_2, ConfigController.ConfigEndlessPass2)];

    [UnusedByGame]
    public int Index => index;

    public PassTrack Track => _track;

    public bool HasClaimable => GetLowestRewardIndex().Index >= 0;

    public (int HighestStage, int Milestone) GetRecord() => (_track.Level, config.GetCurrentMilestone(_track.Level, out _));

    [UnusedByGame]
    public bool TryClaimReward(int index, bool isPremium) => _track.TryClaim(index, isPremium);

    /// <summary>Also returns the index of the first row that is not reached; -1 if there was nothing to claim.</summary>
    [UnusedByGame]
    public (bool IsClaimed, int Next) TryClaimAllReward() => _track.TryClaimAll() ? (true, _track.ReachedRows) : (false, -1);

    /// <summary>The first row with a reward to claim, or -1. All three are -1 while the endless mode is locked.</summary>
    public (int Index, int HighestStage, int Milestone) GetLowestRewardIndex()
    {
        if (!FeatureUnlockAPI.IS_UNLOCK_ENDLESS) return (-1, -1, -1);
        var (stage, milestone) = GetRecord();
        return (_track.FirstClaimable, stage, milestone);
    }

    [UnusedByGame]
    public bool IsRewardClaimed(bool isPremium, int id) => _track.IsIdClaimed(id, isPremium);

    public string GetName() => Texts.Compose($"{Texts.General("endless_pass_title")} {NumberUtility.IntToRoman(index + 1)}");
}
