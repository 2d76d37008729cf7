using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Home;
using Mythloom.Screens.Passes;
using Mythloom.Screens.TradeHall;

namespace Mythloom.Tests.Screens;

/// <summary>What home shows when the player arrives: settlements, announcements and the content queue.</summary>
public sealed class ArrivalTests : IDisposable
{
    readonly StartedGame _game = new();

    public ArrivalTests() => _game.EnterHome();

    static PopupIndex Popup => PopupController.instance.GetTopPopupIndex();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Settlements_come_first_then_each_announcement_once_then_the_queue()
    {
        _game.Command("unlock-endless", "unlock-map 5", "character.high-score 17 30");
        DataInventoryAPI.AddItem(Item.Currency(107, 4));
        _game.ComeHome(2);
        List<PopupIndex> shown = [];
        for (; Popup != PopupIndex.None && shown.Count < 9; _game.Stage.Run(1.5))
        {
            shown.Add(Popup);
            _game.Stage.Picture($"arrival-{Popup}");
            _game.Stage.Press(Key.Escape);
        }
        Assert.Equal(
            [PopupIndex.ExchangeGachaCurrencyPopup, PopupIndex.RewardPopup, PopupIndex.NewFeatureUnlockedPopup, PopupIndex.CommonPopup], shown.Distinct());
        LookAtModes();
        _game.Restart();
        _game.EnterHome();
        Assert.Equal((PopupIndex.None, 4), (Popup, Item.GetItemAmount(Item.Currency(CurrencyType.GenericCoin, 0))));
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void Going_to_an_announced_feature_leaves_the_rest_for_the_next_arrival()
    {
        _game.Command("unlock-endless", "unlock-map 5", "character.high-score 17 30");
        LookAtModes();
        _game.ComeHome(2);
        _game.Stage.Tap(InSight.Seen<NewFeatureUnlockedPopup>().Single().Children.SelectMany(child => child.Children).OfType<Button>().Last());
        _game.Stage.Run(2);
        Assert.Equal((ViewIndex.GachaView, PopupIndex.None), (ViewController.instance.currentView!.index, Popup));
        _game.ComeHome(2);
        Assert.Equal(PopupIndex.NewFeatureUnlockedPopup, Popup);
        for (int left = 3; left > 0 && Popup == PopupIndex.NewFeatureUnlockedPopup; left--) _game.Stage.Escape(1.5);
        Assert.Contains(Texts.General("first_time_unlock_chaos_pass"), InSight.Words());
        _game.Stage.TapEach(1.5, Texts.General("confirm"));
        Assert.Single(InSight.Seen<IAPEndlessPassShopContainer>());
    }

    [Fact]
    public void Modes_that_open_together_share_one_announcement_once_a_start()
    {
        var notice = NewFeatureUnlockedPopup.AdventureModeUnlocked(true, false, true, false, false, () => { })!;
        Assert.Equal(["Challenge", "Endless"], notice.Names);
        Assert.All(notice.Names, name => Assert.Contains($"<b>{name}:</b> ", notice.About));
        Assert.Null(NewFeatureUnlockedPopup.AdventureModeUnlocked(true, false, true, false, false, () => { }));
        Assert.Equal(["Mirage"], NewFeatureUnlockedPopup.AdventureModeUnlocked(true, false, true, true, false, () => { })!.Names);
    }

    [Fact]
    public void The_queue_shows_what_is_due_by_priority_and_daily_contents_again_tomorrow()
    {
        Preferences.SetText(AppearContentManager.AppearContentKey, "{ damaged");
        List<string> shown = [];
        IUIMiddleware queue = Stage.Root.Add(new AppearContentManager(
            Content("daily", ContentAppearTimeType.Daily, 1), Content("once", ContentAppearTimeType.OneTime, 10),
            Content("never", ContentAppearTimeType.Daily, 20) with { IsPass = () => false }));
        queue.Active();
        _game.Stage.Run(1);
        Assert.Equal(["once"], shown);
        CloseAll();
        queue.Active();
        CloseAll();
        Assert.Equal(["once", "daily"], shown);

        _game.Stage.Minimise();
        _game.Stage.Step();
        _game.Stage.UtcNow += TimeSpan.FromDays(1);
        _game.Stage.Restore();
        _game.Stage.Run(2);
        queue.Active();
        CloseAll();
        Assert.Equal(["once", "daily", "daily"], shown);

        ContentAppearAtHomeSO Content(string key, ContentAppearTimeType time, float priority) => new(key, time, priority, () => true, () =>
        {
            shown.Add(key);
            Message.Notice("confirm");
        });

        void CloseAll()
        {
            _game.Stage.Run(1);
            while (Popup != PopupIndex.None) _game.Stage.Escape();
        }
    }

    [Fact]
    public void The_Arcanum_is_announced_once_when_Anansi_has_joined()
    {
        DataInventoryAPI.AddItem(new(ItemType.Hero, DataMysteriousMerchantAPI.MERCHANT_ID, 1));
        _game.ComeHome(2);
        Assert.Superset(new HashSet<string> { Texts.General("arcanum_shop"), Texts.General("arcanum_shop_about") },
            InSight.Words(PopupController.instance.TopPopup).ToHashSet());
        _game.Stage.Picture("arrival-arcanum");
        _game.Stage.TapEach(2, Texts.General("goto_btn"));
        Assert.Single(InSight.Seen<MysteriousMerchantContainer>());
        _game.GoHome();
        _game.ComeHome(2);
        Assert.Equal(PopupIndex.None, Popup);
    }

    [Fact]
    public void A_hero_with_enough_shards_is_won_on_the_board_of_home()
    {
        DataInventoryAPI.AddItem(Item.Shard(500, GameConfig.instance.ShardToUnlockCharacter));
        _game.ComeHome(2);
        _game.Stage.TapEach(1, "Change");
        _game.Stage.Wheel("Hero 17", -30);
        _game.Stage.Run(1);
        _game.Stage.TapEach(1, "Hero 500");
        _game.Stage.Picture("home-unlock");
        _game.Stage.TapEach(1, "Unlock", "Confirm");
        Assert.Equal((true, 0), (DataInventoryAPI.IsUnlockedCharacter(500), Item.GetItemAmount(Item.Shard(500, 0))));
        Assert.Equal(500, DataAPIController.GetData<int>(DataPath.CURRENT_SELECTED_MAIN_MENU_CHARACTER));
    }

    [Fact]
    public void The_lunar_home_keeps_its_lamps_swaying()
    {
        var home = Layers.Canvas(LayerOrder.Views).Add(new HomeViewMobile(isLunarEvent: true));
        bool isShown = false;
        home.OnSetup();
        home.OnShowView(() => isShown = true);
        _game.Stage.Run(4);
        var lamp = InSight.Seen<Icon>().First(icon => icon.Name == "Lunar lamp");
        float angle = lamp.Angle;
        _game.Stage.Run(1);
        Assert.True(isShown && lamp.Angle != angle);
    }

    /// <summary>New modes are announced at every start until their tiles have been seen.</summary>
    void LookAtModes()
    {
        Gates.Modes.TryEnter();
        _game.Stage.Run(2);
        _game.Stage.TapEach(1, "Close");
    }
}
