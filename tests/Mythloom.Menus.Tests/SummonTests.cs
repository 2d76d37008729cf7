using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Debugging;
using Mythloom.Game.Gacha;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Summon;
using Mythloom.Screens.Widgets;
using Mythloom.Spare;
using Mythloom.Tests.Gacha;
using static Mythloom.Tests.Save.Purse;
using static Mythloom.Tests.Screens.InSight;

namespace Mythloom.Tests.Screens;

public sealed class SummonTests : IDisposable
{
    const CurrencyType Tickets = CurrencyType.PremiumSummonTicket, Diamonds = CurrencyType.Diamonds;

    readonly StartedGame _game = new();
    SummonTables? _tables;

    public SummonTests()
    {
        _game.EnterHome();
        foreach (string flag in new[] { nameof(PlayerInfo.isUnlockedGacha), nameof(PlayerInfo.isUnlockedDungeon) })
            DataAPIController.SetData(true, $"{DataPath.PLAYER_INFO}/{flag}");
        _game.SkipAnnouncements();
    }

    static BaseView View => ViewController.instance.currentView!;

    static PopupIndex Popup => PopupController.instance.GetTopPopupIndex();

    Headless Stage => _game.Stage;

    public void Dispose()
    {
        _tables?.Dispose();
        _game.EndWithoutComplaints();
    }

    [Fact]
    public void The_days_gift_pays_for_ten_summons_whose_treasure_lights_the_flag()
    {
        Open(GachaBannerType.Beginner);
        Tap("Back");
        Tap("gifts", "Claim tickets");
        Assert.Equal((20, 20), (Owned(Tickets), Named<CurrencyUIHeader>("Optional purse")!.currentValue));
        Assert.Contains("Daily tickets", Words(Named<Node>("gacha")));

        Tap("gacha");
        Stage.DoubleClick("Pull many", .05, 2.5);
        Tap("Result 3");
        Assert.False(((GachaResultView)View).IsDone);
        TurnAll();
        Assert.Equal(10, Owned(Tickets));

        Tap("Back", "Back");
        Assert.NotEmpty(Seen<NewsMark>(Named<Node>("gacha")));
        Tap("gacha", "Treasure 0");
        Assert.Equal((PopupIndex.RewardPopup, true), (Popup, BeginnerBanner.IsClaimed(0)));
    }

    [Fact]
    public void Clicking_on_at_one_place_summons_only_once()
    {
        SetOwned(Tickets, 100);
        foreach (string spot in (string[])["Pull many", "Reveal all", "Skip"])
        {
            Open(GachaBannerType.PremiumBanner);
            Tap("Pull many");
            int tickets = Owned(Tickets);
            if (spot != "Pull many")
            {
                Stage.RunUntil(() => Named<Node>(spot) is not null);
                Tap(spot);
            }
            for (int clicks = 0; clicks < 6; clicks++) Tap(Pointer.Place);
            Assert.Equal((spot, tickets), (spot, Owned(Tickets)));
            ViewController.instance.OnSwitchView(ViewIndex.HomeView);
            Stage.Run(1);
        }
    }

    [Fact]
    public void Results_that_lie_face_down_when_the_window_closes_are_paid_and_received_once()
    {
        SetOwned(Diamonds, 600);
        Open(GachaBannerType.PremiumBanner);
        Tap("Pull many");
        var shards = DataAPIController.GetData<Dictionary<string, int>>(DataPath.SHARD_DATA);

        _game.Restart();
        _game.EnterHome();

        Assert.NotEmpty(shards);
        Assert.Equal(shards, DataAPIController.GetData<Dictionary<string, int>>(DataPath.SHARD_DATA));
        Assert.Equal(0, Owned(Diamonds));
    }

