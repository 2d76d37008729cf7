namespace Mythloom.Game.Config;

/// <summary>The tables of one limited event. They have the same names in every event's folder; a group that the event lacks stays empty.</summary>
public sealed class ConfigEvent
{
    public ConfigEventDailyQuest? ConfigEventDailyQuest { get; set; }
    public ConfigEventDailyQuest? ConfigEventGodQuest { get; set; }
    public ConfigEventGodQuestPool? ConfigEventGodQuestPool { get; set; }
    public ConfigDailyQuestPool? ConfigEventDailyQuestPool { get; set; }
    public ConfigDailyQuestPool? ConfigBattlePassDailyQuestPool { get; set; }
    public ConfigDailyQuestPool? ConfigBattleMainQuestPool { get; set; }
    public ConfigBattlePassReward? ConfigDozuBattlePass { get; set; }
    public ConfigDozuEventBattlePass? ConfigDozuEventBattlePass { get; set; }
    public ConfigEventBattlePassQuest? ConfigEventBattlePassQuest { get; set; }

    /// <param name="path">The event's folder, with "/" at its end.</param>
    [UnusedByGame]
    public Task Load(string path, bool isHasGodQuest, bool isHasBattlePass)
    {
        LoadSync(path, isHasGodQuest, isHasBattlePass);
        return Task.CompletedTask;
    }

    public void LoadSync(string path, bool isHasGodQuest, bool isHasBattlePass)
    {
        if (isHasGodQuest)
        {
            ConfigEventDailyQuest = TableFiles.Load<ConfigEventDailyQuest>(ResourcesPath.CONFIG_EVENT_DAILY_QUEST(path));
            ConfigEventDailyQuestPool = TableFiles.Load<ConfigDailyQuestPool>(ResourcesPath.CONFIG_EVENT_DAILY_QUEST_POOL(path));
            ConfigEventGodQuest = TableFiles.Load<ConfigEventDailyQuest>(ResourcesPath.CONFIG_EVENT_GOD_QUEST(path));
            ConfigEventGodQuestPool = TableFiles.Load<ConfigEventGodQuestPool>(ResourcesPath.CONFIG_EVENT_GOD_QUEST_POOL(path));
        }
        if (!isHasBattlePass) return;
        ConfigDozuBattlePass = TableFiles.Load<ConfigBattlePassReward>(ResourcesPath.CONFIG_EVENT_BATTLE_PASS_REWARD(path));
        ConfigDozuEventBattlePass = TableFiles.Load<ConfigDozuEventBattlePass>(ResourcesPath.CONFIG_EVENT_BATTLE_PASS(path));
        ConfigEventBattlePassQuest = TableFiles.Load<ConfigEventBattlePassQuest>(ResourcesPath.CONFIG_EVENT_BATTLE_PASS_QUEST(path));
        ConfigBattlePassDailyQuestPool = TableFiles.Load<ConfigDailyQuestPool>(ResourcesPath.CONFIG_EVENT_PASS_DAILY_QUEST_POOL(path));
        ConfigBattleMainQuestPool = TableFiles.Load<ConfigDailyQuestPool>(ResourcesPath.CONFIG_EVENT_PASS_MAIN_QUEST_POOL(path));
    }
}
