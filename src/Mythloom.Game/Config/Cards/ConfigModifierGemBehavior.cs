namespace Mythloom.Game.Config;

/// <summary>What gems are made of.</summary>
public sealed class ConfigModifierGemBehavior : KeyedTable<ConfigModifierGemBehaviorRecord>
{
    public override string KeyCompare => nameof(ConfigModifierGemBehaviorRecord.id);
}
