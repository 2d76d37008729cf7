using Mythloom.Game.Services;

namespace Mythloom.Game.Quests;

/// <summary>Updates the badges of quests and passes that show whether something can be claimed.</summary>
public static class QuestBadges
{
    public static void RaiseAll()
    {
        var hub = QuestnAchievementController.instance;
        Raise(NotiType.DailyQuestFinish, hub.HasAnyDailyQuestClaimable());
        // The weekly pass is claimed on the screen of the daily quests.
        Raise(NotiType.DailyRewardClaimable, hub.HasAnyDailyBonusRewardClaimable() || WeeklyPassAPI.Track.HasClaimable);
        Raise(NotiType.AchievementQuestFinish, hub.HasAnyAchievementClaimable());
        Raise(NotiType.AchievementRewardClaimable, hub.HasAnyAchievementBonusClaimable());
        Raise(NotiType.EndlessPassNoti, EndlessPassAPI.All.Any(static pass => pass.HasClaimable));
        Raise(NotiType.GrowthPassRewardNoti, GrowthFundAPI.All.Any(static fund => fund.Track.HasClaimable));
        Raise(NotiType.DungeonPassNoti, FeatureUnlockAPI.IS_UNLOCK_DUNGEON && DungeonPassAPI.IsClaimALlReward());
    }

    static void Raise(NotiType topic, bool isOn) => DataNotiTrigger.TriggerEventData(topic, isOn);
}
