using static Mythloom.Game.Config.ResourcesPath;

namespace Mythloom.Game.Config;

/// <summary>The pictures of things by their ids. Names start with the folder of "content/pictures" that contains them.</summary>
public sealed partial class ResourceLoader
{
    /// <summary>Events that belong to a story share its picture.</summary>
    static readonly HashSet<string> StoryEvents =
    [
        "temple_of_shadows", "nordland", "revelation_and_insight", "forgotten_jungle", "harbor", "rune_of_memory", "the_second_shard", "salamander_priests",
        "gate_of_life_and_death", "cleansing_fountain_new", "esoterica_valley", "burning_village", "temple_of_thoth", "chiron_daughter_story",
        "second_battle_story", "secrets_rune_of_memory", "sprout_of_life", "trust_athena_story", "the_unfolding_vision", "the_anvil_of_destiny",
    ];

    // Classes. Ids of four digits are levels of the class that their first three name.

    public Artwork? GetClassMiniIcon(int idClass) => GetGeneralSprite($"classSpriteAtlas/icon_class_{ConfigInitCardDeckRecord.RootOf(idClass):00}");

    public Artwork? GetClassBaseIconNonSquare(int idClass) => GetGeneralSprite($"classSpriteAtlas/base_class_{ConfigInitCardDeckRecord.ColourOf(idClass)}_nsq");

    /// <summary>A book of one class, with its sign in the window.</summary>
    public Artwork? GetClassBook(int idClass) => GetGeneralSprite($"classSpriteAtlas/book_class_{ConfigInitCardDeckRecord.RootOf(idClass)}");

    [UnusedByGame]
    public Artwork? GetClassFilterIcon(int idClass, bool isSelected) => GetGeneralSprite($"iconClassFilter/class_{idClass}{(isSelected ? "_1" : "")}");

    [UnusedByGame]
    public Artwork? GetIconClass(int idClass) => GetGeneralSprite($"{SPRITE_CLASS}icon_{idClass:00}");

    public Artwork? GetClassCurrencySprite(int idClass) => GetGeneralSprite($"{SPRITE_CLASS}class_coin_{idClass:00}");

    public Artwork? GetRandomClassCurrency(int id) => GetGeneralSprite($"{SPRITE_CLASS}random_class_coin_{id:00}");

    public Artwork? GetShardPouch(int id) => GetGeneralSprite($"currencyItemAtlas/shard_pouch_{id:00}");

    public Artwork? GetRandomClassShard(int id) => GetGeneralSprite($"{SPRITE_CLASS}random_icon_{id:00}");

    public Artwork? GetNewIconClass(int idClass) => GetGeneralSprite($"{SPRITE_NEW_CLASS}icon_{idClass:00}");

    [UnusedByGame]
    public Artwork? GetNewIconClassUnlock(int idClass) => GetGeneralSprite($"{SPRITE_NEW_CLASS}icon_{idClass:00}_unlock");

    [UnusedByGame]
    public Artwork? GetNewFrameClass(int idClass, bool isLocked, bool isEquipped) => GetGeneralSprite(SPRITE_NEW_CLASS + (isLocked ? "frame_locked"
        : idClass < 1 ? "frame_add"
        : $"frame_{ConfigInitCardDeckRecord.ColourOf(idClass):00}_{(isEquipped ? "true" : "false")}"));

    [UnusedByGame]
    public Artwork? GetNewHeaderClass(int idClass, bool isLocked, bool isEquipped, bool isMainClass) =>
        GetGeneralSprite(SPRITE_NEW_CLASS + (isLocked ? "header_locked"
        : idClass < 1 || !isMainClass && !isEquipped ? "header_add"
        : $"header_{ConfigInitCardDeckRecord.ColourOf(idClass):00}_{(isMainClass ? "main" : "sub")}"));

    public Artwork? GetClassFilterOption(int index, bool isSelected) => GetGeneralSprite($"{SPRITE_NEW_CLASS_FILTER}option_{index}_{Flag(isSelected)}");

    [UnusedByGame]
    public Artwork? GetFilterIconClass(int idClass) => GetGeneralSprite($"{SPRITE_NEW_CLASS_ICON_FILTER}class_{ConfigInitCardDeckRecord.RootOf(idClass)}");

    // Elements and stats.

    public Artwork? GetIconResistanceElementRepresent(DamageElemental element) => GetGeneralSprite($"elementalAtlas/icon_{Lower(element)}_element_avatar2");

