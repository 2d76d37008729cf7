namespace Mythloom.Game.Foundation;

/// <summary>What a red dot on a button or tab can announce. Most topics carry a bool; those of the limited events a record of their own.</summary>
public enum NotiType
{
    Enhanceable = 0,
    HeroQuestAvailable = 1,
    IsUnlockable = 2,
    DailyQuestFinish = 3,
    DailyRewardClaimable = 4,
    AchievementQuestFinish = 5,
    AchievementRewardClaimable = 6,
    FreeDailyFeather = 8,
    DailyRemindBonusCi = 9,
    AutomodeFinish = 10,
    EndlessPassNoti = 11,
    IAPPackNoti = 12,
    LimitedEventNoti = 13,

    /// <summary>Carries <see cref="RewardPassEventNotiData"/>.</summary>
    LimitedPassEventRewardNoti = 14,

    /// <summary>Carries <see cref="MissionPassEventNotiData"/>.</summary>
    LimitedPassMissionNoti = 15,

    /// <summary>Carries <see cref="MissionPassEventNotiData"/>.</summary>
    LimitedHeroEventQuestRewardNoti = 16,

    /// <summary>Carries <see cref="MissionPassEventNotiData"/>.</summary>
    LimitedHeroEventStackRewardNoti = 17,

    DailyRemindTempEnhance = 18,
    GrowthPassRewardNoti = 19,
    BeginnerBannerRewardNoti = 20,
    DungeonPassNoti = 23,
    DungeonPackNoti = 24,
    FreeSpiritNoti = 25,

    /// <summary>Carries <see cref="RewardPassEventNotiData"/>.</summary>
    LimitedEventPassRewardNotiByMiniGame = 26,

    /// <summary>Carries <see cref="MissionPassEventNotiData"/>.</summary>
    LimitedEventPassMissionNotiByMiniGame = 27,

    /// <summary>Whether a reward waits in any running event. <see cref="LimitedEventNoti"/> also tells of events that are new.</summary>
    LimitedEventClaimNoti = 28,
}
