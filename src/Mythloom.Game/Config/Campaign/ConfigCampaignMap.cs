namespace Mythloom.Game.Config;

/// <summary>The maps of the campaign.</summary>
public sealed class ConfigCampaignMap : KeyedTable<ConfigCampaignMapRecord>
{
    public override string KeyCompare => nameof(ConfigCampaignMapRecord.idMap);

    public override void ImportDataUsingJsonReader(string textData)
    {
        base.ImportDataUsingJsonReader(textData);
        foreach (var map in records) map.listReward.Sort((a, b) => a.requiredPoint.CompareTo(b.requiredPoint));
    }
}
