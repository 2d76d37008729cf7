/*
 * Turns stats, elements and currencies into the keys under which their texts are stored. Stats and
 * elements go through a switch with a fallback, currencies through one dictionary that holds a key
 * for the description and, where there is one, a key for the short name. A currency without a key
 * yields a visible marker and not an exception. For event tokens GetCurrencyLocalizeDes does more
 * and returns finished text: HeroOf finds the hero, from four fixed cases or else from the
 * remainder of the enum value divided by 1000, and the hero's name is put into a common sentence.
 */
namespace Mythloom.Game.Config;

/// <summary>The names of texts that the rules use directly.</summary>
public static partial class LocalizeConfig
{
    /// <summary>
    /// The prefix or suffix of a name does not show the form of its value: HP_STAT is "health", and
    /// WEIGHT_STAT is the one value here that carries "_stat" itself.
    /// </summary>
    public const string PHYSICAL_DAMAGE_STAT = "physical_power", MAGICAL_DAMAGE_STAT = "magical_power", ELEMENTAL_POWER_STAT = "elemental_power";
    public const string BLOCK_AMPLIFY_STAT = "amplify_block", HEAL_AMPLIFY_STAT = "amplify_healing", HP_STAT = "health", WEIGHT_STAT = "weight_stat";
    public const string NATURE_POWER_STAT = "nature_power", FIRE_POWER_STAT = "fire_power", EARTH_POWER_STAT = "earth_power";
    /// <summary>
    /// These two are whole keys, unlike the resistances of the elements below, which are only
    /// stems.
    /// </summary>
    public const string PHYSICAL_RESISTANCE = "physical_res", MAGICAL_RESISTANCE = "magical_res";

    /// <summary>Stems, followed by "res" or "spirit".</summary>
    public const string WATER_RESISTANCE = "water_", NATURE_RESISTANCE = "nature_", FIRE_RESISTANCE = "fire_", EARTH_RESISTANCE = "earth_";

    // In the table "General": what a currency is, and what it is called for short.
    public const string KEY_LOCALIZE_GOLD = "gold_des", KEY_RAW_LOCALIZE_GOLD = "raw_name_gold";
    public const string KEY_LOCALIZE_DIAMOND = "diamond_des", KEY_RAW_LOCALIZE_DIAMOND = "raw_name_diamond";
    public const string KEY_LOCALIZE_TICKET_SUMMON = "ticket_summon_des", KEY_RAW_LOCALIZE_TICKET_SUMMON = "raw_name_summon_ticket";
    /// <summary>
    /// The names speak of a library token, but the dictionary below assigns both keys to
    /// CurrencyType.MysteriousCoin.
    /// </summary>
    public const string KEY_LOCALIZE_LIBRARY_REFRESH_TOKEN = "library_refresh_token", KEY_RAW_LOCALIZE_LIBRARY_REFRESH_TOKEN = "raw_name_mysterious_coin";
    public const string KEY_LOCALIZE_FEATHER = "phoenix_feather_des", KEY_RAW_LOCALIZE_FEATHER = "phoenix_feather";
    public const string KEY_ENERGY_DES = "energy_des", KEY_RAW_ENERGY_DES = "energy";
    public const string KEY_ENERGY_STONE_DES = "energy_stone_des", KEY_RAW_ENERGY_STONE_DES = "energy_stone";
    /// <summary>
    /// Both values end in "_des", so the ending does not tell a description from a name; here the
    /// "raw_" in front does.
    /// </summary>
    public const string KEY_LOCALIZE_CARD_SPIRIT = "card_spirit_des", KEY_RAW_LOCALIZE_CARD_SPIRIT = "raw_card_spirit_des";
    /// <summary>
    /// These have no constant for a short name. In the dictionary Coin therefore has null in that
    /// place, and Mileage has the literal "mileage".
    /// </summary>
    public const string ADVENTURE_COIN_DES = "coin_des", MILEAGE_COIN_DES = "mileage_coin_des";
    /// <summary>
    /// From here to the Japanese coin both constants of a pair have the same value, so the
    /// description and the short name lead to the same text.
    /// </summary>
    public const string KEY_AZTEC_GOLD = "aztec_sun_tokens", KEY_RAW_AZTEC_COIN_DES = "aztec_sun_tokens";
    public const string KEY_NORSE_COIN_DES = "yggdrasil_tokens", KEY_RAW_NORSE_COIN_DES = "yggdrasil_tokens";
    public const string KEY_CHINA_COIN_DES = "china_coin_name", KEY_RAW_CHINA_COIN_DES = "china_coin_name";
    public const string KEY_JAPAN_COIN_DES = "inari_token_name", KEY_RAW_JAPAN_COIN_DES = "inari_token_name";
    public const string KEY_RAW_XOLOTL_COIN_DES = "xolotl_token_name", KEY_RAW_FRIGGA_COIN_DES = "frigga_token_name";
    public const string KEY_RAW_WUKONG_COIN_DES = "wukong_token_name", KEY_RAW_RA_COIN_DES = "ra_token_name", KEY_RAW_NUWA_COIN_DES = "nuwa_token_name";
    public const string KEY_GENERIC_COIN_NAME = "generic_token_name", KEY_GENERIC_COIN_DES = "generic_token_des";

