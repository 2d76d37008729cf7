using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Game.Maps;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;
using Mythloom.Tests.Modes;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Shops;

/// <summary>Evaluates all exchanges that can be repeated without a limit, with their best prices and mean returns.</summary>
public sealed class TradeTests : IDisposable
{
    /// <summary>More than the longest chain between two items, so that afterwards a value only increases in a profitable cycle.</summary>
    const int Rounds = 5000;

    const int Trips = 100, Dungeons = 30, Stack = 3;

    readonly SavedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Nobody_gets_rich_by_trading_in_a_circle() => Assert.Empty(FindGainers(Trades()));

    /// <summary>Mileage buys shards, which were bought with gold.</summary>
    [Fact]
    public void A_circle_that_gains_is_found()
    {
        Trade sale = new(Item.Currency(CurrencyType.Mileage, 1), [(Item.Currency(CurrencyType.Gold, 1), 50)]);
        Assert.Contains("Gold 1", FindGainers([.. Trades(), sale]));
    }

    /// <summary>The items whose value increases without limit if each is worth the best that it can be exchanged for.</summary>
    static List<string> FindGainers(IReadOnlyList<Trade> trades)
    {
        var things = trades.SelectMany(trade => trade.Goods.Select(good => good.Thing).Append(trade.Price)).Select(One).Distinct();
        var worth = things.ToDictionary(thing => thing, _ => 1.0);
        for (int round = 0; round < Rounds; round++) Raise();
        var before = worth.ToDictionary();
        Raise();
        return [.. worth.Where(IsGrowing).Select(entry => entry.Key.ToNonLocalizedString())];

        bool IsGrowing(KeyValuePair<Item, double> entry) => double.IsInfinity(entry.Value) || entry.Value > before[entry.Key] * 1.0001;

        void Raise()
        {
            foreach (var trade in trades)
                worth[One(trade.Price)] = Math.Max(worth[One(trade.Price)], trade.Goods.Sum(good => worth[One(good.Thing)] * good.Amount) / trade.Price.amount);
        }
    }

    static Item One(Item item) => new(item.itemType, item.id, 1);

    static List<Trade> Trades() =>
    [
        .. from offer in ConfigController.ConfigMysteriousMerchantPool.Records from cost in offer.costs
           select new Trade(cost.item * 100, Opened(offer.baseitem, 100 / (1 - offer.discounts.Max()))),
        .. ConfigController.ConfigMileageShop.Records.Select(offer => new Trade(Item.Currency(CurrencyType.Mileage, offer.cost), [(offer.reward, 1)])),
        .. Heroes().Select(hero => new Trade(Item.Shard(hero, 1), [(Mileage, DataInventoryAPI.HeroShardToMileage(TierOf(hero), 1))])),
        .. ConfigController.ConfigCurrencyExchange.Records.Select(row => new Trade(One(row.fromItem) * row.Left, [(row.toItem, row.Right)])),
        .. ConfigController.ConfigInitCardDeck.Records.Where(row => row.Level == 1)
            .Select(row => new Trade(Item.ClassCurrency(row.id, ClassShopAPI.GetStackCost(Stack, row.price)), [(Item.ClassShard(row.id, 1), Stack)])),
        .. IAPPackAPI.EnergyPacks.Select(pack => new Trade(pack.ingameItemPrice, [.. pack.rewardItems.Select(item => (item, (double)item.amount))])),
        new(Item.Currency(CurrencyType.EnergyStone, 1), [(Item.Currency(CurrencyType.Energy, 1), StaminaExchangeAPI.Rate)]),
        .. ConfigController.ConfigEndlessDifficultyLevel.Records.Select(Expedition),
        .. ConfigController.DungeonConfig.Tier.Records.Select(Dungeon),
        .. ConfigController.ConfigCardPackShop.Records.Select(offer => new Trade(Item.Currency(CurrencyType.CardSpirit, offer.cost), [(offer.reward, 1)])),
        .. ConfigController.ConfigCardPackData.Records
            .Select(pack => new Trade(Item.CardPackItem(pack.id, 1), [(Item.Currency(CurrencyType.CardSpirit, 1), SpiritOf(pack))])),
        Summon(),
    ];

    static Item Mileage => Item.Currency(CurrencyType.Mileage, 1);

    static List<int> Heroes() => ConfigController.ConfigCharacter.PlayableCharacter();

    static CharacterTier TierOf(int hero) => ConfigController.ConfigCharacter.GetRecordByKeySearch(hero)!.tier;

