using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Quests;

/// <summary>The pass of the dungeons: its quests bring points, and every week its rewards begin anew.</summary>
public static class DungeonPassAPI
{
    public const int PASS_VERSION = 1;

    public static DungeonPassData CreateNewPassData() => new()
    {
        version = PASS_VERSION,
        rewardsData = CreateNewRewardData(),
        questsData = new([.. ConfigController.ConfigDungeonPassQuest.Records.Select(CreateNewQuestData)], EventGodQuestStackData.State.UNLOCKED),
    };

    public static DungeonPassData.RewardData CreateNewRewardData() => new() { nextResetTime = TimerUtility.GetNow().AddDays(TimerUtility.DAY_PER_WEEK) };

    /// <summary>An older pass, or none, makes way for a new one.</summary>
    internal static void Check(PlayerData data)
    {
        if (data.dungeonPassData.version != PASS_VERSION) data.dungeonPassData = CreateNewPassData();
    }

    static QuestData CreateNewQuestData(ConfigCampaignQuestRecord quest, int index) => new(quest.id, index, QuestStatus.InActive, [new(quest.taskID, 0)]);
}
