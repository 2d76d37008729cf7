namespace Mythloom.Game.Config;

/// <summary>The milestones of the first week's pass.</summary>
public sealed class ConfigFirstWeekPass : KeyedTable<PassItemRecord>
{
    public override string KeyCompare => nameof(PassItemRecord.id);
}
