namespace Mythloom.Game.Config;

/// <summary>Quests worth points: those of the campaign's maps, or those of the dungeon pass.</summary>
public sealed class ConfigCampaignQuest : KeyedTable<ConfigCampaignQuestRecord>
{
    public override string KeyCompare => nameof(ConfigCampaignQuestRecord.id);
}
