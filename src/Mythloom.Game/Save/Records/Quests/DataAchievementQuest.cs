namespace Mythloom.Game.Save;

/// <summary>Achievements and what was claimed for them, under "K_" + id.</summary>
public sealed class DataAchievementQuest : SaveRecord<DataAchievementQuest>
{
    public Dictionary<string, bool> dicQuestRewarded = [];
    public Dictionary<string, bool> dicQuestBonusRewarded = [];
    public int currentPoint;
    public List<QuestData> questsData = [];
}
