namespace Mythloom.Game.Config;

/// <summary>The rarity of offered cards, by stage.</summary>
public sealed class ConfigCardRewardRarityWeight : KeyedTable<ConfigCardRewardRarityWeightRecord>
{
    public override string KeyCompare => nameof(ConfigCardRewardRarityWeightRecord.id);

    public ConfigCardRewardRarityWeightRecord GetRecordByStage(int stage) => StageBands.ByFirstStage(records, stage, record => record.stageRange);
}
