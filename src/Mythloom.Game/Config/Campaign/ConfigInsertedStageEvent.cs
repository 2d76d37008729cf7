namespace Mythloom.Game.Config;

public sealed class ConfigInsertedStageEvent : KeyedTable<ConfigInsertedStageEventRecord>
{
    public override string KeyCompare => nameof(ConfigInsertedStageEventRecord.id);

    public override void ImportDataUsingJsonReader(string textData)
    {
        base.ImportDataUsingJsonReader(textData);
        foreach (var record in records) record.data.Sort(new FixEventDataComparer<InsertedStageEventData>());
    }
}