    public const string KEY_EXP_PACK_NAME = "exp_pack", KEY_DUNGEON_KEY_DES = "dungeon_key_des";
    public const string KEY_CLASS_CURRENCY_NAME = "class_currency_name", KEY_CLASS_CURRENCY_DES = "class_currency_des";
    public const string KEY_CLASS_SHARD_NAME = "class_shard_name", KEY_CLASS_SHARD_DES = "class_shard_des";
    public const string KEY_SHARD_ITEM_NAME = "shard_item_name", KEY_SHARD_ITEM_DES = "shard_item_des";
    public const string KEY_PACK_CURRENCY_NAME = "pack_currency_name", KEY_PACK_CURRENCY_DES = "pack_currency_des";

    /// <summary>
    /// The name may be null, which means that the currency has a description but no short name. A
    /// new currency needs an entry here, or both lookups below return the marker for it.
    /// </summary>
    static readonly Dictionary<CurrencyType, (string Description, string? Name)> Currencies = new()
    {
        [CurrencyType.Gold] = (KEY_LOCALIZE_GOLD, KEY_RAW_LOCALIZE_GOLD),
        [CurrencyType.Diamonds] = (KEY_LOCALIZE_DIAMOND, KEY_RAW_LOCALIZE_DIAMOND),
        [CurrencyType.Coin] = (ADVENTURE_COIN_DES, null),
        [CurrencyType.MysteriousCoin] = (KEY_LOCALIZE_LIBRARY_REFRESH_TOKEN, KEY_RAW_LOCALIZE_LIBRARY_REFRESH_TOKEN),
        [CurrencyType.PhoenixFeather] = (KEY_LOCALIZE_FEATHER, KEY_RAW_LOCALIZE_FEATHER),
        [CurrencyType.Energy] = (KEY_ENERGY_DES, KEY_RAW_ENERGY_DES),
        [CurrencyType.EnergyStone] = (KEY_ENERGY_STONE_DES, KEY_RAW_ENERGY_STONE_DES),
        [CurrencyType.Mileage] = (MILEAGE_COIN_DES, "mileage"),
        [CurrencyType.CardSpirit] = (KEY_LOCALIZE_CARD_SPIRIT, KEY_RAW_LOCALIZE_CARD_SPIRIT),
        [CurrencyType.ChinaCoin] = (KEY_CHINA_COIN_DES, KEY_RAW_CHINA_COIN_DES),
        [CurrencyType.NorseCoin] = (KEY_NORSE_COIN_DES, KEY_RAW_NORSE_COIN_DES),
        [CurrencyType.AztecCoin] = (KEY_AZTEC_GOLD, KEY_RAW_AZTEC_COIN_DES),
        [CurrencyType.InariCoin] = (KEY_JAPAN_COIN_DES, KEY_RAW_JAPAN_COIN_DES),
        [CurrencyType.PremiumSummonTicket] = (KEY_LOCALIZE_TICKET_SUMMON, KEY_RAW_LOCALIZE_TICKET_SUMMON),
        [CurrencyType.GenericCoin] = (KEY_GENERIC_COIN_NAME, KEY_GENERIC_COIN_NAME),
        [CurrencyType.FriggaCoin] = (KEY_RAW_FRIGGA_COIN_DES, KEY_RAW_FRIGGA_COIN_DES),
        [CurrencyType.RaCoin] = (KEY_RAW_RA_COIN_DES, KEY_RAW_RA_COIN_DES),
        [CurrencyType.XolotlCoin] = (KEY_RAW_XOLOTL_COIN_DES, KEY_RAW_XOLOTL_COIN_DES),
        [CurrencyType.WukongCoin] = (KEY_RAW_WUKONG_COIN_DES, KEY_RAW_WUKONG_COIN_DES),
        [CurrencyType.NuwaCoin] = (KEY_RAW_NUWA_COIN_DES, KEY_RAW_NUWA_COIN_DES),
    };

