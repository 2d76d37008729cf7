namespace Mythloom.Game.Config;

/// <summary>The enemies of a map.</summary>
public sealed class ConfigMonsterCollectionRecord
{
    public int id;
    [Refers(typeof(ConfigMonsterData))] public List<ConfigMonsterWeight> normalMonsterCollection = [];
    [Refers(typeof(ConfigMonsterData))] public List<ConfigMonsterWeight> eliteMonsterCollection = [];
    [Refers(typeof(ConfigMonsterData))] public List<ConfigMonsterWeight> bossCollection = [];
}
