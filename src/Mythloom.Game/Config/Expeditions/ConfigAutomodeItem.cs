namespace Mythloom.Game.Config;

/// <summary>The things that help expeditions.</summary>
public sealed class ConfigAutomodeItem : KeyedTable<ConfigAutomodeItemRecord>
{
    public override string KeyCompare => nameof(ConfigAutomodeItemRecord.id);
}