    [Theory]
    [InlineData(ClickJudge.Reaction)]
    [InlineData(1)]
    [InlineData(2.6)]
    public void A_skip_at_any_moment_shows_everything_and_summoning_again_pays_once(double seconds)
    {
        _tables = new();
        SummonTables.Offer([18], "2~1");
        DataInventoryAPI.RemoveHero(18);
        SetOwned(Tickets, 11);
        Open(GachaBannerType.PremiumBanner);
        var results = ViewController.instance.GetView<GachaResultView>(ViewIndex.GachaResultView)!;
        (results.isAutoReveal, results.speed) = (true, 2);
        Stage.Tap("Pull many");
        Stage.Run(seconds);

        Tap("Skip");
        Assert.Equal((true, 1, 9), (results.IsDone, Clock.TimeScale, Words(results).Count(words => words.EndsWith("x50"))));
        Assert.True(DataAPIController.GetData<bool>(DataPath.CACHE_BOOL_FLAG, nameof(PopupIndex.RateUsPopup)));

        Tap("Pull many");
        Assert.Equal((true, 1), (results.IsDone, Owned(Tickets)));
        SetOwned(Diamonds, 60);
        Stage.DoubleClick("Pull one", .05, 0);
        Stage.RunUntil(() => results.IsDone);
        Assert.Equal((0, 60), (Owned(Tickets), Owned(Diamonds)));
    }

    [Fact]
    public void Tickets_are_bought_on_the_result_screen()
    {
        SetOwned(Diamonds, 240);
        Open(GachaBannerType.PremiumBanner);
        Tap("Pull one", "Skip", "Tickets");
        Seen<QuantityStepper>().Single().PlusValue(2);

        Stage.DoubleClick(Seen<PriceButton>(PopupController.instance.TopPopup).Single(), .05, 1.5);

        Assert.Equal((2, 60, 2), (Owned(Tickets), Owned(Diamonds), Named<CurrencyUIHeader>("Tickets")!.currentValue));
    }

    [Fact]
    public void The_last_treasure_closes_the_beginner_banner()
    {
        Assert.Equal([0, 45, 90, 172.5f, 390], new[] { 0, 5, 10, 30, 100 }.Select(GachaBeginnerBannerContainer.BarWidth));
        DataAPIController.SetValueCollection("beginner_banner_pity", 97);
        DataAPIController.SetData(new[] { true, true, false }, DataPath.BEGINNER_BANNER_REWARD);
        SetOwned(Tickets, 3);
        Open(GachaBannerType.Beginner);
        Assert.Contains("Summon 3", Words());

        Tap("Pull many", "Skip");
        Assert.Null(Named<Node>("Pull one"));
        Tap("Back", "Treasure 2");
        Stage.Run(4);
        if (Popup == PopupIndex.RewardPopup) Escape();

        Assert.Null(Named<Node>("Beginner tab"));
        Assert.NotNull(Named<Node>("Pull one"));
    }

    [Fact]
    public void No_pack_is_ready_until_one_is_chosen_which_is_inspected_opened_and_still_chosen_afterwards()
    {
        DataInventoryAPI.AddItems([Item.CardPackItem(1, 1), Item.CardPackItem(101, 12)]);
        int cards = DataCustomDeckAPI.GetTotalCollectionCards();
        Open(GachaBannerType.PackBanner);
        Stage.Picture("packs-none-chosen");
        Assert.Null(Named<Node>("Pull one"));
        Assert.Contains(Texts.General("choose_pack_des"), Words());

        Tap("Choose pack", "Pack 101", "Pack 0");
        Assert.Null(Named<Node>("Take pack"));
        Tap("Pack 101", "Take pack", "Rates", "Pack card 1017");
        Assert.Contains("90%", Words(Named<Node>("Gem 0")));
        Escape();
        Escape();
        Tap("Pull many");
        TurnAll();
        Tap("Result 0");
        Assert.Equal(PopupIndex.CardCollectionInfoPopup, Popup);
        Escape();
        Tap("Pull one", "Skip", "Back");

        Assert.Equal((cards + 11, 1), (DataCustomDeckAPI.GetTotalCollectionCards(), Item.GetItemAmount(Item.CardPackItem(101, 0))));
        Assert.Contains("11/30", Words());
    }

