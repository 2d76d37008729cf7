namespace Mythloom.Game.Config;

/// <summary>The quests of heroes.</summary>
public sealed class ConfigHeroQuest : KeyedTable<ConfigHeroQuestRecord>
{
    public const int HERO_QUEST_VERSION = 1;

    public override string KeyCompare => nameof(ConfigHeroQuestRecord.id);
}
