namespace Mythloom.Game.Config;

public sealed class ConfigCardReward : KeyedTable<ConfigCardRewardRecord>
{
    public override string KeyCompare => nameof(ConfigCardRewardRecord.id);
}
