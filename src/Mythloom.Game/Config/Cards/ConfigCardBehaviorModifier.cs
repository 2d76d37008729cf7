namespace Mythloom.Game.Config;

/// <summary>The modifiers of cards.</summary>
public sealed class ConfigCardBehaviorModifier : KeyedTable<ConfigCardBehaviorModifierRecord>
{
    public override string KeyCompare => nameof(ConfigCardBehaviorModifierRecord.id);
}
