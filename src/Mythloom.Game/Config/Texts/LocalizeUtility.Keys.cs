/*
 * Builds the keys of texts from enums and numbers, and for some of them fetches the text as well.
 * Methods that go through Texts or ShortKeys return finished text, while those named after a key
 * or an entry return only a string that the caller has to look up. Numbers written with "00" have
 * at least two digits, which must match the names in the tables.
 */
using static Mythloom.Game.Config.BattleGoal;

namespace Mythloom.Game.Config;

public static partial class LocalizeUtility
{
    /// <summary>Short names of texts that lists and counters show all the time. Rarities stand under their own names.</summary>
    static readonly Dictionary<string, LocalText> ShortKeys = new()
    {
        ["content"] = new("General", "content"),
        ["class_tome"] = new("General", "class_tome"),
        ["limit"] = new("General", "limit"),
        ["auto_mode_item_des"] = new("Adventure", "auto_explore_tailsman_des"),
        ["no_auto_mode_item"] = new("Adventure", "auto_explore_tailsman_empty"),
        ["auto_mode_run_rate_des"] = new("General", "auto_mode_run_rate_des"),
        ["auto_mode_booster_bonus"] = new("General", "auto_mode_booster_bonus"),
        ["expedition"] = new("General", "expedition"),
        ["limit_daily"] = new("General", "limit_daily"),
        ["next_level"] = new("General", "next_level"),
        ["ratio"] = new("General", "ratio"),
        ["common"] = new("General", "common"),
        ["rare"] = new("General", "rare"),
        ["epic"] = new("General", "epic"),
        ["legendary"] = new("General", "legendary"),
        ["quest_point"] = new("Quest", "quest_point"),
        ["cooldown"] = new("Adventure", "cooldown"),
        ["no_cooldown"] = new("Adventure", "no_cooldown"),
    };

    /// <summary>
    /// An unknown key gives a message as text and not an exception, so a typing error becomes
    /// visible in the game. A null key still throws, because the dictionary does not accept one.
    /// </summary>
    public static string GetCacheLocalizeString(string key) => ShortKeys.TryGetValue(key, out var text) ? text.Text : $"{key} doest exist";

    /// <summary>
    /// The lookup comes first and the values are filled in afterwards, so for an unknown key it is
    /// the message that is passed to Fill.
    /// </summary>
    public static string GetFormatedCacheLocalizeString(string key, params object?[] param) => Texts.Fill(GetCacheLocalizeString(key), param);

    /// <summary>
    /// A cost without a case gives an empty string, which is no key.
    /// </summary>
    public static string GetCostLocalizeKey(CardCostType cardDataCostType) => cardDataCostType switch
    {
        CardCostType.Mana => "mana_kt",
        CardCostType.HP => "health_kt",
        CardCostType.EarthEssence => "earth_essence_kt",
        CardCostType.Block => "block_kt",
        CardCostType.Posion => "poison_kt",
        _ => "",
    };

    /// <summary>
    /// Only the two goals with a counter are allowed; the caller must sort out the others first,
    /// because they throw.
    /// </summary>
    public static string GetBattleGoalTypeLocalizeKey(FinishBattleConditionType type) => type switch
    {
        FinishBattleConditionType.RunOutOfRound => "round_counter",
        FinishBattleConditionType.RunOutOfCards => "card_counter",
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, "This goal has no counter."),
    };

    /// <summary>
    /// A new factor needs a line here, or asking for its key throws.
    /// </summary>
    public static string GetPointFactorTypeLocalizeKey(PointFactorType type) => type switch
    {
        PointFactorType.DamageDealt => "mirage_damage_dealt",
        PointFactorType.RemainingHpPercentage => "mirage_remaining_hp",
        PointFactorType.TurnLast => "mirage_turn_last",
        PointFactorType.CardPlayed => "mirage_card_played",
        PointFactorType.HpLostPercentage => "mirage_hp_lost",
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };

    /// <summary>
    /// The number is not padded: root 3 gives "main_class_passive_3" or "sub_class_passive_3".
    /// </summary>
    public static string GetClassDescriptionLocalizeKey(int rootID, bool isMain) => $"{(isMain ? "main" : "sub")}_class_passive_{rootID}";

    public static string GetCharacterPassiveEntryTableById(int id) => $"character_passive_{id}";

    /// <summary>
    /// Map 7 becomes "map_07_name" and map 123 stays "map_123_name", since the format pads but
    /// never cuts.
    /// </summary>
    public static string MapName(int id) => Texts.CampaignMode($"map_{id:00}_name");

    public static string ConsumableName(int id) => Texts.Adventure($"consumable_item_{id:00}_name");

    public static string ConsumableDescription(int id) => Texts.Adventure($"consumable_item_{id:00}_des");

    /// <summary>
    /// Unlike ConsumableName, this returns the key and not the text: gem 5 gives "gem_05_name".
    /// </summary>
    public static string GetGemNameEntryTableById(int id) => $"gem_{id:00}_name";

    public static string GetGemDescriptionEntryTableById(int id) => $"gem_{id:00}_des";

    public static string GetClassNameEntryTableById(int id) => $"class_{id:00}_name";
}
