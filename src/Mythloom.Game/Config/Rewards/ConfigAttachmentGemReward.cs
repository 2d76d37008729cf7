namespace Mythloom.Game.Config;

public sealed class ConfigAttachmentGemReward : KeyedTable<ConfigAttachmentGemRewardRecord>
{
    public override string KeyCompare => nameof(ConfigAttachmentGemRewardRecord.id);

    public ConfigAttachmentGemRewardRecord GetRecordByStage(int stage) => StageBands.ByFirstStage(records, stage, record => record.stageRange);
}
