using Newtonsoft.Json;

namespace Mythloom.Game.Config;

/// <summary>A card or a variant of one: the data that all its copies share, in hands, decks, rewards, shops and the library.</summary>
public sealed class ConfigCardDataRecord : IRecordKeyValue<Int2>
{
    /// <summary>The card's number, whose thousands are its colour, and the variant.</summary>
    [TextKey("Card", "name_card_{0:00}_0", Part = PairPart.First)]
    [TextKey("Card", "description_card_{0:00}_0", Part = PairPart.First)]
    public Int2 id;
    public bool isHidedInCardLibrary;

    /// <summary>Only created by other cards: never drawn, picked or exchanged at random.</summary>
    public bool isSubCard;
    public int cost;
    public CardCostType costType;

    /// <summary>For a card that spends all remaining mana: added to the amount spent.</summary>
    public int additionalExecuteTime;
    public CardRarity rarity;
    public ComboType soulType;
    public int soul;
    [JsonConverter(typeof(JsonConverterEnum<CardConsumeType>))] public CardConsumeType cardConsumeType;
    public List<CardType> cardType = [];
    public List<CardEffect> cardEffects = [];

    /// <summary>The number of cards for <see cref="modifyHandType"/>.</summary>
    public int requiredDiscardTime;
    [JsonConverter(typeof(JsonConverterEnum<ModifyHandType>))] public ModifyHandType modifyHandType;
    public string titleDiscard = "";
    public string btnTitleDiscard = "";
    public List<ExecuterTargetData> executerData = [];

    /// <summary>Built-in modifiers, each with the condition that must hold for it (0 for none).</summary>
    [Refers(typeof(ConfigCardBehaviorModifier), Part = PairPart.First)]
    [Refers(typeof(ConfigConditionExecuter), None = [0], Part = PairPart.Second)]
    public Int2[] defaultCardMod = [];

    /// <summary>
    /// How often it is offered among cards of its rarity. 0 for cards that a run never offers or sells, such as the basic ones of each class.
    /// </summary>
    public float weight;

    /// <summary>In coins of a run.</summary>
    public int price;
    public CardVisualType cardVisualType;

    /// <summary>The root of the class it belongs to.</summary>
    [Refers(typeof(ConfigInitCardDeck), None = [0])] public int classId;

    /// <summary>The gems it may carry, ascending. Left empty in the table, <see cref="CardGemGen"/> works them out.</summary>
    [Refers(typeof(ConfigCardModifierGem))] public List<int> listAvailableGem = [];

    public bool IsOffered => weight > 0;

    public Int2 GetValue() => id;

    /// <summary>For searching the table by a card's number.</summary>
    [UnusedByGame]
    public bool IsMatch(string searchString) => searchString == $"{id.x}";
}
