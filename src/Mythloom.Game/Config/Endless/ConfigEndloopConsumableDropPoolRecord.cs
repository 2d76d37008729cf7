namespace Mythloom.Game.Config;

/// <summary>The consumables that drop at the end of a loop.</summary>
public sealed class ConfigEndloopConsumableDropPoolRecord
{
    public int id;
    [Refers(typeof(ConfigConsumableItem)), MembersOf(typeof(UsableConsumableItemType))] public List<WeightElement> pool = [];
}
