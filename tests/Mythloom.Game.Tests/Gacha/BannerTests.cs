using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Save;
using static Mythloom.Tests.Gacha.SummonTables;
using static Mythloom.Tests.Save.Purse;

namespace Mythloom.Tests.Gacha;

public sealed class BannerTests : IDisposable
{
    const CurrencyType Tickets = CurrencyType.PremiumSummonTicket, Diamonds = CurrencyType.Diamonds;

    readonly SavedGame _game = new();
    readonly SummonTables _tables = new();

    public void Dispose()
    {
        _tables.Dispose();
        _game.Dispose();
    }

    [Theory]
    [InlineData(7, 600, true, 10, 7, 0)]
    [InlineData(7, 600, false, 1, 6, 600)]
    [InlineData(10, 600, true, 10, 0, 600)]
    [InlineData(9, 599, true, 0, 9, 599)]
    [InlineData(0, 59, false, 0, 0, 59)]
    public void Tickets_are_taken_before_diamonds_and_never_with_them(int tickets, int diamonds, bool isMany, int pulls, int ticketsLeft, int diamondsLeft)
    {
        SetOwned(Tickets, tickets);
        SetOwned(Diamonds, diamonds);

        var results = new PremiumBanner().Pull(isMany);

        Assert.Equal((pulls, ticketsLeft, diamondsLeft), (results?.Count ?? 0, Owned(Tickets), Owned(Diamonds)));
        Assert.Equal((pulls, pulls), (Counted(TaskType.SummonCicleTime), Counted(TaskType.SummonBanner, -1)));
    }

    [Fact]
    public void A_batch_follows_from_the_saved_seed_and_survives_a_crash()
    {
        Offer(Rare, "3~1");
        SetOwned(Tickets, 30);
        DataAPIController.SetData(77, DataPath.GACHA_SEED);
        var first = new PremiumBanner().Pull(true)!;
        int shards = Rare.Sum(hero => Item.GetItemAmount(Item.Shard(hero, 0)));

        _game.Crash();

        Assert.Equal((20, shards), (Owned(Tickets), Rare.Sum(hero => Item.GetItemAmount(Item.Shard(hero, 0)))));
        Assert.Equal(shards, first.Sum(result => result.item.amount));
        Assert.NotEqual(first, new PremiumBanner().Pull(true));
        DataAPIController.SetData(77, DataPath.GACHA_SEED);
        Assert.Equal(first, new PremiumBanner().Pull(true));
    }

    [Fact]
    public void A_new_hero_comes_once_then_as_shards_and_at_last_as_mileage()
    {
        const int hero = 606;
        Offer([hero], "2~1");
        SetOwned(Tickets, 10);
        int worth = GameConfig.instance.GetHeroShardConvert((int)CharacterTier.Legendary);
        DataInventoryAPI.AddShard(hero, GameConfig.instance.GetShardRequiredToMaxEnhance(1, (int)CharacterTier.Legendary) - worth);

        var results = new PremiumBanner().Pull(true)!;

        var mileage = Item.Currency(CurrencyType.Mileage, DataInventoryAPI.HeroShardToMileage(CharacterTier.Legendary, worth));
        Assert.Equal([Item.Hero(hero), Item.Shard(hero, worth), .. Enumerable.Repeat(mileage, 8)], results.Select(result => result.Credited));
        Assert.Equal((1, 8 * mileage.amount), (results.Count(result => result.isNew), Owned(CurrencyType.Mileage)));
        Assert.True(GachaManager.IsMaxCurrentTierLargerOrEqual(5, isReset: true));
        Assert.False(GachaManager.IsMaxCurrentTierLargerOrEqual(5, isReset: true));
    }

    [Fact]
    public void A_banner_with_nothing_to_give_takes_no_price()
    {
        Offer([]);
        SetOwned(Tickets, 10);
        DataInventoryAPI.AddItem(Item.CardPackItem(500, 1));

        Assert.Null(new PremiumBanner().Pull(true));
        Assert.Null(new CardPackBanner(500).Pull(false));
        Assert.Equal((10, 1), (Owned(Tickets), Item.GetItemAmount(Item.CardPackItem(500, 0))));
    }

