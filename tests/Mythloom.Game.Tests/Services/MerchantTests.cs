using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Services;

public sealed class MerchantTests : IDisposable
{
    readonly SavedGame _game = new();

    public void Dispose() => _game.Dispose();

    static MysteriousMerchantData Stock => DataAPIController.GetData<MysteriousMerchantData>(DataPath.MYSTERIOUS_MERCHANT_DATA);

    static int Gold => Item.GetItemAmount(Item.Currency(CurrencyType.Gold, 0));

    [Theory]
    [InlineData(0, 9, 0f, 0, 1, 1000, 0)]
    [InlineData(10, 10, 0.05f, 7200, 2, 900, 0)]
    [InlineData(59, 14, 0.29f, 39600, 6, 411, 2)]
    [InlineData(80, 17, 0.4f, 57600, 9, 400, 4)]
    public void His_level_is_worth_something(int level, int slots, float discount, double earlier, int free, int cost, int pool) =>
        Assert.Equal(new MerchantCacheData(slots, discount, earlier, free, cost, pool), DataMysteriousMerchantAPI.GetCache(level));

    /// <summary>Level 11 counts as 10, at which the goods change every 22 hours.</summary>
    [Theory]
    [InlineData(20, 0)]
    [InlineData(23, 23)]
    [InlineData(30, 22)]
    [InlineData(45, 45)]
    [InlineData(50, 44)]
    public void New_goods_that_are_due_come_on_return_and_keep_their_hour_after_more_than_a_day(int hoursAway, int hourOfGoods)
    {
        DataAPIController.SetData(new PlayerHeroData { id = 500, level = 11 }, DataPath.UNLOCKED_CHARACTERS, 500);
        var before = Stock.lastRefreshTime;
        _game.Stage.UtcNow += TimeSpan.FromHours(hoursAway);
        _game.Stage.Step();
        _game.Start();
        Assert.Equal(hourOfGoods, (Stock.lastRefreshTime - before).TotalHours, .01);
    }

    [Fact]
    public void What_he_sells_depends_on_his_table_alone()
    {
        MysteriousMerchantData stock = new();
        var offered = Enumerable.Range(0, 60).SelectMany(_ =>
        {
            DataMysteriousMerchantAPI.GenerateItem(stock);
            return stock.items;
        }).Select(static item => item.itemType).ToHashSet();
        // A new player has neither expeditions nor a library.
        Assert.Superset(new HashSet<ItemType> { ItemType.AutoModeItem, ItemType.ClassCurrencySummon }, offered);
    }

    [Fact]
    public void A_sale_tag_shows_what_the_price_really_falls_by()
    {
        DataAPIController.SetData(new PlayerHeroData { id = 500, level = 81 }, DataPath.UNLOCKED_CHARACTERS, 500);
        MysteriousMerchantData stock = new();
        for (int i = 0; i < 60; i++)
        {
            DataMysteriousMerchantAPI.GenerateItem(stock);
            foreach (var (slot, item) in stock.items.Index())
            {
                var price = stock.cost[slot];
                var offer = ConfigController.ConfigMysteriousMerchantPool.Records.First(offer => item.CompareKind(offer.baseitem));
                int full = item.amount * offer.costs.First(cost => cost.item.CompareKind(price)).item.amount;
                Assert.Equal(1 - (float)price.amount / full, stock.discount[slot], .005f);
            }
        }
    }

    [Fact]
    public void New_goods_come_while_one_plays()
    {
        Shop shop = new();
        DataMysteriousMerchantAPI.Shop = shop;
        TimerUtility.SetupGlobalTimer();
        _game.Stage.UtcNow += TimeSpan.FromHours(23.999);
        _game.Stage.Run(1.5);
        Assert.InRange(shop.Left, 1, 4);
        var before = Stock.lastRefreshTime;
        _game.Stage.Run(5);
        DataMysteriousMerchantAPI.Shop = null;
        Assert.True(Stock.lastRefreshTime > before);
        Assert.Equal((1, 1), (shop.Completed, shop.Refreshed));
    }

    [Fact]
    public void Goods_are_paid_and_a_hero_whom_one_has_comes_as_shards()
    {
        var stock = Stock;
        (stock.items[0], stock.cost[0]) = (Item.Hero(17), Item.Currency(CurrencyType.Gold, 50));
        DataAPIController.SetData(stock, DataPath.MYSTERIOUS_MERCHANT_DATA);
        List<Item> bought = [];
        Assert.False(DataMysteriousMerchantAPI.TryingToBuyInMysteriousMerchant(0, bought.Add));
        DataInventoryAPI.AddItem(Item.Currency(CurrencyType.Gold, 60));
        Assert.True(DataMysteriousMerchantAPI.TryingToBuyInMysteriousMerchant(0, bought.Add));
        Assert.Equal([Item.Hero(17)], bought);
        Assert.Equal((10, true, 20), (Gold, Stock.isBoughts[0], Item.GetItemAmount(Item.Shard(17, 0))));

        DataInventoryAPI.AddItems([Item.Currency(CurrencyType.Gold, 9999), Item.Currency(CurrencyType.Diamonds, 9999)]);
        int locked = DataMysteriousMerchantAPI.MerchantCacheData.slotUnlocked;
        Assert.All([0, locked], slot => Assert.False(DataMysteriousMerchantAPI.TryingToBuyInMysteriousMerchant(slot, null)));
    }

    [Fact]
    public void The_first_renewal_of_a_day_is_free_and_the_next_costs_gold()
    {
        var day = Stock.lastRefreshTime;
        DataMysteriousMerchantAPI.RefreshMysteriousMerchantShop();
        DataMysteriousMerchantAPI.RefreshMysteriousMerchantShop();
        Assert.Equal((1, 1), (Stock.freeFreshTimeUsed, Stock.refreshTimeUsed));
        DataInventoryAPI.AddItem(Item.Currency(CurrencyType.Gold, 1001));
        DataMysteriousMerchantAPI.RefreshMysteriousMerchantShop();
        Assert.Equal((1, 2, day), (Gold, Stock.refreshTimeUsed, Stock.lastRefreshTime));
    }

    sealed class Shop : IMerchantShop
    {
        public double Left { get; private set; }

        public int Completed { get; private set; }

        public int Refreshed { get; private set; }

        public void OnUpdate(double seconds) => Left = seconds;

        public void OnComplete() => Completed++;

        public void RefreshCacheData(MerchantCacheData cache) { }

        public void Refresh(MysteriousMerchantData stock, MerchantCacheData cache) => Refreshed++;
    }
}
