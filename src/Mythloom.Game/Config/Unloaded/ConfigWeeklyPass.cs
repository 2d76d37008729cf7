namespace Mythloom.Game.Config;

/// <summary>A weekly pass in its older form; the game loads no such table.</summary>
[UnusedByGame]
public sealed class ConfigWeeklyPass : KeyedTable<ConfigWeeklyPassRecord>
{
    public override string KeyCompare => nameof(ConfigWeeklyPassRecord.id);
}
