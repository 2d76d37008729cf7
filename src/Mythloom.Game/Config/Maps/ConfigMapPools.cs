namespace Mythloom.Game.Config;

public sealed class ConfigMapPools : KeyedTable<ConfigMapPoolsRecord>
{
    public override string KeyCompare => nameof(ConfigMapPoolsRecord.id);
}
