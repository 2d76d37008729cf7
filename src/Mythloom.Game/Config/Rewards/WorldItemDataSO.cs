namespace Mythloom.Game.Config;

/// <summary>A relic, or an item for the quests of a run. Its key is also that of its texts and picture.</summary>
public sealed class WorldItemDataSO
{
    [Picture("{0}")]
    [TextKey("Adventure", "relic_{0}_name")]
    [TextKey("Adventure", "relic_{0}_des")]
    public string key = "";
    public WorldItemType worldItemType;
    public ItemRarity rarity;

    /// <summary>If this is 1, a hero has at most one. Any other number is the crafters' stock and the amount in a chest.</summary>
    public int maxStack;

    /// <summary>Every battle in which it acts uses up one.</summary>
    public bool ConsumeWhenUse;

    /// <summary>Two of them have twice the effect.</summary>
    public bool isMultipleEffect;

    /// <summary>The number by which quests refer to it.</summary>
    public int ID;

    /// <summary>The conditions of the run under which it acts.</summary>
    public List<SpecialEventConditionData> activeConditions = [];

    /// <summary>Its effects at the start of a battle.</summary>
    public List<PassiveActiveEffectData> effect = [];

    public RelicKind kind;

    /// <summary>The most that one cell of an inventory shows. No rule reads it.</summary>
    public int maxStackPerSlot = 1;

    /// <summary>Its weight in the chest of an elite; 0 for relics that are crafted or given by events.</summary>
    public float dropWeight;

    /// <summary>The first map of the campaign on which elites drop it.</summary>
    public int firstMap;

    /// <summary>It harms its owner, so it is not announced as a reward.</summary>
    public bool isBurden;

    /// <summary>It also does harm, so the player may leave it in the chest.</summary>
    public bool hasPrice;

    /// <summary>The type of card without which it does nothing, so that only a deck with such a card finds it.</summary>
    public CardType neededCard = CardType.All;

    public bool IsUnique => maxStack == 1;

    public string Name => Texts.Adventure($"relic_{key}_name");

    public string Description => Texts.Adventure($"relic_{key}_des");

    public string GetRelicTypeName() => Texts.General(worldItemType == WorldItemType.QuestItem ? "quest_item" : "relic");

    public string GetFullNameAndRelicType() => Texts.Compose($"{Name}<#c44352> \n<i>[{GetRelicTypeName()}]</i> </color>");
}
