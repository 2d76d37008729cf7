namespace Mythloom.Game.Config;

/// <summary>An achievement: a chain of quests.</summary>
public sealed class AchievementRecord
{
    public int id;

    /// <summary>In the order in which they are done.</summary>
    [Refers(typeof(ConfigAchievementQuest))] public List<int> achivementQuestsId = [];
    public AchivementType type;
}
