namespace Mythloom.Game.Config;

/// <summary>The summons of endless runs, by stage.</summary>
public sealed class ConfigEndlessGacha : KeyedTable<ConfigEndlessGachaRecord>
{
    public override string KeyCompare => nameof(ConfigEndlessGachaRecord.id);

    /// <summary>The first row also serves the stages before it.</summary>
    public ConfigEndlessGachaRecord GetRecordByStage(int stage) => records.Skip(1).LastOrDefault(record => record.stageRange <= stage) ?? records[0];
}
