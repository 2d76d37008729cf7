using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Quests;

/// <summary>A track whose claims are saved in two dictionaries, by the id of the row.</summary>
sealed class KeyedPassTrack(string path, ConfigEndlessPass table, Func<int> level) : PassTrack(table, level)
{
    const string NORMAL_REWARD_STATUS_PASS = "/dicRarityRecived", PREMIUM_REWARD_STATUS_PASS = "/dicLegendaryRecived";

    public override bool IsClaimed(int index, bool isPremium) => IsIdClaimed(Rows[index].id, isPremium);

    public bool IsIdClaimed(int id, bool isPremium) => DataAPIController.GetData<RewardItemStatus>(PathOf(isPremium), id) == RewardItemStatus.CLAIMED;

    protected override void MarkClaimed(int index, bool isPremium) => DataAPIController.SetData(RewardItemStatus.CLAIMED, PathOf(isPremium), Rows[index].id);

    string PathOf(bool isPremium) => path + (isPremium ? PREMIUM_REWARD_STATUS_PASS : NORMAL_REWARD_STATUS_PASS);
}
