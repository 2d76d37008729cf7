namespace Mythloom.Game.Config;

public sealed class ConfigTask : KeyedTable<ConfigTaskRecord>
{
    public override string KeyCompare => nameof(ConfigTaskRecord.id);
}
