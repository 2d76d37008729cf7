using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Widgets;
using static Mythloom.Game.Config.GameConfig;
using static Mythloom.Game.Config.LocalizeConfig;

namespace Mythloom.Screens.Items;

/// <summary>Names and descriptions of items.</summary>
public static class ItemTexts
{
    extension(Item)
    {
        /// <summary>The name on a screen that shows the rarity in another way. Dungeon keys and the tools of the quarry have no other name.</summary>
        public static string GetPlainName(Item data) => data.itemType switch
        {
            ItemType.ConsumableItem => LocalizeUtility.ConsumableName(data.id),
            ItemType.QuarryEvent => Item.GetTooltip(data)!.ContentText,
            ItemType.DungeonKey => Texts.General("dungeon_key_title"),
            _ => Item.GetItemNameOnly(data),
        };

        /// <summary>A name has one form, whatever the number, so this stands behind it: "Forge Coin x5", "Coins x25".</summary>
        public static string GetNameAndAmount(Item data) => Texts.General("treasure_amount", Item.GetPlainName(data), data.amount);

        /// <summary>The name without the amount; empty if the item has no name.</summary>
        public static string GetItemNameOnly(Item data) => data.itemType switch
        {
            ItemType.Currency when data.id == (int)CurrencyType.Coin => Texts.General("run_coins"),
            ItemType.Currency => Texts.General(GetRawCurrencyLocalizeKey((CurrencyType)data.id)),
            ItemType.Hero => HeroName(data.id),
            ItemType.Shard => Texts.Character(KEY_SHARD_ITEM_NAME, HeroName(data.id)),
            ItemType.HeroShardSummon => Texts.General($"hero_shard_summon_{data.id:00}"),
            ItemType.ClassShard => Texts.General(KEY_CLASS_SHARD_NAME, ClassName(data.id)),
            ItemType.ClassCurrency => Texts.General(KEY_CLASS_CURRENCY_NAME, ClassName(data.id)),
            ItemType.ConsumableItem or ItemType.AutoModeItem or ItemType.EventPassExp => Item.GetTooltip(data)?.HeaderText ?? "",
            ItemType.CharacterSkin => Texts.Compose($"{HeroName(data.id / 100)}{Texts.Character(SkinEntry(data.id))}"),
            ItemType.CardPackCurrency => CardPackNameLocalizer.GetPackNameLocalize(data.id),
            ItemType.ClassShardSummon => Texts.General($"class_shard_summon_{data.id:00}"),
            ItemType.ClassCurrencySummon => Texts.General($"class_coin_summon_{data.id:00}"),
            _ => "",
        };

        public static TooltipData? GetTooltip(Item item) => Item.GetTooltip(item.itemType, item.id);

        /// <summary>Null for items with an explanation of their own, such as heroes.</summary>
        public static TooltipData? GetTooltip(ItemType itemType, int id) => itemType switch
        {
            ItemType.Currency => OfCurrency(id),
            ItemType.Shard => Final(CHARACTER_LOCALIZE_TABLE, Texts.Character(KEY_SHARD_ITEM_NAME, HeroName(id)), Texts.Character(KEY_SHARD_ITEM_DES)),
            ItemType.ClassShard => OfClass(KEY_CLASS_SHARD_NAME, KEY_CLASS_SHARD_DES, id),
            ItemType.ClassCurrency => OfClass(KEY_CLASS_CURRENCY_NAME, KEY_CLASS_CURRENCY_DES, id),
            ItemType.ConsumableItem => Final(ADVENTURE_LOCALIZE_TABLE,
                Texts.Compose($"{LocalizeUtility.ConsumableName(id)} - {LocalizeUtility.GetCacheLocalizeString(Lower(Item.GetItemRarity(itemType, id)))}"),
                AboutSupply(id)),
            ItemType.AutoModeItem => OfBooster(id),
            ItemType.CharacterSkin => Final(CHARACTER_LOCALIZE_TABLE, HeroName(id / 100), SkinName(id)),
            ItemType.CardPackCurrency => Final(GENERAL_LOCALIZE_TABLE, CardPackNameLocalizer.GetPackNameLocalize(id), Texts.General(KEY_PACK_CURRENCY_DES)),
            ItemType.HeroShardSummon => new(GENERAL_LOCALIZE_TABLE, $"hero_shard_summon_{id:00}", "hero_shard_summon_des"),
            ItemType.ClassShardSummon => new(GENERAL_LOCALIZE_TABLE, "", $"class_shard_summon_{id:00}"),
            ItemType.ClassCurrencySummon => new(GENERAL_LOCALIZE_TABLE, "", $"class_coin_summon_{id:00}"),
            ItemType.EventPassExp => new(GENERAL_LOCALIZE_TABLE, KEY_EXP_PACK_NAME, ""),
            ItemType.QuarryEvent => new(GENERAL_LOCALIZE_TABLE, "", $"quarry_tool_name_{Lower((QuarryTool)id)}"),
            ItemType.DungeonKey => OfDungeonKey(id),
            _ => null,
        };
    }

    /// <summary>What an item is good for, for places that show its name.</summary>
    public static string AboutOf(Item item) => item.itemType switch
    {
        ItemType.ClassShardSummon => Texts.General("class_shard_summon_des"),
        ItemType.ClassCurrencySummon => Texts.General("class_coin_summon_des"),
        ItemType.QuarryEvent => Texts.Dialogue($"quarry_tool_des_{Lower((QuarryTool)item.id)}"),
        _ => Item.GetTooltip(item)?.ContentText ?? "",
    };

