namespace Mythloom.Game.Config;

public sealed class ConfigFixEvent : KeyedTable<ConfigFixEventRecord>
{
    public override string KeyCompare => nameof(ConfigFixEventRecord.id);

    public override void ImportDataUsingJsonReader(string textData)
    {
        base.ImportDataUsingJsonReader(textData);
        foreach (var record in records) record.data.Sort(new FixEventDataComparer<FixEventData>());
    }
}
