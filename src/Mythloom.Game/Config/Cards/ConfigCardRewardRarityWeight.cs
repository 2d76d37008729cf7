namespace Mythloom.Game.Config;

/// <summary>How rare offered cards are, by stage.</summary>
public sealed class ConfigCardRewardRarityWeight : KeyedTable<ConfigCardRewardRarityWeightRecord>
{
    public override string KeyCompare => nameof(ConfigCardRewardRarityWeightRecord.id);

    public ConfigCardRewardRarityWeightRecord GetRecordByStage(int stage) => StageBands.ByFirstStage(records, stage, record => record.stageRange);
}
