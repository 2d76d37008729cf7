namespace Mythloom.Game.Config;

/// <summary>The card packs.</summary>
public sealed class ConfigCardPackData : KeyedTable<ConfigCardPackDataRecord>
{
    public override string KeyCompare => nameof(ConfigCardPackDataRecord.id);
}
