namespace Mythloom.Game.Config;

public sealed class ConfigEventSchedule : KeyedTable<ConfigEventScheduleRecord>
{
    public override string KeyCompare => nameof(ConfigEventScheduleRecord.id);
}
