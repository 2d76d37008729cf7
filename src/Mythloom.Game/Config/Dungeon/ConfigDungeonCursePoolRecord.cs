namespace Mythloom.Game.Config;

public sealed class ConfigDungeonCursePoolRecord
{
    public int id;
    [Refers(typeof(ConfigMapPassive))] public List<WeightElement> curseIdPool = [];
}
