namespace Mythloom.Game.Config;

public sealed class ConfigMonsterCardRewardWeightMultiplier : KeyedTable<ConfigMonsterCardRewardWeightMultiplierRecord>
{
    public override string KeyCompare => nameof(ConfigMonsterCardRewardWeightMultiplierRecord.id);

    public ConfigMonsterCardRewardWeightMultiplierRecord GetRecordByStage(int stage) => StageBands.ByFirstStage(records, stage, record => record.stageRange);
}
