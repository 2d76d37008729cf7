namespace Mythloom.Game.Config;

public sealed class ConfigEXPReward : KeyedTable<ConfigEXPRewardRecord>
{
    public override string KeyCompare => nameof(ConfigEXPRewardRecord.id);

    public ConfigEXPRewardRecord GetRecordByStage(int stage) => StageBands.ByFirstStage(records, stage, record => record.stageRange);
}
