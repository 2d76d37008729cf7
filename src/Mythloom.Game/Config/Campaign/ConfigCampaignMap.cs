namespace Mythloom.Game.Config;

/// <summary>The maps of the campaign.</summary>
public sealed class ConfigCampaignMap : KeyedTable<ConfigCampaignMapRecord>
{
    public override string KeyCompare => nameof(ConfigCampaignMapRecord.idMap);
}
