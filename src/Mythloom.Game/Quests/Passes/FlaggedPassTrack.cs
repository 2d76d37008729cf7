using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Quests;

/// <summary>A track whose claims are saved as two arrays of flags, by the index of the row.</summary>
sealed class FlaggedPassTrack(string path, ConfigEndlessPass table, Func<int> level) : PassTrack(table, level)
{
    const string NORMAL_CLAIM_STATUS = "/normalRewardClaimed", PREMIUM_CLAIM_STATUS = "/premiumRewardClaimed";

    public override bool IsClaimed(int index, bool isPremium) => DataAPIController.GetDataArray<bool>(PathOf(isPremium), index);

    protected override void MarkClaimed(int index, bool isPremium) => DataAPIController.SetDataArray(true, PathOf(isPremium), index);

    string PathOf(bool isPremium) => path + (isPremium ? PREMIUM_CLAIM_STATUS : NORMAL_CLAIM_STATUS);
}
