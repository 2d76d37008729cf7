using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;
using Mythloom.Screens.Home;
using Mythloom.Screens.Passes;
using Mythloom.Screens.Shop;
using Mythloom.Screens.TradeHall;
using Mythloom.Screens.Widgets;
using Mythloom.Tests.Config;
using Mythloom.Tests.RandomPlay;
using static Mythloom.Tests.Save.Purse;
using static Mythloom.Tests.Screens.InSight;

namespace Mythloom.Tests.Screens;

public sealed class ShopScreenTests
{
    static ViewIndex View => ViewController.instance.currentView!.index;

    static PopupIndex Popup => PopupController.instance.GetTopPopupIndex();

    static string Line => Named<Label>("Anansi says")!.Text;

    [Fact]
    public void A_new_player_sees_what_unlocks_the_shops_and_takes_the_day_s_feathers_once()
    {
        using StartedGame game = new(1280, 720);
        game.EnterHome();
        game.Stage.TapEach(1, "merchant_offer");
        game.Stage.Picture("hall-locked");
        Assert.Equal(2, Seen<Button>().Count(button => button.Name.StartsWith("Enter ")));
        game.Stage.TapEach(.6, "Enter secret_library_title");
        game.Stage.Picture("hall-lock");
        Assert.Single(Seen<ShopLockPopup>());
        Escape(game, 2);
        Assert.Equal(PopupIndex.None, Popup);

        int feathers = Owned(CurrencyType.PhoenixFeather);
        Assert.True(HasDot("PhoenixFeather"));
        List<string> heard = [];
        FeatherSupplyPopup.Open(FeatherSupplyPopupParam.NeedMore(feathers + 41, () => heard.Add("enough"), () => heard.Add("short")));
        game.Stage.Run(.6);
        game.Stage.Picture("feathers");
        Buy(game, ButtonOf("Daily gift"));
        Escape(game);
        IServicePresenter.Current.HandleNotEnoughCurrency(Item.Currency(CurrencyType.PhoenixFeather, 999));
        game.Stage.Run(.6);
        Buy(game, ButtonOf("Daily bundle"));
        game.Stage.Picture("feathers-taken");
        game.Stage.TapEach(.6, ButtonOf("Daily gift"));
        Assert.Contains(Texts.General("wait_to_tomorrow_to_claim_supply"), Words());
        Escape(game);
        Assert.Equal((feathers + 240, "short", false), (Owned(CurrencyType.PhoenixFeather), heard.Single(), HasDot("PhoenixFeather")));

        NextDay(game);
        Assert.True(HasDot("PhoenixFeather"));
        Buy(game, ButtonOf("Daily gift"));
        Assert.Equal(feathers + 280, Owned(CurrencyType.PhoenixFeather));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void The_arcanum_and_the_library_sell_once_restock_and_say_when_the_purse_is_short()
    {
        using var game = Unlocked();
        game.Stage.TapEach(1, "merchant_offer");
        game.Stage.Picture("hall");
        game.Stage.TapEach(1, "Enter arcanum_shop");
        var price = Stock().cost[0];
        SetOwned((CurrencyType)price.id, price.amount - 1);
        game.Stage.TapEach(.3, "Slot 0");
        Assert.Equal((false, Texts.General("anansi_short_1")), (Stock().isBoughts[0], Line));
        SetOwned((CurrencyType)price.id, 2 * price.amount);
        game.Stage.TapEach(.3, Seen<ShopItemPicture>().First());
        Assert.False(Stock().isBoughts[0]);
        Buy(game, "Slot 0");
        game.Stage.TapEach(.3, "Slot 0");
        Assert.Equal((true, price.amount, Texts.General("anansi_sold_2")), (Stock().isBoughts[0], Item.GetItemAmount(price), Line));
        game.Stage.Picture("arcanum");
        game.Stage.TapEach(.6, "Refresh", Texts.General("confirm"));
        Assert.Equal((false, 1), (Stock().isBoughts[0], Stock().freeFreshTimeUsed));
        var offered = Words().Where(word => word.StartsWith("Opens at"));
        Assert.Equal([Texts.General("unlock_at", 10), Texts.General("unlock_at", 20)], offered);
        game.Stage.TapEach(2.5, "Merchant level");
        Assert.Equal(ViewIndex.HeroEnhancementView, View);
        Escape(game, 1, 2.5);

        SetOwned(CurrencyType.Diamonds, 500);
        game.Stage.TapEach(1, "Tab secret_library_title");
        game.Stage.DoubleClick("Refresh", .15, 1);
        Assert.Equal(400, Owned(CurrencyType.Diamonds));
        DataInventoryAPI.AddItem(ClassShopAPI.PriceOf(ClassShopAPI.GetOffers()[1]));
        Buy(game, "Slot 1");
        game.Stage.Picture("library");
        Assert.Contains(Texts.General("out_of_stock"), Words());
        NextDay(game);
        Assert.DoesNotContain(Texts.General("out_of_stock"), Words());

        MysteriousMerchantPopup.GoTo(new Gate(ViewIndex.MysteriousShopView));
        game.Stage.Run(1);
        Assert.Equal((8, 2), (Seen<MysteriousShopItem>().Count(), Seen<CustomResourceUIHeader>().Count(static purse => purse.More is null)));
        game.Stage.Picture("library-view");
        Escape(game);
        Assert.Equal(ViewIndex.HomeView, View);
        Assert.Empty(game.Complaints);
    }

    [Theory]
    [InlineData("arcanum_shop", false)]
    [InlineData("arcanum_shop", true)]
    [InlineData("secret_library_title", false)]
    [InlineData("secret_library_title", true)]
    public void A_press_for_goods_that_are_just_replaced_by_the_next_ones_is_not_for_those(string shop, bool isHeld)
    {
        using var game = Unlocked();
        game.Stage.TapEach(1, "merchant_offer", $"Enter {shop}");
        var (slot, refresh) = (Sight.MiddleOf(Named<Button>("Slot 0")!), Sight.MiddleOf(Named<Button>("Refresh")!));
        if (isHeld) game.Stage.Press(slot);
        game.Stage.UtcNow += TimeSpan.FromDays(1);
        game.Stage.Run(.25);
        DataInventoryAPI.AddItems([Stock().cost[0], ClassShopAPI.PriceOf(ClassShopAPI.GetOffers()[0]), ClassShopAPI.RefreshCost]);
        var owned = Belongings.Read();
        if (isHeld) game.Stage.Release();
        else game.Stage.Tap(slot);
        game.Stage.Tap(refresh);
        game.Stage.Run(.5);
        Assert.Equal(owned, Belongings.Read());
        Assert.Equal(PopupIndex.MysteriousMerchantPopup, Popup);
    }

    [Fact]
    public void A_double_click_on_the_way_into_a_shop_buys_none_of_its_goods()
    {
        using var game = Unlocked();
        game.Stage.TapEach(1, "merchant_offer");
        var entrance = Sight.MiddleOf(Named<Button>("Enter secret_library_title")!);
        game.Stage.TapEach(1, "Enter secret_library_title");
        var slot = Seen<Button>().Where(static button => button.Name.StartsWith("Slot ")).Select(Sight.MiddleOf).MinBy(place => Vector2.Distance(place, entrance));
        DataInventoryAPI.AddItems([.. ClassShopAPI.GetOffers().Select(ClassShopAPI.PriceOf)]);
        game.Stage.Escape();
        game.Stage.TapEach(1, "merchant_offer");
        var owned = Belongings.Read();
        game.Stage.Tap(slot + new Vector2(0, 30));
        game.Stage.Run(.3);
        game.Stage.Tap(slot);
        game.Stage.Run(1);
        Assert.Equal(owned, Belongings.Read());
        Assert.NotNull(Named<Button>("Slot 0"));
    }

    [Fact]
    public void The_next_goods_are_not_replaced_by_the_answer_to_a_question_about_the_old_ones()
    {
        using var game = Unlocked();
        game.Stage.TapEach(1, "merchant_offer", "Enter arcanum_shop", "Refresh");
        NextDay(game);
        game.Stage.TapEach(1, Texts.General("confirm"));
        Assert.Equal((PopupIndex.MysteriousMerchantPopup, 0), (Popup, Stock().freeFreshTimeUsed));
    }

    [Fact]
    public void The_lock_of_the_arcanum_leads_to_the_summons_and_to_the_endless_pass_once_there_is_one()
    {
        using StartedGame game = new(1920);
        game.EnterHome();
        string summons = Texts.General("go_to_mode", Texts.General("gacha"));
        Assert.Equal([summons], Ways());
        DataAPIController.SetData(true, $"{DataPath.PLAYER_INFO}/{nameof(PlayerInfo.isUnlockedEndless)}");
        Assert.Equal([summons, Texts.General("go_to_chaos_island_pass")], Ways());

        IEnumerable<string> Ways()
        {
            PopupController.instance.HideAllPopup();
            Gates.Merchant.TryEnter(new(null, MysteriousMerchantPopup.ArcanumIndex));
            game.Stage.Run(1);
            return Seen<TextButton>(Seen<ShopLockPopup>().Single()).Select(static button => button.Caption.Text);
        }
    }

    [Fact]
    public void Shards_that_their_hero_no_longer_needs_say_what_the_player_gets()
    {
        using var game = Unlocked();
        var hero = OwnedHeroes.Copy(17);
        hero.level = GameConfig.instance.GetMaxEnhanceLevel((int)CharacterTier.Rare);
        OwnedHeroes.Store(hero);
        var stock = Stock();
        stock.items[0] = Item.Shard(17, 10);
        DataAPIController.SetData(stock, DataPath.MYSTERIOUS_MERCHANT_DATA);
        Gates.Merchant.TryEnter(new(null, MysteriousMerchantPopup.ArcanumIndex));
        game.Stage.Run(1);
        game.Stage.Picture("arcanum-mileage");
        Assert.Contains($"= Mileage x{DataInventoryAPI.HeroShardToMileage(CharacterTier.Rare, 10)}", Words());
        game.Stage.TapEach(1, "Tab mileage_shop_name");
        Seen<ScrollGrid<MysteriousShopItem>>().Single().JumpTo(MileageShopAPI.GetMileageData().Count - 1);
        game.Stage.Run(.5);
        game.Stage.Picture("mileage-enough");
        Assert.Contains("You have enough", Words(Seen<ScrollGrid<MysteriousShopItem>>().Single()));
    }

    [Fact]
    public void Mileage_and_card_spirit_buy_a_chosen_quantity_and_the_plus_leads_to_more_spirit()
    {
        using var game = Unlocked();
        SetOwned(CurrencyType.Mileage, 70);
        int closed = 0;
        Gates.Merchant.TryEnter(new(() => closed++, MysteriousMerchantPopup.MileageIndex));
        game.Stage.Run(1);
        game.Stage.Picture("mileage");
        int card = MileageShopAPI.GetMileageData().FindIndex(offer => offer.Record.reward.itemType == ItemType.CardCollection);
        Seen<ScrollGrid<MysteriousShopItem>>().Single().JumpTo(card);
        game.Stage.Run(.5);
        game.Stage.Picture("mileage-cards");
        game.Stage.TapEach(.6, "Ware CardCollection 100");
        game.Stage.TapEach(.2, "More", "More", "More");
        game.Stage.Picture("quantity");
        int cards = DataCustomDeckAPI.GetTotalCollectionCards();
        Buy(game, "Buy");
        Assert.Equal((10, cards + 3), (Owned(CurrencyType.Mileage), DataCustomDeckAPI.GetTotalCollectionCards()));

        game.Stage.TapEach(.6, "Tab card_pack_shop_name", "Ware CardPackCurrency 100", "Buy");
        Assert.Equal(0, Item.GetItemAmount(Item.CardPackItem(100, 0)));
        game.Stage.TapEach(1, Seen<CustomResourceUIHeader>().Single());
        Assert.Equal((ViewIndex.IAPShopView, 1), (View, closed));
        Buy(game, ButtonOf("Daily gift"));
        game.Stage.Picture("spirit");
        Assert.False(HasDot("Tab card_spirit"));
        Escape(game, 1, 2);
        game.Stage.TapEach(1, "merchant_offer", "Enter card_pack_shop_name", "Ware CardPackCurrency 100");
        Buy(game, "Buy");
        game.Stage.Picture("packs");
        Assert.Contains("Limit: 59/60", Words());
        Assert.Equal(40, Owned(CurrencyType.CardSpirit));

        PopupController.instance.HideAllPopup();
        ViewController.instance.OnSwitchView(new GachaViewData(GachaBannerType.PackBanner));
        game.Stage.Run(1.5);
        game.Stage.TapEach(1, Texts.General("store"));
        game.Stage.TapEach(1, Seen<CustomResourceUIHeader>(Seen<ShopScene>().Single()).Single());
        game.Stage.TapEach(1.5, "Tab skin", SkinPack.All[0].Record.productID, "Back", "Back");
        Assert.Equal(ViewIndex.GachaView, View);
        Assert.Contains(Texts.General("choose_pack"), Words());
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void The_shop_s_dot_goes_when_all_is_seen_and_claimed_and_a_sold_out_tab_moves_to_the_end()
    {
        using var game = Unlocked();
        SetOwned(CurrencyType.Diamonds, 2250);
        Assert.True(HasDot("shop"));
        game.Stage.TapEach(1, "shop");
        game.Stage.Picture("shop");
        string[] order = TabsFromAbove();
        foreach (string tab in (string[])["skin", "growth_fund", "endless_pass", "dungeon_pass", "card_spirit", "dungeon_pack", "energy_pack"])
        {
            game.Stage.TapEach(.8, $"Tab {tab}");
            game.Stage.Picture($"shop-{tab}");
            if (tab == "card_spirit") Buy(game, ButtonOf("Daily gift"));
            else if (tab == "dungeon_pack") Array.ForEach(DungeonPackAPI.ProductIDs, pack => Buy(game, ButtonOf(pack)));
            else if (Seen<PassPage>().Any(page => page.HasReward)) Buy(game, "Claim all");
        }
        game.Stage.TapEach(.8, "Tab chain_deal", "Tab quarry_chain_deal", "Tab energy_pack");
        Assert.Equal(order, TabsFromAbove());
        SetOwned(CurrencyType.Diamonds, 2250);
        foreach (var pack in IAPPackAPI.EnergyPacks)
        {
            game.Stage.TapEach(.6, ButtonOf(pack.productID));
            if (pack.id == 1) game.Stage.Picture("pack");
            Buy(game, "Buy");
        }
        Assert.Equal((0, 15), (Owned(CurrencyType.Diamonds), Owned(CurrencyType.EnergyStone)));
        Assert.Equal("Tab energy_pack", Seen<Toggle>().Last().Name);
        game.Stage.Picture("shop-sold-out");
        Escape(game, 1, 2);
        Assert.False(HasDot("shop"));

        int energy = Owned(CurrencyType.Energy);
        game.Stage.TapEach(.6, "Energy");
        game.Stage.TapEach(.2, Named<Node>("More", Named<Node>("break_stones"))!);
        game.Stage.Picture("energy");
        game.Stage.Tap(Named<Node>("Quantity", Named<Node>("break_stones"))!);
        game.Stage.Press(Key.Backspace);
        game.Stage.Type("1");
        Assert.Equal(1, ((PriceButton)ButtonOf("break_stones")).Price.Cost.amount);
        game.Stage.Press(Key.Escape);
        Buy(game, ButtonOf("break_stones"));
        Buy(game, ButtonOf("make_stones"));
        Assert.Equal((energy + 30, 14), (Owned(CurrencyType.Energy), Owned(CurrencyType.EnergyStone)));
        Escape(game);

        game.Stage.TapEach(1, "endless_pass");
        Assert.Single(Seen<IAPEndlessPassShopContainer>());
        NextDay(game);
        Assert.True(HasDot("Tab card_spirit") && HasDot("Tab dungeon_pack"));
        game.Stage.Wheel("Tab card_spirit", -10);
        game.Stage.Run(1);
        game.Stage.TapEach(.8, "Tab energy_pack");
        Assert.Equal(2, Words(Seen<IAPEnergyPackageShop>().Single()).Count(word => word == Texts.General("out_of_stock")));
        game.Stage.UtcNow += TimeSpan.FromDays(5);
        NextDay(game);
        Assert.DoesNotContain(Texts.General("out_of_stock"), Words());
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void The_shop_opens_on_the_page_that_belongs_to_the_view_before()
    {
        using var game = Unlocked();
        ViewController.instance.OnSwitchView(ViewIndex.AutoModeView);
        game.Stage.Run(1);
        Gates.Shop.TryEnter();
        game.Stage.Run(1);
        Assert.Single(Seen<IAPEnergyPackageShop>());

        Gates.Dungeon.TryEnter();
        game.Stage.Run(2);
        Assert.True(HasDot("shop_tab_dungeon_pack"));
        game.Stage.TapEach(1, "shop_tab_dungeon_pack");
        Assert.Single(Seen<IAPDungeonPackContainer>());
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void A_shop_that_opens_at_a_position_has_the_tabs_of_locked_features_and_says_what_is_not_on_offer()
    {
        using StartedGame game = new();
        game.EnterHome();
        Gates.Shop.TryEnter();
        game.Stage.Run(1);
        Assert.Null(Named<Node>("Tab quarry_chain_deal"));
        Escape(game);
        Gates.Shop.TryEnter(new(new ShopIndex(IAPShopView.SkinPage)));
        game.Stage.Run(1);
        game.Stage.TapEach(1, "Tab quarry_chain_deal");
        Assert.Contains(Texts.General("chain_deal_event_has_ended"), Words());
        Escape(game);
        Assert.Equal(ViewIndex.HomeView, View);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void A_skin_is_previewed_and_bought_once_and_one_past_its_date_is_not_sold()
    {
        using var game = Unlocked(width: 2560);
        using ChangedTables tables = new();
        tables.Add(ConfigController.ConfigIAP, new()
        {
            id = ChangedTables.NewId, productID = "skin_pack_z", rewardItems = [Item.CharacterSkin(1801)], limitedTime = "01-01-2020",
        });
        Gates.Shop.TryEnter(new(new ShopIndex(0)));
        game.Stage.Run(1);
        game.Stage.Picture("skins");
        Assert.All(Seen<Figure>(Seen<IAPSkinPackageShop>().Single()), figure => Assert.NotNull(figure.Puppet));
        var pack = SkinPack.All[0];
        int diamonds = Owned(CurrencyType.Diamonds);
        SetOwned(CurrencyType.PhoenixFeather, pack.Cost!.Value.amount - 1);
        game.Stage.TapEach(1, pack.Record.productID, "Buy", "Previous");
        Assert.False(pack.IsOwned);
        Assert.Null(Named<Node>("Buy"));
        game.Stage.TapEach(1, "Next");
        game.Stage.Picture("skin");
        Assert.Contains(Texts.General("start_not_owned"), Words());
        SetOwned(CurrencyType.PhoenixFeather, 2 * pack.Cost.Value.amount);
        Buy(game, "Buy");
        Assert.Equal((true, pack.Cost.Value.amount, diamonds + 100), (pack.IsOwned, Owned(CurrencyType.PhoenixFeather), Owned(CurrencyType.Diamonds)));
        if (Popup == PopupIndex.CommonPopup1) Escape(game);
        Escape(game);
        Assert.Contains(Texts.General("skin_bought"), Words(Named<Node>(pack.Record.productID)));
        Escape(game);
        Assert.Equal(ViewIndex.HomeView, View);
        Assert.Empty(game.Complaints);
    }

    static StartedGame Unlocked(int width = 1920)
    {
        StartedGame game = new(width);
        game.EnterHome();
        DataInventoryAPI.AddItem(Item.Hero(DataMysteriousMerchantAPI.MERCHANT_ID));
        FeatureUnlockAPI.UnlockMileage();
        string[] flags =
        [
            nameof(PlayerInfo.isUnlockedEndless), nameof(PlayerInfo.isUnlockedSecretLibrary), nameof(PlayerInfo.isUnlockedDungeon),
            nameof(PlayerInfo.isUnlockedGodEvent),
        ];
        foreach (string flag in flags) DataAPIController.SetData(true, $"{DataPath.PLAYER_INFO}/{flag}");
        game.ComeHome(3);
        while (Popup != PopupIndex.None) Escape(game);
        return game;
    }

    static MysteriousMerchantData Stock() => DataAPIController.GetData<MysteriousMerchantData>(DataPath.MYSTERIOUS_MERCHANT_DATA);

    static bool HasDot(string button) => Seen<NewsMark>(Named<Node>(button, ViewController.instance.currentView)!).Any();

    static TextButton ButtonOf(string card) => Seen<TextButton>(Named<Node>(card)!).Single();

    /// <summary>With a double click, and past the reward popup.</summary>
    static void Buy(StartedGame game, Spot spot)
    {
        game.Stage.DoubleClick(spot, apart: .1, pause: .8);
        Assert.Equal(PopupIndex.RewardPopup, Popup);
        for (int i = 0; i < 6 && Popup == PopupIndex.RewardPopup; i++) Escape(game);
    }

    static string[] TabsFromAbove() => [.. Seen<Toggle>().OrderByDescending(static tab => tab.ScreenPlace.Y).Select(static tab => tab.Name)];

    static void Escape(StartedGame game, int times = 1, double pause = .8)
    {
        for (int i = 0; i < times; i++)
            game.Stage.Escape(pause);
    }

    static void NextDay(StartedGame game)
    {
        game.Stage.UtcNow += TimeSpan.FromDays(1);
        game.Stage.Run(1.5);
    }
}
