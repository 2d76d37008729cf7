using Newtonsoft.Json;

namespace Mythloom.Game.Config;

/// <summary>Whoever has a name and a face: heroes, monsters, and people met on the way.</summary>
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

    /// <summary>What the three class places of a new hero hold.</summary>
    [Refers(typeof(ConfigInitCardDeck))] public List<int> recommendClass = [];
    [Refers(typeof(ConfigCharacterSkin))] public List<int> skinIds = [];

    /// <summary>Things of world quests that the character can carry when met as an enemy.</summary>
    public List<int> listQuestItemAvaiable = [];
    public List<CharacterRace> characterRaces = [];

    /// <summary>What the hero can carry at level 1, and how much more with each further level.</summary>
    public List<float> weight = [];
    [JsonConverter(typeof(JsonConverterEnum<CharacterRegional>))] public CharacterRegional regionalId;

    public bool HasUniqueSkill() => uniqueSkillID.x > 0;

    public bool HasUnlockUniqueSkill(int level) => HasUniqueSkill() && level >= uniqueSkillID.y;
}
