using Mythloom.Game.Config;

namespace Mythloom.Spare;

/// <summary>Passives for enemies, without the odds of <see cref="ConfigMonsterEnhancePassivePool"/>; the game loads no such table.</summary>
public sealed class ConfigMonsterEnhancePassiveData : KeyedTable<ConfigMonsterEnhancePassiveDataRecord>
{
    public override string KeyCompare => nameof(ConfigMonsterEnhancePassiveDataRecord.id);
}
