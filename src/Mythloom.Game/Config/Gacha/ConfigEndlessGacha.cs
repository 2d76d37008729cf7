namespace Mythloom.Game.Config;

/// <summary>The summons of endless runs, by stage.</summary>
public sealed class ConfigEndlessGacha : KeyedTable<ConfigEndlessGachaRecord>
{
    public override string KeyCompare => nameof(ConfigEndlessGachaRecord.id);

    public ConfigEndlessGachaRecord GetRecordByStage(int stage) => StageBands.ByFirstStage(records, stage, record => record.stageRange);
}
