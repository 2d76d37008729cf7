namespace Mythloom.Game.Config;

/// <summary>The maps of the campaign.</summary>
public sealed class ConfigCampaignMap : KeyedTable<ConfigCampaignMapRecord>
{
    public override string KeyCompare => nameof(ConfigCampaignMapRecord.idMap);

    public override void ImportDataUsingJsonReader(string textData)
    {
        base.ImportDataUsingJsonReader(textData);
        foreach (var map in records)
        {
            foreach (var (place, reward) in map.listReward.Index()) reward.savedPlace = place;
            map.listReward.Sort(static (a, b) => a.requiredPoint.CompareTo(b.requiredPoint));
        }
    }
}
