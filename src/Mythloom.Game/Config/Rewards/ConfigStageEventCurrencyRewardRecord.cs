namespace Mythloom.Game.Config;

/// <summary>What stage events pay from a stage on.</summary>
public sealed class ConfigStageEventCurrencyRewardRecord
{
    public int id;
    public int stageRange;
    public List<CurrencyRewardData> rewardData = [];
}
