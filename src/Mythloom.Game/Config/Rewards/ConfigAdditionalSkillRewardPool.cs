namespace Mythloom.Game.Config;

public sealed class ConfigAdditionalSkillRewardPool : KeyedTable<ConfigAdditionalSkillRewardPoolRecord>
{
    public override string KeyCompare => nameof(ConfigAdditionalSkillRewardPoolRecord.id);

    public ConfigAdditionalSkillRewardPoolRecord GetRecordByStage(int stage) => StageBands.ByFirstStage(records, stage, record => record.stageRange);
}
