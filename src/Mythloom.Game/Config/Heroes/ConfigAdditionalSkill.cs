namespace Mythloom.Game.Config;

/// <summary>The skills of heroes.</summary>
public sealed class ConfigAdditionalSkill : KeyedTable<ConfigAdditionalSkillRecord>
{
    public override string KeyCompare => nameof(ConfigAdditionalSkillRecord.id);
}
