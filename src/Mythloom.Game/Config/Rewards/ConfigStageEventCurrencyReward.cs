namespace Mythloom.Game.Config;

public sealed class ConfigStageEventCurrencyReward : KeyedTable<ConfigStageEventCurrencyRewardRecord>
{
    public override string KeyCompare => nameof(ConfigStageEventCurrencyRewardRecord.id);

    public ConfigStageEventCurrencyRewardRecord GetRecordByStage(int stage) => StageBands.ByFirstStage(records, stage, record => record.stageRange);
}
