/*
 * Tests the buying rules of the shops: stock, price, purse, daily and weekly limits, and what
 * happens when the clock moves. Tests set the purse directly, buy through the shop's API and
 * compare what was paid with what was received. Pass moves the stage's clock and lets the game
 * step, so that refills and limits react. Changed tables and the save live for one test and are
 * released in reverse order of their creation.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;
using Mythloom.Tests.Config;
using Mythloom.Tests.Save;
using static Mythloom.Tests.Save.Purse;

namespace Mythloom.Tests.Shops;

public sealed class ShopRuleTests : IDisposable
{
    const int Limited = ChangedTables.NewId;

    static readonly Item Pack = Item.CardPackItem(100, 0), MixedPack = Item.CardPackItem(1, 0);

    readonly SavedGame _game = new();
    readonly ChangedTables _tables = new();

    public void Dispose()
    {
        _tables.Dispose();
        _game.Dispose();
    }

    /// <summary>
    /// Pack 100 costs 60 with a stock of 60; pack 1 costs 40 and has no limit, shown as -1. In the
    /// last row 107,374,183 packs cost 4,294,967,320, which would wrap round to 24 in 32 bits and
    /// look affordable, so the price must be compared without overflow.
    /// </summary>
    [Theory]
    [InlineData(100, 180, 3, true)]
    [InlineData(100, 179, 3, false)]
    [InlineData(100, 180, 0, false)]
    [InlineData(100, 180, -1, false)]
    [InlineData(100, 9999, 61, false)]
    [InlineData(1, 9999, 200, true)]
    [InlineData(1, int.MaxValue, int.MaxValue / 40, true)]
    [InlineData(1, int.MaxValue, int.MaxValue / 20 + 1, false)]
    public void Card_packs_are_sold_only_within_stock_and_purse(int id, int spirit, int quantity, bool isSold)
    {
        SetOwned(CurrencyType.CardSpirit, spirit);
        // The amount of 10 in the item has no influence: the quantity passed to OnBuy decides how
        // many packs arrive.
        var pack = Item.CardPackItem(id, 10);
        Assert.Equal(isSold, CardPackShopAPI.OnBuy(pack, quantity));
        int sold = isSold ? quantity : 0;
        Assert.Equal((sold, spirit - sold * (id == 1 ? 40 : 60)), (Item.GetItemAmount(pack), Owned(CurrencyType.CardSpirit)));
        Assert.Equal(id == 1 ? -1 : 60 - sold, StockOf(pack));
    }

    [Fact]
    public void The_pack_stock_returns_on_the_grid_of_its_weeks_but_not_in_a_battle_or_with_the_clock_set_back()
    {
        SetOwned(CurrencyType.CardSpirit, 9999);
        CardPackShopAPI.OnBuy(Pack, 60);
        // The clock is now before the purchase, and a refresh call must not refill the stock.
        Pass(-3);
        CardPackShopAPI.OnFinish();
        Assert.Equal((0, -1), (StockOf(Pack), StockOf(MixedPack)));

        // While temporary data is in use, as in a battle, the refill has to wait, even though the
        // clock then stands 40 days after the start. The first tick after the return to the main
        // data brings it.
        DataAPIController.SwitchToTempData();
        Pass(43);
        CardPackShopAPI.OnFinish();
        Assert.Equal(0, StockOf(Pack));
        DataAPIController.SwitchToMainData(false);
        TimerUtility.Tick(1);
        Assert.Equal(60, StockOf(Pack));
        // The next refill falls on day 42, a whole number of weeks from the start, so two days
        // remain. Counting from the late refill itself would give a longer wait.
        Assert.Equal(2 * TimerUtility.SECOND_PER_DAY, CardPackShopAPI.SecondsLeft, tolerance: 1);

        CardPackShopAPI.OnBuy(Pack, 1);
        CardPackShopAPI.CheatRefresh(0);
        Assert.Equal(60, StockOf(Pack));
    }

    [Fact]
    public void Mileage_buys_shards_until_the_hero_has_enough_and_limited_goods_once_for_all()
    {
        SetOwned(CurrencyType.Mileage, 100_000);
        var shards = MileageShopAPI.GetMileageData()[0];
        // The stack on offer is what the hero can still use, so asking for one more is refused
        // even with mileage to spare.
        Assert.Equal(DataInventoryAPI.GetShardCanBuy(shards.Record.reward.id), shards.CurrentStack);
        Assert.False(MileageShopAPI.TryBuy(shards.Record, shards.CurrentStack + 1));
        Assert.True(MileageShopAPI.TryBuy(shards.Record, shards.CurrentStack));
        Assert.Equal(100_000 - shards.CurrentStack * shards.Record.cost, Owned(CurrencyType.Mileage));

        // A limited offer of two copies of hero 18, added to the table for this test only.
        ConfigMileageShopRecord owned = new() { id = Limited, reward = Item.Hero(18), amount = 2, cost = 1 };
        _tables.Add(ConfigController.ConfigMileageShop, owned);
        Assert.True(MileageShopAPI.TryBuy(owned, 2));
        // Both copies arrive as shards and not as a hero.
        Assert.Equal(2 * Item.Convert(Item.Hero(18)).amount, Item.GetItemAmount(Item.Shard(18, 0)));
        Assert.False(MileageShopAPI.TryBuy(owned, 1));
        // Offers that are sold out move to the end of the list.
        Assert.Equal([(shards.Record.id, true), (Limited, true)], MileageShopAPI.GetMileageData()[^2..].Select(offer => (offer.Record.id, offer.IsSoldOut)));
    }

    /// <summary>
    /// Each further book costs a tenth less than the one before: 100, 90 and 81 make 271. Halves
    /// are rounded to the even number, so 15 and 13.5 make 28, while 25 and 22.5 make 48.
    /// </summary>
    [Theory]
    [InlineData(1, 100, 100)]
    [InlineData(2, 100, 190)]
    [InlineData(3, 100, 271)]
    [InlineData(2, 15, 28)]
    [InlineData(2, 25, 48)]
    public void A_stack_of_books_is_cheaper_by_the_book(int books, int unit, int price) => Assert.Equal(price, ClassShopAPI.GetStackCost(books, unit));

    [Fact]
    public void The_library_sells_an_offer_once_and_takes_a_spider_coin_before_diamonds()
    {
        var offer = ClassShopAPI.GetOffers()[0];
        var price = ClassShopAPI.PriceOf(offer);
        int books = Item.GetItemAmount(ClassShopAPI.GoodsOf(offer));
        // Empties the purse of this currency and then puts in one less than the price, so the
        // first attempt must fail by a single coin.
        DataInventoryAPI.SubtractItem(new(price.itemType, price.id, Item.GetItemAmount(price)));
        DataInventoryAPI.AddItem(price + -1);
        Assert.False(ClassShopAPI.TryBuy(0));
        // The purse now holds exactly twice the price. The second attempt therefore fails because
        // the offer is already bought and not for lack of money, and one full price remains.
        DataInventoryAPI.AddItem(price + 1);
        Assert.Equal([true, false], [ClassShopAPI.TryBuy(0), ClassShopAPI.TryBuy(0)]);
        Assert.Equal((price.amount, books + offer.stack), (Item.GetItemAmount(price), Item.GetItemAmount(ClassShopAPI.GoodsOf(offer))));

        SetOwned(CurrencyType.MysteriousCoin, 1);
        SetOwned(CurrencyType.Diamonds, 199);
        // The first refresh takes the coin, the second 100 diamonds, and the third fails with 99
        // left. A refresh also makes the offers buyable again.
        Assert.Equal([true, true, false], [ClassShopAPI.TryRefresh(), ClassShopAPI.TryRefresh(), ClassShopAPI.TryRefresh()]);
        Assert.Equal((0, 99, false), (Owned(CurrencyType.MysteriousCoin), Owned(CurrencyType.Diamonds), ClassShopAPI.GetOffers()[0].isBought));
    }

    [Fact]
    public void Gifts_and_daily_packs_come_once_a_day_however_the_clock_moves()
    {
        QuestnAchievementController.instance.Load();
        AdsController.instance.SetupTime();
        SetOwned(CurrencyType.Diamonds, 10_000);
        Pass(.01);
        int feathers = Owned(CurrencyType.PhoenixFeather);
        var (daily, weekly) = (IAPPackAPI.EnergyPacks[0], IAPPackAPI.EnergyPacks[2]);
        Func<bool>[] claims =
        [
            DailyGift.Feathers.TryClaim, DailyGift.CardSpirit.TryClaim, () => DungeonPackAPI.ClaimDailyReward(1), () => IAPPackAPI.TryBuy(daily),
        ];
        // Within one day a claim succeeds once and is refused the second time.
        Assert.All(claims, claim => Assert.Equal([true, false], [claim(), claim()]));
        Assert.True(IAPPackAPI.TryBuy(weekly));
        Assert.False(DungeonPackAPI.ClaimDailyReward(3));

        // Two days back must not open a new day.
        Pass(-2);
        Assert.All(claims, claim => Assert.False(claim()));
        // Three days forward from there is one day after the first claims: the daily ones open
        // again, while the weekly pack stays closed.
        Pass(3);
        Assert.All(claims, claim => Assert.Equal([true, false], [claim(), claim()]));
        Assert.False(IAPPackAPI.TryBuy(weekly));
        // Two days' worth of gifts; refused claims must have added nothing.
        Assert.Equal((feathers + 80, 200, 20), (Owned(CurrencyType.PhoenixFeather), Owned(CurrencyType.CardSpirit), Owned(CurrencyType.Mileage)));
        Assert.Equal((6, 9100), (Owned(CurrencyType.EnergyStone), Owned(CurrencyType.Diamonds)));
        // The account's count of purchases goes on across days, although the daily limit starts
        // again.
        Assert.Equal(2, DataAPIController.GetPackageBought(IAPLimitType.ACCOUNT, daily.productID));
    }

    [Fact]
    public void Stones_are_made_within_the_week_s_allowance_and_released_beyond_the_limit()
    {
        DataStaminaAPI.WithdrawStamina();
        SetOwned(CurrencyType.Energy, 95);
        // A stone takes 30 energy, so four would need 120 of the 95. Three cost 90, leaving 5
        // energy and 4 of the week's allowance of 7.
        Assert.Equal([false, false, true], [StaminaExchangeAPI.TryMakeStones(0), StaminaExchangeAPI.TryMakeStones(4), StaminaExchangeAPI.TryMakeStones(3)]);
        Assert.Equal((5, 3, 4), (Owned(CurrencyType.Energy), Owned(CurrencyType.EnergyStone), StaminaExchangeAPI.Allowance));
        SetOwned(CurrencyType.Energy, 240);
        // Five stones fail on the allowance, although 240 energy would pay for them, and breaking
        // four fails because only three are owned. Breaking three returns 90.
        Assert.Equal([false, false, true], [StaminaExchangeAPI.TryMakeStones(5), StaminaExchangeAPI.TryBreakStones(4), StaminaExchangeAPI.TryBreakStones(3)]);
        Assert.Equal(330, Owned(CurrencyType.Energy));
        SetOwned(CurrencyType.EnergyStone, int.MaxValue);
        // 107,374,182 stones would release over 3.2 billion energy, more than an int can hold, so
        // the exchange is refused.
        Assert.False(StaminaExchangeAPI.TryBreakStones(int.MaxValue / 20));
    }

    [Fact]
    public void Empty_slots_of_a_stored_merchant_stock_are_filled_at_the_start()
    {
        var stock = DataAPIController.GetData<MysteriousMerchantData>(DataPath.MYSTERIOUS_MERCHANT_DATA);
        (stock.items[^1], stock.isBoughts[0]) = (Item.Free, true);
        // Stores a copy, so that filling the slots cannot change the stock kept here for
        // comparison.
        DataAPIController.SetData(stock.Clone(), DataPath.MYSTERIOUS_MERCHANT_DATA);
        DataMysteriousMerchantAPI.Initilaize();
        var filled = DataAPIController.GetData<MysteriousMerchantData>(DataPath.MYSTERIOUS_MERCHANT_DATA);
        Assert.Equal(stock.items[..^1], filled.items[..^1]);
        // The bought mark has to survive, since only the empty slot may be replaced.
        Assert.True(filled.isBoughts[0] && filled.items[^1].amount > 0);
    }

    /// <summary>
    /// Single also fails the test when a pack is missing from the offers or listed twice.
    /// </summary>
    static int StockOf(Item pack) => CardPackShopAPI.GetData().Single(offer => offer.Record.id == pack.id).CurrentStack;

    /// <summary>
    /// Negative days set the clock back. The step afterwards lets the game notice the new time.
    /// </summary>
    void Pass(double days)
    {
        _game.Stage.UtcNow += TimeSpan.FromDays(days);
        _game.Stage.Step();
    }
}
