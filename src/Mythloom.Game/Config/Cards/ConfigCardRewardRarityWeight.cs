namespace Mythloom.Game.Config;

/// <summary>How rare offered cards are, by stage.</summary>
public sealed class ConfigCardRewardRarityWeight : KeyedTable<ConfigCardRewardRarityWeightRecord>
{
    public override string KeyCompare => nameof(ConfigCardRewardRarityWeightRecord.id);

    /// <summary>The first row also serves the stages before it.</summary>
    public ConfigCardRewardRarityWeightRecord GetRecordByStage(int stage) =>
        records.Skip(1).LastOrDefault(record => record.stageRange <= stage) ?? records[0];
}