    [Fact]
    public void A_player_without_card_packs_is_led_to_the_shop_that_sells_them_and_back()
    {
        SetOwned(CurrencyType.CardSpirit, 40);
        Open(GachaBannerType.PackBanner);
        Stage.Picture("packs-none-owned");
        Assert.Contains(Texts.General("no_card_pack"), Words());
        Tap("Choose pack");
        Tap("store", "Ware CardPackCurrency 1", "Buy");
        while (Popup == PopupIndex.RewardPopup) Escape();
        Escape();
        Tap("Pack 1", "Take pack");
        Assert.NotNull(Named<Node>("Pull one"));
    }

    [Fact]
    public void The_bag_shows_its_goods_in_the_reward_popup_and_moves_its_pity()
    {
        SetOwned(CurrencyType.PhoenixFeather, 600);
        Open(GachaBannerType.MerchantBanner);

        Stage.DoubleClick("Pull many", .05, 1);

        Assert.Equal((PopupIndex.RewardPopup, 300), (Popup, Owned(CurrencyType.PhoenixFeather)));
        Assert.Contains("10/30", Words(View));

        // A double click closes the results without opening the bag again, which the next click does.
        Stage.DoubleClick(Pointer.Place, .35, .6);
        Assert.Equal((PopupIndex.None, 300), (Popup, Owned(CurrencyType.PhoenixFeather)));
        Tap(Pointer.Place);
        Assert.Equal(0, Owned(CurrencyType.PhoenixFeather));
    }

    [Fact]
    public void The_wishlists_switch_follows_its_slots()
    {
        _tables = new();
        Open(GachaBannerType.PremiumBanner);
        var toggle = Named<Switch>("Wishlist switch")!;
        Tap("Wishlist switch", "Wishlist", "Confirm wishlist");
        Assert.Equal((false, PopupIndex.GachaWishlistPopup), (toggle.IsOn, Popup));

        foreach (int hero in SummonTables.Legendary[..6]) Stage.Tap($"Wish {hero}");
        Tap("Confirm wishlist");
        Assert.True(toggle.IsOn);
        Tap("Rates");
        Assert.Equal(5, Words().Count(words => words == "0.024%"));

        Escape();
        Tap("Wishlist", "Slot 606");
        Assert.False(toggle.IsOn);
    }

