using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>A number of souls, and the effects that run at each multiple of it.</summary>
public sealed class ComboTriggerMileStone(int soulRequire, List<ExecuterTargetData> executerData)
{
    public readonly int soulRequire = soulRequire;
    public readonly List<ExecuterTargetData> executerData = executerData;

    public ComboTriggerMileStone(ConfigComboPowerTriggerRecord record, int change = 0) : this(record.milestone + change, record.executerData) { }

    public int GetMileStone(int changes) => soulRequire + changes;

    /// <summary>Changes in proportion to the first milestone.</summary>
    public int GetMileStone(int changes, int baseValue) => soulRequire + (baseValue == 0 ? 0 : soulRequire * changes / baseValue);
}