    /// <param name="text">The description.</param>
    /// <param name="entry">Key of the general text that is added below.</param>
    public static string WithRemark(string text, string entry) => Texts.Compose($"{text}\n{Tinted.Aside}{Texts.General(entry)}</i></color>");

    /// <summary>The hero's shards that the player has, and how many the next level costs: "12/40". Only the former at the highest level.</summary>
    public static string ShardsHeld(int hero)
    {
        int held = Item.GetItemAmount(Item.Shard(hero, 0));
        var (isHighest, level) = DataInventoryAPI.IsHeroReachMaxLevel(hero);
        return isHighest ? $"{held}" : $"{held}/{GameConfig.instance.GetShardRequiredToEnhance(level)}";
    }

    /// <summary>
    /// The tooltip for places that show only the item's picture. A text without a header begins with the name, and shards are counted.
    /// </summary>
    public static TooltipData? NamedTooltip(Item item)
    {
        var tooltip = Item.GetTooltip(item);
        if (item.itemType == ItemType.Shard && !DataAPIController.IsModelNull)
            return TooltipData.Plain(tooltip!.HeaderText, Texts.Compose($"{tooltip.ContentText}\n{Texts.General("amount_held", ShardsHeld(item.id))}"));
        string name = Item.GetPlainName(item);
        return tooltip is { header: "" } && name.Length > 0 ? TooltipData.Plain("", Texts.Compose($"<b>{name}</b>\n{AboutOf(item)}")) : tooltip;
    }

    /// <summary>The name of a skin without the punctuation that joins it to the hero's name.</summary>
    public static string SkinName(int id) => Texts.Follow(() =>
    {
        string name = Texts.Character(SkinEntry(id)).TrimStart(',', '、', '，', '·', '・', ' ');
        return name.Length > 0 ? Texts.Capitals(name[..1]) + name[1..] : name;
    });

    public static TooltipData TooltipOf(WorldItemDataSO thing) => Final("", thing.GetFullNameAndRelicType(), thing.Description);

    /// <summary>A text for log and console.</summary>
    public static string Describe(Item item) => item.itemType switch
    {
        ItemType.Hero => $"Hero: {HeroName(item.id)}",
        ItemType.Shard => $"Shard: {HeroName(item.id)} {item.amount}",
        ItemType.ClassShard => $"Class: {ClassName(item.id)} {item.amount}",
        ItemType.ClassCurrency => $"Class Badge: {ClassName(item.id)} {item.amount}",
        ItemType.Currency => item.ToNonLocalizedString(),
        _ => "Cannot find item type",
    };

    /// <summary>The effect; at home also the runs that the supply can be packed for.</summary>
    static string AboutSupply(int id)
    {
        string text = LocalizeUtility.ConsumableDescription(id);
        return GameManager.CurrentGameMode == GameMode.None ? WithRemark(text, "supplies_are_for_endless") : text;
    }

    static TooltipData OfCurrency(int id)
    {
        var type = (CurrencyType)id;
        if (Item.IsGenericCurrency(id)) return new(GENERAL_LOCALIZE_TABLE, KEY_GENERIC_COIN_NAME, KEY_GENERIC_COIN_DES);
        return Item.IsOldEventCurrency(id) || Item.IsNewEventCurrency(id)
            ? Final(GENERAL_LOCALIZE_TABLE, Texts.General(GetCurrencyLocalizeKey(type)), GetCurrencyLocalizeDes(type))
            : new(GENERAL_LOCALIZE_TABLE, "", GetCurrencyLocalizeKey(type));
    }

    static TooltipData OfClass(string name, string description, int id)
    {
        string[] className = [CHARACTER_LOCALIZE_TABLE, LocalizeUtility.GetClassNameEntryTableById(id)];
        return new(GENERAL_LOCALIZE_TABLE, name, description) { headerParam = className, contentParam = className };
    }

    /// <summary>The effect; while expeditions are locked also what they need. A negative id stands for an empty booster slot.</summary>
    static TooltipData? OfBooster(int id)
    {
        if (id < 0) return AutoModeItem.GetSlotTooltip();
        var tooltip = AutoModeItem.GetRule(id).GetTooltipData();
        return tooltip == null || FeatureUnlockAPI.IS_UNLOCK_AUTO_MODE
            ? tooltip
            : TooltipData.Plain(tooltip.HeaderText, WithRemark(tooltip.ContentText, "expedition_nobody"));
    }

    /// <summary>A key of a higher tier also opens easier dungeons.</summary>
    static TooltipData OfDungeonKey(int id)
    {
        var tiers = ConfigController.DungeonConfig.Tier;
        var first = tiers.GetRecordByKeySearch(1);
        var last = tiers.GetRecordByKeySearch(id);
        string UpTo(Func<ConfigDungeonTierRecord, string> tell) =>
            string.Join(" - ", new[] { first, last }.OfType<ConfigDungeonTierRecord>().Distinct().Select(tell));
        return Final(GENERAL_LOCALIZE_TABLE, "",
            Texts.General(KEY_DUNGEON_KEY_DES, UpTo(tier => RomanNumberUtility.IntToRoman(tier.tier)), UpTo(tier => $"{tier.monsterEnhanceLevel}")));
    }

    static TooltipData Final(string table, string header, string content) => new(table, header, content, TooltipData.TooltipType.NonLocalze);

    static string HeroName(int id) => CharacterNameLocalizer.GetCharacterNameLocalized(id);

    static string ClassName(int id) => Texts.Character(LocalizeUtility.GetClassNameEntryTableById(id));

    static string SkinEntry(int id) => $"character_skin_{id}_subname";

    static string Lower<T>(T value) where T : struct, Enum => value.ToString().ToLowerInvariant();
}
