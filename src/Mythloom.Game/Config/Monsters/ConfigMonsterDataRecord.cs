namespace Mythloom.Game.Config;

/// <summary>An enemy: who it is, how strong, and what it plays.</summary>
public sealed class ConfigMonsterDataRecord
{
    public int id;
    [Refers(typeof(ConfigCharacter))] public int idCharacter;
    [Refers(typeof(ConfigMonsterStatData))] public int idStatData;
    public int levelEnhance;
    [Refers(typeof(ConfigMonsterActionData))] public int idActionPool;

    /// <summary>Above 0, the enemy acts first.</summary>
    public int speed;
    [Refers(typeof(ConfigCharacterPassive))] public List<int> passives = [];
}
