namespace Mythloom.Game.Config;

/// <summary>A relic, or a thing that quests of a run ask for. Its key names its texts and its picture too.</summary>
public sealed class WorldItemDataSO
{
    [Picture("{0}")]
    [TextKey("Adventure", "relic_{0}_name")]
    [TextKey("Adventure", "relic_{0}_des")]
    public string key = "";
    public WorldItemType worldItemType;
    public ItemRarity rarity;

    /// <summary>A hero has at most one of what is 1 here; any other number is the crafters' stock, and how many lie in a chest.</summary>
    public int maxStack;

    /// <summary>One is used up by each battle in which it acts.</summary>
    public bool ConsumeWhenUse;

    /// <summary>Two of them act twice as strongly.</summary>
    public bool isMultipleEffect;

    /// <summary>By this number quests ask for it.</summary>
    public int ID;

    /// <summary>What must hold in the run for it to act.</summary>
    public List<SpecialEventConditionData> activeConditions = [];

    /// <summary>What it does as a battle begins.</summary>
    public List<PassiveActiveEffectData> effect = [];

    public RelicKind kind;

    /// <summary>The most that one cell of an inventory shows. No rule reads it.</summary>
    public int maxStackPerSlot = 1;

    /// <summary>How often it lies in the chest of an elite, against the others; 0 for relics that are crafted or given by events.</summary>
    public float dropWeight;

    /// <summary>The first map of the campaign on which elites have it.</summary>
    public int firstMap;

    /// <summary>It harms its bearer, so it is not announced as a reward.</summary>
    public bool isBurden;

    public bool IsUnique => maxStack == 1;

    public string Name => Texts.Adventure($"relic_{key}_name");

    public string Description => Texts.Adventure($"relic_{key}_des");

    public string GetRelicTypeName() => Texts.General(worldItemType == WorldItemType.QuestItem ? "quest_item" : "relic");

    public string GetFullNameAndRelicType() => $"{Name}<#c44352> \n<i>[{GetRelicTypeName()}]</i> </color>";
}
