namespace Mythloom.Game.Config;

public sealed class ConfigEndloopConsumableDropPool : KeyedTable<ConfigEndloopConsumableDropPoolRecord>
{
    public override string KeyCompare => nameof(ConfigEndloopConsumableDropPoolRecord.id);
}
