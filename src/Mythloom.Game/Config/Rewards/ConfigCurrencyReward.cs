namespace Mythloom.Game.Config;

public sealed class ConfigCurrencyReward : KeyedTable<ConfigCurrencyRewardRecord>
{
    public override string KeyCompare => nameof(ConfigCurrencyRewardRecord.id);

    public ConfigCurrencyRewardRecord GetRecordByStage(int stage) => StageBands.ByStageBehind(records, stage, record => record.stageRange);
}
