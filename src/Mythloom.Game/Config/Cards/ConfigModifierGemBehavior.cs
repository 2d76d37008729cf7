namespace Mythloom.Game.Config;

/// <summary>The behaviours of which gems consist.</summary>
public sealed class ConfigModifierGemBehavior : KeyedTable<ConfigModifierGemBehaviorRecord>
{
    public override string KeyCompare => nameof(ConfigModifierGemBehaviorRecord.id);
}