    [Fact]
    public void The_beginner_banner_stops_at_a_hundred_and_closes_with_its_last_treasure()
    {
        // Saves from before a treasure was added have no flag for it.
        DataAPIController.SetData(new bool[2], DataPath.BEGINNER_BANNER_REWARD);
        SetOwned(Diamonds, 6060);
        BeginnerBanner banner = new();
        Assert.False(banner.ClaimTreasure(0));
        for (int i = 0; i < 14; i++) banner.Pull(isMany: i < 9);
        Assert.False(banner.ClaimTreasure(2));

        Assert.Equal(new(Item.Currency(Tickets, 5), Item.Currency(Diamonds, 300)), banner.PriceOf(true));
        Assert.Equal(5, banner.Pull(true)!.Count);
        Assert.Null(banner.Pull(false));
        Assert.Equal((60, 100), (Owned(Diamonds), Counted(TaskType.SummonBanner, 2)));

        Assert.Equal([true, false, true, true], new[] { 1, 1, 0, 2 }.Select(treasure => banner.IsOpen && banner.ClaimTreasure(treasure)));
        Assert.False(banner.IsOpen);
        Assert.Contains(banner.TreasureHeroes, DataInventoryAPI.IsUnlockedCharacter);
    }

    [Fact]
    public void The_wishlist_is_on_only_while_full_and_takes_in_the_hero_of_an_ended_event()
    {
        var running = StartEvent();
        Assert.Equal(Legendary, WishlistPopupParam.PremiumWishlistParam().pool);
        running.End();
        var wishes = WishlistPopupParam.PremiumWishlistParam();
        int[] wished = [EventHero, .. Legendary[..4]];

        Assert.False(wishes.TurnWishlistOnOff(true));
        Assert.All(wished, hero => Assert.True(wishes.pool.Contains(hero) && wishes.SetWishlist(hero, true)));
        Assert.False(wishes.SetWishlist(Legendary[^1], true) || wishes.IsOn);
        Assert.True(wishes.TurnWishlistOnOff(true));
        Assert.Equal(wished.Order(), new PremiumBanner().Rates.Datas.Where(row => row.isHighlight).Select(row => row.item.id).Order());

        Offer(Legendary, "2~1");
        SetOwned(Tickets, 200);
        var came = Enumerable.Range(1, 20).SelectMany(seed =>
        {
            DataAPIController.SetData(seed, DataPath.GACHA_SEED);
            return new PremiumBanner().Pull(true)!;
        });
        Assert.Equal(wished.Order(), came.Select(result => result.item.id).Distinct().Order());

        wishes.SetWishlist(EventHero, false);
        Assert.False(new PremiumBanner().Rates.IsWishlist);
    }

    [Fact]
    public void Every_thirtieth_pack_holds_a_plain_legendary_card_also_across_a_restart()
    {
        DataAPIController.SetData(true, $"{DataPath.PLAYER_INFO}/{nameof(PlayerInfo.isUnlockedDungeon)}");
        DataInventoryAPI.AddItem(Item.CardPackItem(101, 63));
        int before = DataCustomDeckAPI.GetTotalCollectionCards();
        List<GachaResultData> results = [];
        for (int i = 0; i < 9; i++)
        {
            results.AddRange(new CardPackBanner(101).Pull(isMany: i >= 3)!);
            if (i == 4) _game.Crash();
        }

        Assert.All([results[29], results[59]], pity => Assert.Equal((CardRarity.Legendary, 0),
            (ConfigController.ConfigCardPackData.GetCardRarity(pity.item.id / 100), pity.item.id % 100)));
        Assert.Equal((3, 0), (CardPackBanner.GetCardPackPity(101)!.GetCount(), CardPackBanner.GetCardPackPity(1)!.GetCount()));
        Assert.Equal((63, 63), (DataCustomDeckAPI.GetTotalCollectionCards() - before, Counted(TaskType.OpenCardPack)));
        Assert.Empty(CardPackBanner.OwnedPacks());
    }

