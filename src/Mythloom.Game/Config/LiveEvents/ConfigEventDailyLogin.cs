namespace Mythloom.Game.Config;

/// <summary>The login calendar.</summary>
public sealed class ConfigEventDailyLogin : KeyedTable<ConfigEventDailyLoginRecord>
{
    public override string KeyCompare => nameof(ConfigEventDailyLoginRecord.day);
}
