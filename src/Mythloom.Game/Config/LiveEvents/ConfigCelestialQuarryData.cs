namespace Mythloom.Game.Config;

/// <summary>The floors of the quarry.</summary>
public sealed class ConfigCelestialQuarryData : KeyedTable<ConfigCelestialQuarryDataRecord>
{
    public override string KeyCompare => nameof(ConfigCelestialQuarryDataRecord.floor);

    /// <summary>The last row also serves all floors below it.</summary>
    public ConfigCelestialQuarryDataRecord GetRecord(int currentFloor) => records.Find(record => record.floor >= currentFloor) ?? records[^1];
}