    [Theory]
    [InlineData(-1, 10, new[] { 10, 20, 30 })]
    [InlineData(2, 10, new[] { 10, 20 })]
    [InlineData(-1, 0, new int[0])]
    public void Pity_comes_on_the_promised_pull_as_often_as_it_may(int limit, int trigger, int[] expected)
    {
        GachaManager manager = new();
        ConfigGachaBannerRecord record = new() { pool = [new(Item.Shard(17, 1), 1, 5)], pityItem = Item.Hero(EventHero) };
        manager.Init(new SpecialBannerGachaResultWeight(record), new("test", limit, trigger), Item.Free, Item.Free);

        Item[] items = [.. Enumerable.Range(0, 35).Select(_ => manager.Gacha().item)];

        Assert.Equal(expected, items.Index().Where(pull => pull.Item == record.pityItem).Select(pull => pull.Index + 1));
        Assert.All(items.Where(item => item != record.pityItem), shards => Assert.InRange(shards.amount, 1, 6));
    }

    [Theory]
    [InlineData(CharacterTier.Legendary, new[] { 2 })]
    [InlineData(CharacterTier.Epic, new[] { 2, 3, 4 })]
    public void Pity_of_a_hero_banner_keeps_to_its_condition_and_lasts_until_its_tier_came(CharacterTier tier, int[] expected)
    {
        GachaManager manager = new();
        HeroRarityPityManager pity = new("test", 1, 3, tier, hero => hero == 611);
        manager.Init(new NormalGachaResultWeight(ConfigController.ConfigNormalGacha.Records[0]), pity, Item.Free, Item.Free);

        Item[] items = [.. Enumerable.Range(0, 5).Select(_ => manager.Gacha().item)];

        Assert.Equal(expected, items.Index().Where(pull => pull.Item == Item.Hero(611)).Select(pull => pull.Index));
        Assert.Equal(5, pity.GetCount());
    }

    [Theory]
    [InlineData(100, 300, "3,1", 0, 300, true)]
    [InlineData(0, 300, "3,1", 0, 0, true)]
    [InlineData(0, 299, "3,1", 0, 299, false)]
    [InlineData(40, 300, "3,1", 40, 300, false)]
    [InlineData(0, 300, "1,1000", 0, 300, false)]
    [InlineData(0, 300, null, 0, 300, false)]
    public void The_limited_banner_takes_tokens_or_else_generic_coins(int tokens, int coins, string? rate, int tokensLeft, int coinsLeft, bool isPulled)
    {
        ConfigController.ConfigCurrencyExchange = SmallTables.Of<ConfigCurrencyExchange, ConfigCurrencyExchangeRecord>(rate is null ? [] :
            [new() { fromItem = Item.Currency(CurrencyType.GenericCoin, 0), toItem = Tokens(0), rate = [.. rate.Split(',').Select(int.Parse)] }]);
        StartEvent();
        SetOwned(Token, tokens);
        SetOwned(CurrencyType.GenericCoin, coins);
        LimitedBanner banner = new(EventType.RaCharacter, LimitedRecord);

        Assert.Equal(tokens == 40 ? 60 : null, banner.OfferMissing(true, () => { })?.ExchangeAmount);
        Assert.Equal((isPulled, tokensLeft, coinsLeft), (banner.Pull(true) is not null, Owned(Token), Owned(CurrencyType.GenericCoin)));
        Assert.Equal(isPulled ? (100, 10, 10) : (0, 0, 0),
            (Counted(TaskType.SpentCurrency, Tokens(0).id), Counted(TaskType.SummonBanner, 1002), Counted(TaskType.SummonSpecialBanner, EventHero)));
    }

    [Fact]
    public void The_limited_banner_is_closed_before_and_after_its_event()
    {
        SetOwned(Token, 100);
        LimitedBanner banner = new(EventType.RaCharacter, LimitedRecord);
        Assert.Null(banner.Pull(false));
        StartEvent().End();
        Assert.Null(banner.Pull(false));
        Assert.Equal(100, Owned(Token));
    }

    static int Counted(TaskType type, params int[] data) => QuestUltility.GetOrCreateCacheDataCollection(type, data);
}
