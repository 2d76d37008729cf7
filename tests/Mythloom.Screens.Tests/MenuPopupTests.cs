using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Decks;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Information;
using Mythloom.Screens.Items;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Widgets;
using static Mythloom.Tests.Screens.InSight;

namespace Mythloom.Tests.Screens;

/// <summary>Parts of menus that need the popups and tooltips of the started game.</summary>
public sealed class MenuPopupTests : IDisposable
{
    static readonly Int2 Card = new(1001, 0);

    readonly StartedGame _game = new();

    public MenuPopupTests() => _game.EnterHome();

    Headless Player => _game.Stage;

    static List<int> Gems => ConfigController.ConfigCardData.GetRecordByKeySearch(Card)!.listAvailableGem;

    public void Dispose()
    {
        var complaints = _game.Complaints.ToList();
        _game.Dispose();
        Assert.Empty(complaints);
    }

    static T Put<T>(T node) where T : Node => Layers.Canvas(LayerOrder.Toasts).Add(node);

    void Tap(params Spot[] spots)
    {
        Player.Step();
        foreach (var spot in spots)
        {
            Player.Tap(spot);
            Player.Run(.5);
        }
    }

    void Open(IPopupParam param)
    {
        PopupController.instance.ShowPopup(param);
        Player.Run(.5);
    }

    [Fact]
    public void A_selected_cell_stays_so_until_another_is_pressed_or_it_shows_another_item()
    {
        Previewer manager = new();
        var row = Put(new StorageItemUIElementRow(3) { Size = new(500, 120) });
        row.SetData(manager, [Item.Consumable(1, 1), Item.Consumable(7, 2)], 0, isShow: false);
        Tap(row.cells[0], row.cells[0], row.cells[1]);
        Assert.Equal([false, true, false], row.cells.Select(cell => cell.IsLit));
        row.SetData(manager, [Item.Consumable(1, 1), Item.Consumable(7, 1)], 0, isShow: false);
        Assert.Equal("show 1, hide, show 7", string.Join(", ", manager.Heard));

        row.SetData(manager, [Item.Consumable(7, 1), Item.Consumable(1, 1)], 0, isShow: false);
        Assert.False(row.cells[1].IsLit);
        Tap(row.cells[1], row.cells[2]);
        Assert.Equal("show 1, hide, show 7, hide, show 1, hide", string.Join(", ", manager.Heard));
    }

    [Fact]
    public void A_count_is_bought_only_when_its_total_can_be_paid()
    {
        List<int> totals = [];
        int price = Item.GetItemAmount(Item.Currency(CurrencyType.Diamonds, 0)) + 50;
        DataInventoryAPI.AddItem(Item.Currency(CurrencyType.Diamonds, price + 50));
        var buy = Put(new CostCurrencyModifyUI());
        buy.Init(Item.Currency(CurrencyType.Diamonds, price), InventoryAddess.General, totals.Add);
        var button = Seen<PriceButton>(buy).Single();
        Tap(button, "More", "More", button, "More", button);
        Assert.Equal([2 * price], totals);
        Assert.IsType<CommonPopup>(PopupController.instance.TopPopup);
    }

    [Fact]
    public void A_typed_count_has_its_price_before_the_press_that_pays()
    {
        DataInventoryAPI.AddItem(Item.Currency(CurrencyType.Diamonds, 600));
        int paid = 0;
        var buy = Put(new CostCurrencyModifyUI());
        buy.Init(Item.Currency(CurrencyType.Diamonds, 60), InventoryAddess.General, total => paid = total);
        Tap("Quantity");
        Player.Type("10");
        var button = Seen<PriceButton>(buy).Single();
        int announced = button.Price.Cost.amount;
        Tap(button);
        Assert.Equal((600, 600), (announced, paid));
    }

    [Fact]
    public void The_card_popups_and_a_small_card_show_the_gem()
    {
        static IEnumerable<int> ShownGems() => Seen<CardContainerUI>().Select(card => card.data!.GetGemID());
        Open(new CardInfoPopupParam(new(Card)));
        Tap($"Gem {Gems[0]}", $"Gem {Gems[1]}");
        Assert.Equal([0, Gems[1]], ShownGems().Order());
        Player.Picture("card-info");
        Player.Press(Key.Escape);

        Open(new CardCollectionInfoPopupParam(new(Card, Gems[0], 3)));
        Assert.Equal([Gems[0]], ShownGems());
        Assert.Contains(Seen<Label>(), label => label.Text == "x3");
        Player.Picture("card-stack");
        Player.Press(Key.Escape);

        var small = Put(new CircleCard());
        small.Init(new(Card, Gems[1], 2));
        Player.RestOn(small, .6);
        Assert.Equal([Gems[1]], ShownGems());
        Player.Picture("card-small");
        small.On = false;
        Assert.Empty(ShownGems());
    }

    [Fact]
    public void A_deck_with_a_fault_is_made_only_when_that_is_confirmed()
    {
        int made = 0;
        var question = Put(new CustomDeckErrorInfoPopup());
        foreach (var (answer, expected) in new[] { ("Back", 0), ("Confirm", 1) })
        {
            question.OnShow("Too few cards.", () => made++);
            Player.Run(.5);
            Tap(Seen<TextButton>(question).Single(button => button.Caption.Text == answer));
            Assert.Equal((expected, false), (made, question.On));
        }
    }

    [Fact]
    public void A_row_of_skills_can_leave_out_its_buttons()
    {
        var skills = Put(new HeroSkillEquippedContainer { HasButtons = false });
        skills.Setup(ConfigController.ConfigCharacter.GetRecordByKeySearch(17)!, null, heroLevel: 30, false, true, false, false);
        var slot = Seen<HeroSkillEquippedUI>(skills).First();
        slot.Setup(SkillTreeData.DEFAULT_SKILL_ID, playerLevel: 30, true);
        Tap(slot);
        Assert.Single(Seen<TooltipPanel>(skills));
        Assert.Empty(Seen<TextButton>(skills));
    }

    [Fact]
    public void Notices_come_one_after_another()
    {
        var banner = CommonNotiPopup.instance;
        banner.Push(new(Pictures.Find("iconGold"), "First"));
        banner.Push(new(null, "Second"));
        foreach (string text in new[] { "First", "Second", "" }) Player.RunUntil(() => banner.Text == text, atMost: 3);
        Assert.Equal(0, banner.Alpha);
    }

    [Fact]
    public void A_class_icon_opens_the_classes_of_its_hero()
    {
        var icons = Put(new ClassIconViewCollection());
        icons.Init(new(17, [101, 0, 2012]));
        Assert.Equal(2, Seen<ClassIconView>(icons).Count());
        Tap(Seen<ClassIconView>(icons).Last());
        Player.Run(1);
        Assert.Single(Seen<EquippedClassInformationView>());
    }

    sealed class Previewer : IItemPreviewerManager
    {
        public List<string> Heard { get; } = [];

        public void ShowInfoItem(Node pivot, Item data) => Heard.Add($"show {data.id}");

        public void HideInfo() => Heard.Add("hide");

        public void OnHideTooltip() { }
    }
}