    /// <summary>The mean content of a box.</summary>
    static List<(Item, double)> Opened(Item item, double amount)
    {
        var (table, content) = item.itemType switch
        {
            ItemType.ClassShardSummon => (ConfigController.ConfigRandomClassShardPool, ItemType.ClassShard),
            ItemType.ClassCurrencySummon => (ConfigController.ConfigRandomClassCurrencyPool, ItemType.ClassCurrency),
            _ => (null, item.itemType),
        };
        if (table?.GetRecordByKeySearch(item.id)?.pool is not { } pool) return [(item, amount)];
        return pool.ConvertAll(entry => (new Item(content, entry.id, 1), amount * entry.weight / pool.Sum(other => other.weight)));
    }

    /// <summary>Every expedition is successful, and its summon can return any hero.</summary>
    static Trade Expedition(ConfigEndlessDifficultyLevelRecord row)
    {
        var found = Enumerable.Range(0, Trips).SelectMany(_ => AutoModeSimulation.Simulate(new(OwnedHeroes.FirstHero, row.id, AutoRunState.SUCCESS)).Rewards);
        var heroes = Heroes();
        return new(Item.Currency(CurrencyType.Energy, row.staminaRequired),
        [
            .. found.GroupBy(One).Select(kind => (kind.Key, kind.Sum(item => item.amount) / (double)Trips)),
            .. heroes.Select(hero =>
                (Item.Shard(hero, 1), (double)row.gachaAmount * GameConfig.instance.GetShardGachaByTier((int)TierOf(hero)) / heroes.Count)),
        ]);
    }

    /// <summary>The path with the most profitable battles, with both copies of the rewards.</summary>
    static Trade Dungeon(ConfigDungeonTierRecord tier)
    {
        var found = Enumerable.Range(1, Dungeons).SelectMany(seed => BestWay(DungeonShape.Generate(tier.tier, seed))).GroupBy(One);
        return new(Item.DungeonKey(DungeonGenerateKeyAPI.CURRENT_KEY_ID, 1),
        [
            .. tier.winRewardItems.SelectMany(item => Opened(item, 2 * item.amount)),
            .. found.Select(kind => (kind.Key, kind.Sum(item => item.amount) / (double)Dungeons)),
        ]);
    }

    /// <summary>The rewards of the battles on the path with the most gold.</summary>
    static List<Item> BestWay(Dungeon dungeon)
    {
        Dictionary<Dungeon.Room, List<Item>> best = [];
        foreach (var room in dungeon.Rooms.OrderBy(room => room.coordinate.y))
        {
            var before = room.parents.Select(parent => best[parent]).MaxBy(GoldIn) ?? [];
            best[room] = [.. before, .. room.EventType.ToEnemyTier() is { } enemy ? dungeon.tierRecord.GetMonsterEventRewardItems(enemy) : []];
        }
        return best[dungeon.BossRoom];

        static int GoldIn(List<Item> items) => items.Where(item => One(item) == Item.Currency(CurrencyType.Gold, 1)).Sum(item => item.amount);
    }

    /// <summary>The spirit for burning a plain card.</summary>
    static double SpiritOf(ConfigCardPackDataRecord pack) =>
        pack.cardWeightPool.Sum(card => card.weight * DataCustomDeckAPI.GetSpirit(card.id, 0, 1)) / pack.cardWeightPool.Sum(card => card.weight);

    static Trade Summon()
    {
        var circle = ConfigController.ConfigNormalGacha.GetRecordByKeySearch(PremiumBanner.PREMIUM_ID_CONFIG_BANNER)!;
        static double Share(List<WeightElement> pool, int id) =>
            pool.Where(entry => entry.id == id).Sum(entry => entry.weight) / (double)pool.Sum(entry => entry.weight);
        List<(Item, double)> goods = [];
        foreach (var (pool, kind) in new[] { (circle.heroWeightPool, ItemType.Hero), (circle.shardWeightPool, ItemType.Shard) })
        {
            foreach (var tier in pool.GroupBy(entry => TierOf(entry.item.id)))
            {
                double each = Share(circle.itemTypeWeight, (int)kind) * Share(circle.tierWeightPool, (int)tier.Key) / tier.Count();
                goods.AddRange(tier.Select(entry => (Item.Shard(entry.item.id, 1),
                    each * (kind == ItemType.Hero ? GameConfig.instance.GetHeroShardConvert((int)tier.Key) : entry.item.amount))));
            }
        }
        return new(circle.x1Cost, goods);
    }

    sealed record Trade(Item Price, List<(Item Thing, double Amount)> Goods);
}
