using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>Rules about <see cref="Item"/>s that need the tables or the player's inventory.</summary>
public static class ItemRules
{
    /// <summary>More draws for one reward would make the player wait.</summary>
    const int MostDraws = 10_000;

    extension(Item)
    {
        public static ItemRarity GetItemRarity(ItemType itemType, int id) => itemType switch
        {
            ItemType.Currency => OfCurrency(id),
            ItemType.Hero or ItemType.Shard => OfHero(id),
            ItemType.ClassShard or ItemType.ClassCurrency => ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(id)?.classTier ?? ItemRarity.Common,
            ItemType.ConsumableItem => ConfigController.ConfigConsumableItem.GetRecordByKeySearch(id)?.itemRarity ?? ItemRarity.Common,
            ItemType.AutoModeItem when id < 0 => ItemRarity.Legendary,
            ItemType.AutoModeItem => ConfigController.ConfigAutomodeItem.GetRecordByKeySearch(id)?.itemRarity ?? ItemRarity.Common,
            ItemType.CardPackCurrency or ItemType.ClassShardSummon or ItemType.ClassCurrencySummon or ItemType.DungeonKey => ItemRarity.Epic,
            ItemType.QuarryEvent => OfTool((QuarryTool)id),
            _ => ItemRarity.Common,
        };

        /// <summary>By descending rarity.</summary>
        public static int SortItemByRarity(Item a, Item b) => Item.GetItemRarity(b.itemType, b.id).CompareTo(Item.GetItemRarity(a.itemType, a.id));

        /// <summary>The amount that the player owns; 0 for kinds without an amount.</summary>
        public static int GetItemAmount(Item data) => data.itemType switch
        {
            ItemType.Currency => Owned(DataPath.DIC_CURRENCY_DATA, (CurrencyType)data.id),
            ItemType.Hero => DataInventoryAPI.IsUnlockedCharacter(data.id) ? 1 : 0,
            ItemType.Shard or ItemType.HeroShardSummon => Owned(DataPath.SHARD_DATA, data.id),
            ItemType.ClassShard or ItemType.ClassShardSummon => Owned(DataPath.CLASS_SHARD_DATA, data.id),
            ItemType.ClassCurrency or ItemType.ClassCurrencySummon => Owned(DataPath.DIC_CLASS_CURRENCY_DATA, data.id),
            ItemType.CardPackCurrency => Owned(DataPath.DIC_CARD_PACK_CURRENCY_DATA, data.id),
            ItemType.ConsumableItem => DataAPIController.TryGetData(DataPath.CONSUMABLE_ITEM_DATA, data.id, out Item stack) ? stack.amount : 0,
            _ => 0,
        };

        /// <summary>Whether this version of the game has such an item. A save with an unknown one would break every screen that shows it.</summary>
        public static bool IsKnown(Item data) => data.itemType switch
        {
            ItemType.Currency => Enum.IsDefined((CurrencyType)data.id),
            ItemType.Hero or ItemType.Shard => ConfigController.ConfigCharacter.GetRecordByKeySearch(data.id) is { isNPC: false },
            ItemType.ClassShard or ItemType.ClassCurrency => ConfigController.ConfigInitCardDeck.HasRecord(data.id),
            ItemType.ConsumableItem => ConfigController.ConfigConsumableItem.HasRecord(data.id),
            ItemType.AutoModeItem => ConfigController.ConfigAutomodeItem.HasRecord(data.id),
            ItemType.CharacterSkin => ConfigController.ConfigCharacterSkin.HasRecord(data.id),
            ItemType.CardPackCurrency => ConfigController.ConfigCardPackData.HasRecord(data.id),
            // Its number is that of the card, followed by two digits for its gem.
            ItemType.CardCollection => ConfigController.ConfigCardData.HasRecord(new Int2(data.id / 100, 0))
                && (data.id % 100 == 0 || ConfigController.ConfigCardModifierGem.HasRecord(data.id % 100)),
            ItemType.HeroShardSummon => ConfigController.ConfigRandomHeroShardPool.HasRecord(data.id),
            ItemType.ClassShardSummon => ConfigController.ConfigRandomClassShardPool.HasRecord(data.id),
            ItemType.ClassCurrencySummon => ConfigController.ConfigRandomClassCurrencyPool.HasRecord(data.id),
            ItemType.QuarryEvent => Enum.IsDefined((QuarryTool)data.id),
            ItemType.DungeonKey => ConfigController.DungeonConfig.Key.HasRecord(data.id),
            _ => Enum.IsDefined(data.itemType),
        };