    public Artwork? GetBackgroundResistanceElementRepresent(DamageElemental element) =>
        GetGeneralSprite($"elementalAtlas/icon_{Lower(element)}_element_avatar");

    public Artwork? GetElementalResistanceStackSprite(DamageElemental element) => GetGeneralSprite($"elementalAtlas/icon_{Lower(element)}_resistance");

    public Artwork? GetElementalResistanceStatSprite(DamageElemental element) => GetGeneralSprite($"elementalAtlas/icon_{Lower(element)}_elemental_res");

    public Artwork? GetElementalStatSprite(StatType type, bool isHighlight) =>
        GetGeneralSprite($"elementalAtlas/icon_{Lower(type)}{(isHighlight ? "_2" : "")}");

    // Cards and gems.

    public Artwork? GetCardIconSprite(Int2 idCard) => GetBattleSprite(StringUtility.ToCardKey(idCard));

    [UnusedByGame]
    public Artwork? GetCardTypeBG(CardVisualType type) => GetBattleSprite($"cardSpriteAtlas/{Lower(type)}_card_type");

    [UnusedByGame]
    public Artwork? GetSoulBackgroundSprite(ComboType type) => GetBattleSprite($"cardSpriteAtlas/icon_{GameConfig.COMBO_KEY[type]}_soul");

    public Artwork? GetAttachmentGemSprite(int idGem) => GetBattleSprite($"cardSpriteAtlas/attachment_gem_{idGem:00}");

    public Artwork? GetAttachmentGemWithoutOutlineSprite(int idGem) => GetBattleSprite($"cardSpriteAtlas/attachment_gem_{idGem:00}_no_outline");

    public Artwork? GetDefaultAttachmentGemSprite(CardVisualType type) => GetBattleSprite($"cardSpriteAtlas/random_gem_{Lower(type)}");

    [UnusedByGame]
    public Artwork? GetCardRarity(CardRarity rarity) => GetBattleSprite($"cardSpriteAtlas/icon_rarity_{Lower(rarity)}");

    /// <summary>Pack 1 holds cards of every class. For the others, the last digit distinguishes packs of a class from those of a colour.</summary>
    public Artwork? GetCardPack(int idPack) => GetGeneralSprite($"{SPRITE_CARD_PACK}card_packs/pack_{PackName(idPack)}") ?? placeholderTexture;

    /// <summary>The same paper without its thread.</summary>
    public Artwork? GetOpenCardPack(int idPack) => GetGeneralSprite($"{SPRITE_CARD_PACK}card_packs/open_pack_{PackName(idPack)}") ?? placeholderTexture;

    public Artwork? GetCardPackThread(int idPack) => GetGeneralSprite($"{SPRITE_CARD_PACK}card_packs/thread_{idPack / 100}");

    public Artwork? GetCardPackCurrencyIcon(int idPack) =>
        GetGeneralSprite($"{SPRITE_CARD_PACK}icon_card_pack/icon_pack_{PackName(idPack)}") ?? placeholderTexture;

    [UnusedByGame]
    public Artwork? GetCustomDeckBackground(int idMainClass) => GetGeneralSprite($"{SPRITE_CUSTOM_DECK}deck_{DeckRoot(idMainClass)}") ?? placeholderTexture;

    [UnusedByGame]
    public Artwork? GetCustomDeckSubSlotBackground(int idClass) => GetGeneralSprite($"{SPRITE_CUSTOM_DECK}sub_slot_{DeckRoot(idClass)}") ?? placeholderTexture;

    [UnusedByGame]
    public Artwork? GetCustomDeckFavoriteIcon(bool isFavorite) =>
        GetGeneralSprite($"{SPRITE_CUSTOM_DECK}icon_favorite_{Flag(isFavorite)}") ?? placeholderTexture;

    // Heroes, their looks, skills and passives.

    public Artwork? GetIconCharacter(int idHero) =>
        GetGeneralSprite($"{SPRITE_CHARACTER_ICON}/icon_{StringUtility.ToCharacterKey(idHero)}") ?? placeholderTexture;

    public Artwork? GetIconCharacterCard(int idHero) =>
        GetGeneralSprite($"{SPRITE_CHARACTER_CARD}/{StringUtility.ToCharacterKey(idHero)}_card.png") ?? placeholderTexture;

    [UnusedByGame]
    public Artwork? GetGodTierStarSprite(CharacterTier tier) => GetGeneralSprite($"godTierStar/rarity_{(int)tier}");

