namespace Mythloom.Game.Save;

/// <summary>The quest lines of the heroes.</summary>
public sealed class PlayerAchievementData : SaveRecord<PlayerAchievementData>
{
    /// <summary>Under "K_" + hero id.</summary>
    public Dictionary<string, HeroQuestData> heroQuestData = [];

    public int heroQuestVersion;
}

public sealed class HeroQuestData : SaveRecord<HeroQuestData>
{
    public bool[] rewardCompleted = [];

    /// <summary>Under "H_Q_" + quest id.</summary>
    public Dictionary<string, QuestData> listQuest = [];
}
