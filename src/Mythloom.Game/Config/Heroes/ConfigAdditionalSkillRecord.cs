using Newtonsoft.Json;

namespace Mythloom.Game.Config;

/// <summary>A hero's skill at one of its levels.</summary>
public sealed class ConfigAdditionalSkillRecord
{
    public int id;
    [TextKey("Adventure")] public string localizeKeyName = "";
    [TextKey("Adventure")] public string localizeKeyDes = "";
    public LocalizeParameter[] localizeParameters = [];
    public int idIcon;

    /// <summary>Belongs to a single hero and is never offered to others.</summary>
    public bool isGodUniqueSkill;
    public int skillPointRequire;
    [JsonConverter(typeof(JsonConverterEnum<SkillType>))] public SkillType skillType;
    public List<ExecuterTargetData> executerData = [];
    public List<SkillActiveCondition> condition = [];

    /// <summary>The parameter of the condition at the same position.</summary>
    public List<int> conditionParams = [];
    public int initCooldown;

    /// <summary>Turns until the skill can be used again. If negative, the description doesn't mention it.</summary>
    public int cooldown;
    [JsonConverter(typeof(JsonConverterEnum<CardCostType>))] public CardCostType costType;

    /// <summary>For Health and Block a percentage of Health.</summary>
    public int cost;

    /// <summary>In coins of a run.</summary>
    public int price;
    [JsonConverter(typeof(JsonConverterEnum<ModifyHandType>))] public ModifyHandType requiredDiscardType;
    public int requiredDiscardNumber;
    public string titleDiscard = "";
    public string btnTitleDiscard = "";

    /// <summary>The skills that follow this one in the tree.</summary>
    [Refers(typeof(ConfigAdditionalSkill))] public List<int> nextLevel = [];

    /// <summary>The first level of this skill, which is the one that a hero learns.</summary>
    [Refers(typeof(ConfigAdditionalSkill))] public int skillGroupID;
    public int level;
}
