namespace Mythloom.Game.Config;

/// <summary>The quests from which one slot of the day is filled.</summary>
public sealed class DailyQuestPoolRecord
{
    public int id;
    [Refers(typeof(ConfigDailyQuest), typeof(ConfigEventDailyQuest), typeof(ConfigEventBattlePassQuest))] public List<int> questPools = [];
}