        /// <summary>
        /// Adds the random contents of a summon item, with one draw per unit; a very large amount is drawn in equal portions. False, and nothing added, for
        /// anything else.
        /// </summary>
        public static bool TryUnbox(Item dataReward, List<Item> rewards)
        {
            if (PoolOf(dataReward.itemType) is not var (pools, content)) return false;
            if (pools.GetRecordByKeySearch(dataReward.id) is not { } record)
            {
                Log.Error($"No pool for summon item {dataReward.itemType} {dataReward.id}; it stays closed.");
                return false;
            }
            if (record.pool.Count == 0) return true;
            int draws = Math.Min(dataReward.amount, MostDraws);
            for (int i = 0; i < draws; i++)
            {
                int portion = dataReward.amount / draws + (i < dataReward.amount % draws ? 1 : 0);
                rewards.AddOrMergeAmount(new(content, RandomFromWeight<int>.GetRandomIndexFromListRate(record.pool, static id => id), portion));
            }
            return true;
        }

        /// <summary>The replacement for a hero that is already owned, or for shards that the hero can't use; otherwise the item itself.</summary>
        public static Item Convert(Item dataReward) => dataReward.itemType switch
        {
            ItemType.Shard => Item.ConvertShards(dataReward),
            ItemType.Hero when DataInventoryAPI.IsUnlockedCharacter(dataReward.id) => Item.ConvertDuplicate(dataReward),
            _ => dataReward,
        };

        /// <summary>Converts shards to mileage if their hero has, or can pay for, the highest level.</summary>
        internal static Item ConvertShards(Item shards)
        {
            if (!TryGetTier(shards.id, out var tier) || !DataInventoryAPI.IsHeroMaxEnhanceOrHaveEnoughShardToMaxEnhance(shards.id)) return shards;
            return Item.Currency(CurrencyType.Mileage, DataInventoryAPI.HeroShardToMileage(tier, shards.amount));
        }

        /// <summary>Converts a duplicate hero to shards, and those further if the hero can't use them.</summary>
        internal static Item ConvertDuplicate(Item hero) =>
            TryGetTier(hero.id, out var tier) ? Item.ConvertShards(Item.Shard(hero.id, GameConfig.instance.GetHeroShardConvert((int)tier))) : hero;
    }

    static bool TryGetTier(int hero, out CharacterTier tier)
    {
        bool isKnown = ConfigController.ConfigCharacter.TryGetRecordByKeySearch(hero, out var record);
        if (!isKnown) Log.Error($"No hero {hero}; the reward stays what it is.");
        tier = record?.tier ?? default;
        return isKnown;
    }

    static int Owned<TKey>(string path, TKey key) where TKey : notnull => DataAPIController.TryGetData(path, key, out int amount) ? amount : 0;

    internal static (ConfigRandomCurrencyPool Pools, ItemType Content)? PoolOf(ItemType summon) => summon switch
    {
        ItemType.HeroShardSummon => (ConfigController.ConfigRandomHeroShardPool, ItemType.Shard),
        ItemType.ClassShardSummon => (ConfigController.ConfigRandomClassShardPool, ItemType.ClassShard),
        ItemType.ClassCurrencySummon => (ConfigController.ConfigRandomClassCurrencyPool, ItemType.ClassCurrency),
        _ => null,
    };

    static ItemRarity OfHero(int id) =>
        ConfigController.ConfigCharacter.TryGetRecordByKeySearch(id, out var hero) ? (ItemRarity)Math.Max((int)hero.tier - 2, 0) : ItemRarity.Common;

    static ItemRarity OfCurrency(int id) => (CurrencyType)id switch
    {
        _ when Item.IsOldEventCurrency(id) || Item.IsNewEventCurrency(id) || Item.IsGenericCurrency(id) => ItemRarity.Legendary,
        CurrencyType.PhoenixFeather or CurrencyType.Mileage => ItemRarity.Legendary,
        CurrencyType.Diamonds or CurrencyType.CardSpirit or CurrencyType.PremiumSummonTicket => ItemRarity.Epic,
        CurrencyType.MysteriousCoin => ItemRarity.Rare,
        _ => ItemRarity.Common,
    };

    static ItemRarity OfTool(QuarryTool tool) => tool switch
    {
        QuarryTool.Bomb => ItemRarity.Rare,
        QuarryTool.DiamondPickaxe or QuarryTool.Scan => ItemRarity.Epic,
        QuarryTool.Missiles or QuarryTool.DiscoverChest => ItemRarity.Legendary,
        _ => ItemRarity.Common,
    };
}
