using Newtonsoft.Json;

namespace Mythloom.Game.Config;

/// <summary>Anybody with a name and a face: heroes, monsters, and people met during a run.</summary>
public sealed class ConfigCharacterRecord
{
    [TextKey("Character", "character_name_{0:00}")] public int id;

    /// <summary>Never collected and never played.</summary>
    public bool isNPC;
    public bool isMale;
    [JsonConverter(typeof(JsonConverterEnum<CharacterTier>))] public CharacterTier tier;
    public List<CharacterStatData> statData = [];
    public List<CharacterResistanceData> lsResistanceData = [];
    public List<CharacterPassiveData> lsPassiveData = [];

    /// <summary>The skill that only this hero has, and the enhance level that brings it.</summary>
    [Refers(typeof(ConfigAdditionalSkill), None = [0], Part = PairPart.First)] public Int2 uniqueSkillID;
    [Refers(typeof(ConfigHeroQuest))] public List<int> listQuest = [];
    public List<CampaignQuestReward> listReward = [];

    /// <summary>The classes in the three slots of a new hero.</summary>
    [Refers(typeof(ConfigInitCardDeck))] public List<int> recommendClass = [];
    [Refers(typeof(ConfigCharacterSkin))] public List<int> skinIds = [];

    /// <summary>World quest items that the character can carry as an enemy.</summary>
    public List<int> listQuestItemAvaiable = [];
    public List<CharacterRace> characterRaces = [];

    /// <summary>The weight that the hero can carry at level 1, and the increase with each further level.</summary>
    public List<float> weight = [];
    [JsonConverter(typeof(JsonConverterEnum<CharacterRegional>))] public CharacterRegional regionalId;

    public bool HasUniqueSkill() => uniqueSkillID.x > 0;

    public bool HasUnlockUniqueSkill(int level) => HasUniqueSkill() && level >= uniqueSkillID.y;
}
