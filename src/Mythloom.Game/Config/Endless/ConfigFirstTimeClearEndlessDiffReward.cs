namespace Mythloom.Game.Config;

public sealed class ConfigFirstTimeClearEndlessDiffReward : KeyedTable<ConfigFirstTimeClearEndlessDiffRewardRecord>
{
    public override string KeyCompare => nameof(ConfigFirstTimeClearEndlessDiffRewardRecord.id);
}
