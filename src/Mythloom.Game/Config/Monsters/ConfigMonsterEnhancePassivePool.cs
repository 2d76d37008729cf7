namespace Mythloom.Game.Config;

public sealed class ConfigMonsterEnhancePassivePool : KeyedTable<ConfigMonsterEnhancePassivePoolRecord>
{
    public override string KeyCompare => nameof(ConfigMonsterEnhancePassivePoolRecord.id);

    /// <summary>The id of any entry; the table must have one.</summary>
    public int GetRandomIndex() => UtilitiesFunction.GetRandomElementOfList(records)!.id;
}
