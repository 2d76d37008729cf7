namespace Mythloom.Game.Config;

/// <summary>The passives of characters.</summary>
public sealed class ConfigCharacterPassive : KeyedTable<ConfigCharacterPassiveRecord>
{
    public override string KeyCompare => nameof(ConfigCharacterPassiveRecord.id);
}