    public Artwork? GetGodSymbol(int idGod) => GetGeneralSprite($"{SPRITE_GOD_SYMBOL}god_symbol_{idGod:00}");

    public Artwork? GetGodRegionIcon(CharacterRegional region) => GetGeneralSprite($"{SPRITE_REGIONAL}god_region_icon_{Lower(region)}");

    [UnusedByGame]
    public Artwork? GetSkinCard(int idSkin) => GetGeneralSprite($"{SPRITE_SKIN}tab_skin_{idSkin}");

    public Artwork? GetSkinCardStatic(int idSkin) => GetGeneralSprite($"{SPRITE_SKIN}static_{idSkin}");

    public Artwork? GetSkinIcon(int idSkin) => GetGeneralSprite($"{SPRITE_SKIN}icon_skin_{idSkin}");

    public Artwork? GetPassiveIconCharacter(int idPassive) => GetGeneralSprite($"{SPRITE_PASSIVE_CHARACTER}passive_{idPassive:00}");

    /// <summary>Of an icon's number; -1 for none.</summary>
    public Artwork? GetIconAdditionalSkill(int idIcon) =>
        (idIcon == -1 ? null : GetGeneralSprite($"{SPRITE_ADDITIONAL_SKILL}icon_{StringUtility.ToAdditionalSkillKeyNew(idIcon)}")) ?? placeholderCardIcon;

    /// <inheritdoc cref="GetIconAdditionalSkill"/>
    public Artwork? GetIconUniqueAdditionalSkill(int idIcon) =>
        (idIcon == -1 ? null : GetGeneralSprite($"{SPRITE_UNIQUE_ADDITIONAL_SKILL}uni_{idIcon}")) ?? placeholderCardIcon;

    public Artwork? GetIconAdditionalSkillByIdConfig(int idSkill) =>
        GetIconAdditionalSkill(ConfigController.ConfigAdditionalSkill.TryGetRecordByKeySearch(idSkill, out var skill) ? skill.idIcon : -1);

    // Effects in battles and on maps.

    public Artwork? GetEffectIconSprite(string key) => GetBattleSprite($"effectIconSpriteAtlas/{key}");

    /// <summary>The same picture: it is painted for whatever size it has on the screen.</summary>
    public Artwork? GetEffectBigIconSprite(string key) => GetEffectIconSprite(key);

    public Artwork? GetIconEnemyPassiveEnhance(int idPassive) => GetBattleSprite($"monsterPassiveAtlas/icon_{StringUtility.ToEnemyPassive(idPassive)}");

    /// <summary>The last digit is the level, which changes nothing in the picture.</summary>
    [UnusedByGame]
    public Artwork? GetMapPassiveSprite(int idPassive) => GetBattleSprite($"monsterPassiveAtlas/icon_{StringUtility.ToMapPassive(idPassive / 10)}");

    /// <inheritdoc cref="GetMapPassiveSprite"/>
    public Artwork? GetMapCurseSprite(int idCurse) => GetGeneralSprite($"monsterPassiveAtlas/icon_{StringUtility.ToMapCurse(idCurse / 10)}");

    // Maps, modes and events.

    public Artwork? GetMapBackgroundSprite(string name) => GetBattleSprite(MAP_BACKGROUND + name);

    [UnusedByGame]
    public Artwork? GetEmptyMapBackgroundSprite(string name) => GetGeneralSprite($"{MAP_BACKGROUND}empty_{name}");

    /// <summary>Places are drawn at any size, so a level's card shows the map's own.</summary>
    public Artwork? GetMapChallengeSprite(string name) => GetMapBackgroundSprite(name);

    public Artwork? GetCampaignMapBG(int idMap) => GetBattleSprite($"{CAMPAIGN_MAP_BACKGROUND}map_{idMap:00}");

    [UnusedByGame]
    public Artwork? GetWorldMapIcon(int idNode) => GetBattleSprite($"endlessSpriteAtlas/world_{idNode:00}");

    public Artwork? GetChallengeBackground(int idChallenge) => GetGeneralSprite($"challengeSpriteAtlas/challenge_mode_{idChallenge:00}");

    public Artwork? GetIconEndlessDifficult(int idDifficulty) => GetGeneralSprite($"iconEndlessDifficult/diff_{idDifficulty:00}") ?? placeholderTexture;

