namespace Mythloom.Game.Config;

public sealed class ConfigFreeChainPack : KeyedTable<ConfigFreeChainPackRecord>
{
    public override string KeyCompare => nameof(ConfigFreeChainPackRecord.id);
}
