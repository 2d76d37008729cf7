using Mythloom.Game.Config;

namespace Mythloom.Spare;

/// <summary>Skills as plain lists of effect steps; the game loads no such table.</summary>
public sealed class ConfigSkillData : KeyedTable<ConfigSkillDataConfig>
{
    public override string KeyCompare => nameof(ConfigSkillDataConfig.id);
}