    /// <summary>
    /// A stat without a case of its own gets the key of health, so a newly added stat shows up
    /// under that name until it gets a line here.
    /// </summary>
    public static string GetStatLocalizer(StatType statType) => statType switch
    {
        StatType.PhysicalPower => PHYSICAL_DAMAGE_STAT,
        StatType.MagicalPower => MAGICAL_DAMAGE_STAT,
        StatType.ElementalPower => ELEMENTAL_POWER_STAT,
        StatType.AmplifyBlock => BLOCK_AMPLIFY_STAT,
        StatType.AmplifyHealing => HEAL_AMPLIFY_STAT,
        StatType.PhysicalResistance => PHYSICAL_RESISTANCE,
        StatType.MagicalResistance => MAGICAL_RESISTANCE,
        StatType.Weight => WEIGHT_STAT,
        _ => HP_STAT,
    };

    /// <summary>
    /// For the four elements the result is only a stem that the caller has to complete: Water gives
    /// "water_", and with "res" behind it the key is "water_res".
    /// </summary>
    public static string GetResistanceLocalizer(DamageElemental statType) => statType switch
    {
        DamageElemental.Water => WATER_RESISTANCE,
        DamageElemental.Fire => FIRE_RESISTANCE,
        DamageElemental.Nature => NATURE_RESISTANCE,
        DamageElemental.Earth => EARTH_RESISTANCE,
        _ => HP_STAT,
    };

    public static string GetCurrencyLocalizeKey(CurrencyType type) => Currencies.TryGetValue(type, out var keys) ? keys.Description : Unsupported(type);

    /// <summary>
    /// GetValueOrDefault gives a pair of nulls for a currency that is not in the dictionary, so the
    /// one ?? covers both a missing entry and an entry without a name. Coin has a description but
    /// gets the marker here.
    /// </summary>
    public static string GetRawCurrencyLocalizeKey(CurrencyType type) => Currencies.GetValueOrDefault(type).Name ?? Unsupported(type);

    /// <summary>What the tokens of an event are good for, with the name of its hero.</summary>
    public static string GetCurrencyLocalizeDes(CurrencyType type) =>
        Texts.General("banner_tokens_des", CharacterNameLocalizer.GetCharacterNameLocalized(HeroOf(type)));

    /// <summary>The hero to whose event a currency belongs.</summary>
    public static int HeroOf(CurrencyType type) => type switch
    {
        CurrencyType.ChinaCoin => 82,
        CurrencyType.NorseCoin => 71,
        CurrencyType.AztecCoin => 66,
        CurrencyType.InariCoin => 100,
        _ => (int)type % 1000,
    };

    /// <summary>
    /// The type is written into the marker, so a missing key can be traced to its currency from
    /// what appears on the screen.
    /// </summary>
    static string Unsupported(CurrencyType type) => $"not_supported_{type}_localize";
}
