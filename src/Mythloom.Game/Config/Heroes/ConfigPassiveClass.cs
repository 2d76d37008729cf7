namespace Mythloom.Game.Config;

/// <summary>The passives of classes.</summary>
public sealed class ConfigPassiveClass : KeyedTable<PassiveClassRecord>
{
    public override string KeyCompare => nameof(PassiveClassRecord.id);
}
