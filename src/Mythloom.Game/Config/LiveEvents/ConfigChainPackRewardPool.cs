namespace Mythloom.Game.Config;

public sealed class ConfigChainPackRewardPool : KeyedTable<ConfigChainPackRewardPoolRecord>
{
    public override string KeyCompare => nameof(ConfigChainPackRewardPoolRecord.id);
}