    [Fact]
    public void A_short_table_of_rates_can_follow_a_long_one_that_was_scrolled_to_its_end()
    {
        Open(GachaBannerType.PremiumBanner);
        Tap("Rates");
        Stage.Wheel("GeneralRateTable", -500);
        Stage.Run(1);
        Escape();
        Tap("MerchantBanner tab", "Rates");
        Assert.Equal(PopupIndex.ProbabilityPopup, Popup);
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void The_limited_banner_offers_the_missing_tokens_and_closes_with_its_event()
    {
        _tables = new();
        var running = SummonTables.StartEvent();
        SetOwned(SummonTables.Token, 4);
        SetOwned(CurrencyType.GenericCoin, 7);
        Open(GachaBannerType.LimitedBanner);

        Tap("Pull many", "Exchange");
        Assert.Equal((4, 7, null), (Owned(SummonTables.Token), Owned(CurrencyType.GenericCoin), Named<Node>("Exchange")));
        Escape();
        Tap("Pull one", "Exchange", "Skip", "Back");
        Assert.Equal((0, 1), (Owned(SummonTables.Token), Owned(CurrencyType.GenericCoin)));
        Tap("Pull one");
        Assert.Contains("Finish “The Smoking Mirror” to open Event.", Words());
        Escape();

        Tap(Seen<CustomResourceUIHeader>().Last());
        running.End();
        Tap("Exchange");
        Assert.Equal((1, 0), (Owned(SummonTables.Token), Owned(CurrencyType.GenericCoin)));
        Assert.Null(Named<Node>("LimitedBanner tab"));
        Assert.NotNull(Named<Node>("Treasure 0"));
        Assert.Equal((int)Tickets, Named<PriceButton>("Pull one")!.Price.PriorityCost.id);
    }

    [Fact]
    public void The_simulators_grant_without_paying_and_refuse_what_is_unknown()
    {
        int cards = DataCustomDeckAPI.GetTotalCollectionCards(), diamonds = Owned(Diamonds);

        _game.Command("gacha-sim 3 10", "pack-sim 101 7", "special-gacha-sim 1 6000");
        Stage.Run(.5);

        string[] log = [.. Stage.Lines.Select(line => line.Text)];
        Assert.Equal((17, 3), (log.Count(line => line.StartsWith("Sim index: ")), log.Count(line => line == "Finish sim")));
        Assert.Contains(log, line => line.Contains("Pity pulls: 200;"));
        Assert.Equal((cards + 7, 7, diamonds), (DataCustomDeckAPI.GetTotalCollectionCards(), CardPackBanner.GetCardPackPity(101)!.GetCount(), Owned(Diamonds)));
        Assert.Throws<ArgumentException>(() => DebugController.PackGachaSim(999, 1));
        Assert.Throws<FormatException>(() => DebugController.GachaSim(3, 1, "17,x"));
    }

    [Theory]
    [InlineData(10, false)]
    [InlineData(120, true)]
    public void Cards_in_the_reward_popup_open_their_details_and_many_scroll(int stacks, bool scrolls)
    {
        var cards = Enumerable.Range(0, stacks).Select(i => new CardCollectionData(i / 12 + 1, i % 12, 2));
        Show(new RewardPopupParam(cards, null, null));
        Stage.Run(1);
        Assert.Equal(scrolls, Seen<ScrollArea>(PopupController.instance.TopPopup).Any());

        Tap(Seen<CardContainerUI>().First());
        Assert.Equal(PopupIndex.CardCollectionInfoPopup, Popup);
        Escape();
        Assert.Equal(PopupIndex.RewardPopup, Popup);
    }

    [Fact]
    public void The_popups_that_other_screens_open_show_pool_item_and_exchange()
    {
        Show(new GachaPoolOverviewPopupParam([17, 18]));
        Assert.Contains("Enkidu", Words(PopupController.instance.TopPopup));
        Escape();

        Show(ProbabilityPopupParam.InfoItem(new(ItemType.ClassShardSummon, 1, 5)));
        Tap("Item rates");
        Assert.Contains("Swallow Books", Words());
        Escape();

        _tables = new();
        int closed = 0;
        Show(new ExchangeGachaCurrencyPopupParam([SummonTables.Tokens(8)], [Item.Currency(CurrencyType.GenericCoin, 8)],
            ConfigController.ConfigCurrencyExchange, ExchangeGachaCurrencyPopupParam.Converted, 0, null, () => closed++, default));
        Assert.Contains("1 for 1", Words());
        Escape();
        Assert.Equal((1, PopupIndex.None), (closed, Popup));
    }

    [Fact]
    public void The_normal_banner_and_the_combined_card_work_without_a_host_of_their_own()
    {
        SetOwned(CurrencyType.Gold, 600);
        var banner = View.Add(new GachaNormalBannerContainer());
        banner.OnSetup(0);
        banner.OnShow();
        Stage.Run(1);
        Tap("Rates");
        Assert.Equal(PopupIndex.HelpPopup, Popup);
        Escape();
        Tap("Pull one", "Skip");
        Assert.Equal(0, Owned(CurrencyType.Gold));

        var card = View.Add(new GachaHeroResultElement((GachaResultView)View));
        card.Init(new(Item.Hero(17), Item.Shard(17, 20)), default);
        card.Show();
        card.OnReveal(isForced: true);
        card.AutoConvertHero();
        Stage.Run(2);
        Assert.Contains(Words(card), words => words.EndsWith("x20"));
    }

    void Tap(params ReadOnlySpan<Spot> spots) => Stage.TapEach(1.5, spots);

    void Escape() => Stage.Escape(.8);

    void TurnAll()
    {
        Stage.RunUntil(() => Named<Node>("Reveal all") is not null);
        Tap("Reveal all");
        Stage.RunUntil(() => ((GachaResultView)View).IsDone, 40);
        Stage.Run(.5);
    }

    void Open(GachaBannerType banner)
    {
        ViewController.instance.OnSwitchView(new GachaViewData(banner));
        Stage.Run(1);
    }

    void Show(IPopupParam param)
    {
        PopupController.instance.ShowPopup(param);
        Stage.Run(.5);
    }
}