    /// <summary>The same threads after they were tied by a clear.</summary>
    public Artwork? GetTiedEndlessDifficult(int idDifficulty) => GetGeneralSprite($"iconEndlessDifficult/tied_{idDifficulty:00}");

    public Artwork? GetEventIcon(string key) => GetBattleSprite($"{SPRITE_EVENT_ICON}icon_{(StoryEvents.Contains(key) ? "story" : key)}");

    public Artwork? GetEventIconAvatar(string key) => GetBattleSprite($"{SPRITE_EVENT_AVATAR}icon_{key}");

    [UnusedByGame]
    public Artwork? GetNorseEventQuestIcon(int index) => GetGeneralSprite($"iconRuneWord/rune_{index}");

    [UnusedByGame]
    public Artwork? GetAztecEventQuestIcon(int index) => GetGeneralSprite($"iconRuneWord/{index}");

    [UnusedByGame]
    public Artwork? GetFriggaEventQuestIcon(int index) => GetGeneralSprite($"iconRuneWord/{index}");

    // Items, currencies and shops.

    public Artwork? GetCurrencySprite(CurrencyType type) => GetCurrencySprite(type.ToString());

    public Artwork? GetCurrencySprite(string name) => GetGeneralSprite($"{SPRITE_COMMON}icon{name}");

    /// <summary>The picture for a cell; the other one is only used before numbers.</summary>
    public Artwork? GetCurrencyItemSprite(CurrencyType type) => GetGeneralSprite($"currencyItemAtlas/item{type}");

    public Artwork? GetConsumableItemSprite(string idItem) => GetGeneralSprite($"consumableItemAtlas/consumable_item_{idItem}") ?? placeholderTexture;

    public Artwork? GetConsumableItemSprite(int idItem) => GetConsumableItemSprite($"{idItem:00}");

    public Artwork? GetConsumableItemSprite(UsableConsumableItemType type) => GetConsumableItemSprite((int)type);

    [UnusedByGame]
    public Artwork? GetConsumableItemRarity(ItemRarity rarity) => GetGeneralSprite($"commonAdventureUI/icon_{Lower(rarity)}_rarity");

    [UnusedByGame]
    public Artwork? GetTreasureRewardBackground(ItemRarity rarity) => GetBattleSprite($"commonAdventureUI/icon_rarity_gem_{Lower(rarity)}");

    [UnusedByGame]
    public Artwork? GetTradeShopItemRarity(ItemRarity rarity) => GetGeneralSprite($"tradeShopSpriteAtlas/bg_{Lower(rarity)}_rarity");

    [UnusedByGame]
    public Artwork? GetTradeShopToggleIcon(string name, bool isSelected) => GetGeneralSprite($"tradeShopSpriteAtlas/icon_{name}_{Flag(isSelected)}");

    public Artwork? GetIconAutoModeItem(int idItem) => GetGeneralSprite($"iconAutomodeItem/auto_explore_item_{idItem:00}");

    public Artwork? GetIconAutoModeSlot() => GetGeneralSprite("iconAutomodeItem/auto_explore_slot");

    /// <summary>What flies across the screen when an item is won.</summary>
    public Artwork? GetItemTexture(ItemType type, int id) => type switch
    {
        ItemType.Currency => GetCurrencySprite((CurrencyType)id),
        ItemType.Hero or ItemType.Shard => GetIconCharacter(id),
        ItemType.CharacterSkin => GetSkinIcon(id),
        ItemType.ClassShard => GetClassBaseIconNonSquare(id),
        ItemType.ClassCurrency => GetClassCurrencySprite(id),
        ItemType.ConsumableItem => GetConsumableItemSprite(id),
        ItemType.AutoModeItem => GetIconAutoModeItem(id),
        ItemType.ClassShardSummon => GetRandomClassShard(id),
        ItemType.ClassCurrencySummon => GetRandomClassCurrency(id),
        ItemType.QuarryEvent => GetQuarryToolIcon((QuarryTool)id),
        _ => placeholderTexture,
    };

    /// <summary>The colour of a class. Only here, 1000 is no higher level.</summary>
    static int DeckRoot(int idClass) => (idClass > 1000 ? idClass / 10 : idClass) / 100;

    static string PackName(int idPack) => idPack == 1 ? "0" : $"{(idPack % 10 > 0 ? "class" : "color")}_{idPack / 100}";

    static string Lower<T>(T value) where T : struct, Enum => value.ToString().ToLowerInvariant();

    static char Flag(bool isOn) => isOn ? '1' : '0';
}
