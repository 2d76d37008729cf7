namespace Mythloom.Game.Config;

/// <summary>An enemy: who it is, how strong, and what it plays.</summary>
public sealed class ConfigMonsterDataRecord
{
    public int id;
    /// <summary>Maps announce what it does, except for those who are only met in stories.</summary>
    [Refers(typeof(ConfigCharacter))]
    [TextKey("Character", "kCharacter_{0:00}_talk", None = [62, 99, 171, 800, 801, 802])]
    public int idCharacter;
    [Refers(typeof(ConfigMonsterStatData))] public int idStatData;
    public int levelEnhance;
    [Refers(typeof(ConfigMonsterActionData))] public int idActionPool;

    /// <summary>Above 0, the enemy acts first.</summary>
    public int speed;
    [Refers(typeof(ConfigCharacterPassive))] public List<int> passives = [];

    public bool ActsFirst => speed > 0;
}
