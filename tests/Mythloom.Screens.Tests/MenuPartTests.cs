using System.Numerics;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Cards;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using Mythloom.Spare;
using Mythloom.Tests.Look;
using Mythloom.Tests.Save;
using static Mythloom.Tests.Screens.InSight;

namespace Mythloom.Tests.Screens;

public sealed class MenuPartTests : IDisposable
{
    readonly SavedGame _game = new();

    Headless Player => _game.Stage;

    public void Dispose() => _game.Dispose();

    static T Put<T>(T node) where T : Node => Layers.Canvas().Add(node);

    static Item Diamonds(int amount) => Item.Currency(CurrencyType.Diamonds, amount);

    static string TextOf(Node node) => Seen<Label>(node).Single().Text;

    static void Own(Item item) => DataInventoryAPI.AddItem(new Item(item.itemType, item.id, item.amount - Item.GetItemAmount(item)));

    [Fact]
    public void An_unavailable_tab_only_refuses()
    {
        List<string> heard = [];
        var tabs = Put(new Tabs(200, "A", "B", "C") { Changed = i => heard.Add($"open {i}"), Refused = i => heard.Add($"refuse {i}") });
        tabs[2].SetState(false);
        tabs.Select(0);
        foreach (int tab in new[] { 1, 2, 1, 0 }) Player.Tap(tabs[tab]);
        Assert.Equal(["open 0", "open 1", "refuse 2", "open 0"], heard);

        tabs[2].SetState(true);
        Player.Tap(tabs[2]);
        Assert.Equal(2, tabs.Selected);
    }

    [Fact]
    public void Equal_buttons_and_tabs_have_letters_of_one_size_also_after_one_was_hidden()
    {
        const string longCaption = "Hardly any room for this";
        var buttons = Put(new Row { Spacing = Space.Large }.With(new TextButton("Yes"), new TextButton("No")));
        var tabs = Put(new Tabs(200, "A", "B", "C") { Place = new(0, 300) });
        Player.Run(.1);
        var (button, tab) = ((TextButton)buttons.Children[0], tabs[0]);
        tab.On = button.On = false;
        (tabs[1].Caption, ((TextButton)buttons.Children[1]).Caption.Text) = (longCaption, longCaption);
        Player.Run(.1);
        tab.On = button.On = true;
        Player.Run(.1);
        Assert.Empty(UnevenCaptions.Find());
    }

    [Fact]
    public void Equal_labels_have_the_largest_letters_at_which_all_of_them_fit()
    {
        EqualLabel first = NewLabel(), second = NewLabel();
        Put(new Node().With(first, second));
        first.Text = "Hardly any room for this";
        Assert.InRange(second.LetterSize, 17, 25);
        Assert.Equal(first.LetterSize, second.LetterSize);
        first.On = false;
        Assert.Equal(26, second.LetterSize);
        first.On = true;
        Assert.Equal(first.LetterSize, second.LetterSize);
        first.Text = "Room";
        Assert.Equal(26, second.LetterSize);

        static EqualLabel NewLabel() => new(new(26), "Yes") { Size = new(200, 40), Wraps = false };
    }

    [Fact]
    public void A_typed_tab_keeps_its_first_value_and_reports_only_turning_on()
    {
        List<DayOfWeek> heard = [];
        GenericToggle<DayOfWeek> tab = new("Day");
        tab.onToggleChange += heard.Add;
        tab.Init(DayOfWeek.Monday);
        tab.Init(DayOfWeek.Friday);
        foreach (bool isOn in new[] { true, false, true }) tab.SetOn(isOn);
        Assert.Equal([DayOfWeek.Monday, DayOfWeek.Monday], heard);
    }

    [Fact]
    public void A_grid_of_600_makes_only_the_cells_in_view_and_follows_its_width()
    {
        int made = 0, tapped = -1;
        var grid = Put(new ScrollGrid<Button>(new(100), () => new() { Size = new(100), Name = $"{made++}" }, (cell, i) => cell.Clicked = () => tapped = i)
        {
            Size = new(850, 500), EmptyText = "Nothing",
        });
        grid.Show(600);
        for (int i = 0; i < 600; i += 20) grid.JumpTo(i);
        grid.JumpTo(599);
        Player.Tap(grid.CellAt(599)!);
        Assert.Equal((7, 599), (grid.Columns, tapped));
        Assert.InRange(made, 28, 49);
        Assert.Equal(600 % 7, Seen<Button>(grid.CellAt(599)!.Parent).Count());

        grid.Width = 400;
        grid.JumpTo(599);
        Player.Tap(grid.CellAt(598)!);
        Assert.Equal((3, 598), (grid.Columns, tapped));

        grid.Show(0);
        Assert.Empty(Seen<Button>(grid));
        Assert.Equal("Nothing", TextOf(grid));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_track_opens_at_the_first_claimable_reward_and_reports_only_those(bool runsRight)
    {
        TrackStep[] steps = [.. Enumerable.Range(0, 60).Select(i => new TrackStep(10 * i + 10, new(Diamonds(1), i <= 30), new(Diamonds(5), i < 30)))];
        List<(int, int)> claims = [];
        var track = new RewardTrack(runsRight) { Claim = (step, lane) => claims.Add((step, lane)) };
        track.Show(steps, 315);
        Put(track).Size = new(900);
        foreach (string reward in new[] { "30 0", "30 1", "31 0" }) Player.Tap($"Track reward {reward}");
        Assert.Equal([(30, 1)], claims);
        Assert.Equal(31, track.Woven);

        float place = track.List.Position;
        steps[30].Lanes[1] = new(Diamonds(5), IsClaimed: true);
        track.Refresh(steps, 319);
        Assert.False(track.HasClaimable);
        track.Refresh(steps, 320);
        Player.Run(.5);
        Player.Tap("Track reward 31 0");
        Assert.Equal((place, 31.5f, (31, 0)), (track.List.Position, track.Woven, claims[^1]));

        track.OpensAtBeginning = true;
        track.Show(steps, 319);
        Assert.Equal(0, track.List.Position);
    }

    [Theory]
    [InlineData(QuestRowState.Open, "Go", "2/5")]
    [InlineData(QuestRowState.Claimable, "Claim", "5/5")]
    [InlineData(QuestRowState.Claimed, "", "5/5")]
    public void A_quest_row_has_the_button_of_its_state(QuestRowState state, string deed, string progress)
    {
        string done = "";
        var row = Put(new QuestRow { Go = () => done += "Go", Claim = () => done += "Claim" });
        row.Show("Win", 2, 5, state);
        foreach (var button in Seen<TextButton>(row).ToList()) Player.Tap(button);
        Assert.Equal((deed, progress), (done, Seen<Bar>(row).Single().Text));
    }

    [Fact]
    public void Slider_and_buttons_move_one_quantity_within_its_bounds()
    {
        var quantity = Put(new QuantitySlider());
        quantity.Init(0, 5, 10);
        quantity.Init(0, 1, 3);
        Assert.Equal(1, quantity.Value);
        Player.Tap("More", hold: 1.5);
        Assert.Equal("3/3", TextOf(quantity));
        Player.Tap("Less");
        Assert.Equal(2, Seen<Slider>(quantity).Single().Value);
        Player.Drag("Quantity", "Less");
        Assert.Equal(0, quantity.Value);
    }

    [Theory]
    [InlineData("abc", 11)]
    [InlineData("-3", -2)]
    [InlineData("2147483647", int.MaxValue)]
    public void A_typed_number_is_taken_and_other_text_is_not(string typed, int afterPlus)
    {
        var input = Put(new ValueIntInput());
        Player.Tap("Quantity");
        Player.Press(Key.A, command: true);
        Player.Type(typed);
        Player.Press(Key.Enter);
        input.PlusValue(1);
        Assert.Equal(afterPlus, input.Value);
    }

    [Fact]
    public void Too_few_tickets_show_in_red_until_the_purse_changes()
    {
        static Item Tickets(int amount) => Item.Currency(CurrencyType.PremiumSummonTicket, amount);
        var price = Put(new CostCurrencyUI());
        Own(Diamonds(5000));
        price.Init(Tickets(10), Diamonds(2700));
        Assert.Equal("2700", TextOf(price));
        Own(Tickets(3));
        price.Init(Tickets(10), Diamonds(2700));
        Assert.Equal("<#FF7E7E>10", TextOf(price));
        Own(Tickets(4));
        Assert.Equal("2700", TextOf(price));
        Own(Tickets(10));
        Assert.Equal("10", TextOf(price));
    }

    [Fact]
    public void A_driven_price_can_be_told_what_is_held()
    {
        var price = Put(new CustomCostCurrencyUI());
        price.Set(new UsableConsumableCost(default, 2, false, isShowCurrentStack: true), having: 1);
        Assert.Equal("<#FF7E7E>x2/</color>1", TextOf(price));
        price.UpdatePrice(2);
        Assert.Equal("x2/</color>2", TextOf(price));

        Own(Diamonds(40));
        CurrencyCost cost = new(Diamonds(30), InventoryAddess.General, isShowCurrent: true);
        price.Set(cost);
        Assert.Equal("30/40", TextOf(price));
        cost.ChangeCost(Item.Free);
        price.Refresh();
        Assert.False(price.On);
    }

    [Theory]
    [InlineData(ItemType.Currency, (int)CurrencyType.Mileage, (int)CurrencyType.Mileage)]
    [InlineData(ItemType.CardPackCurrency, 1, 1)]
    [InlineData(ItemType.DungeonKey, 1, 2)]
    public void A_resource_header_follows_only_its_present_resource(ItemType type, int id, int secondId)
    {
        var header = Put(new CustomResourceUIHeader());
        header.Set(Diamonds(0));
        header.Set(new(type, id));
        DataInventoryAPI.AddItem(new Item(type, id, 2));
        DataInventoryAPI.AddItem(new Item(type, secondId, 3));
        DataInventoryAPI.AddItem(Diamonds(77));
        Assert.Equal("5", header.Text);
        Assert.Throws<ArgumentOutOfRangeException>("itemType", () => header.Set(Item.Hero(17)));
    }

    [Fact]
    public void A_preset_marks_what_the_player_lacks()
    {
        DataInventoryAPI.AddItem(Item.Consumable(7, 3));
        PresetItemUIElementRow row = new();
        row.SetData(null, [Item.Consumable(7, 5), Item.Consumable(7, 3)], 0, false);
        Assert.Equal([("<#FC867C>3</color>/5", true), ("<#E6DDB3>3</color>/3", false), ("", false)],
            row.cells.Cast<PresetItemUIElement>().Select(cell => (cell.Amount, cell.IsLacking)));
    }

    [Fact]
    public void Amounts_are_highlighted_up_to_the_first_empty_cell()
    {
        StorageItemUIElementRow row = new(4);
        row.SetData(null, [Item.Consumable(7, 5), Item.Consumable(8, 5), default, Item.Consumable(7, 5)], 0, false);
        row.SetColorTextElement([Item.Consumable(7, 1)]);
        Assert.Equal([StorageItemUIElementRow.amountTxtColor, null, null, null], row.cells.Select(static cell => cell.AmountColour));
    }

    [Theory]
    [InlineData(4, 12, .2)]
    [InlineData(1, 12, 0)]
    public void Later_rows_of_a_store_appear_later_but_not_those_of_a_single_cell(int cells, int first, double delay)
    {
        StorageItemUIElementRow row = Put(new StorageItemUIElementRow(cells));
        row.SetData(null, [], first, isShow: true);
        Player.Run(delay);
        Assert.Equal(0, row.Children[0].Alpha, .3f);
        Player.Run(.1);
        Assert.Equal(1, row.Children[0].Alpha, .3f);
    }

    [Fact]
    public void An_item_without_a_description_never_shows_the_text_of_the_one_before()
    {
        var bubble = Put(new TooltipPanel());
        PopupTooltipUtility.Setup(bubble, Item.Shard(17, 1), default);
        PopupTooltipUtility.Setup(bubble, new(ItemType.Check, 1, 1), default);
        Assert.False(bubble.On);
        PopupTooltipUtility.Setup(bubble, new(ItemType.EventPassExp, 1, 1), default);
        Assert.Equal([Item.GetItemNameOnly(new(ItemType.EventPassExp, 1, 1)), ""], Seen<Label>(bubble).Select(label => label.Text));
        PopupTooltipUtility.Setup(bubble, new(ItemType.QuarryEvent, 1, 1), default);
        Assert.Equal(["", "Pickaxe"], Seen<Label>(bubble).Select(label => label.Text));
    }

    [Theory]
    [InlineData(9, 2)]
    [InlineData(25, 6)]
    [InlineData(9000, 10)]
    public void The_chart_says_how_many_coins_fly_and_disposing_stops_them(int amount, int coins)
    {
        int arrived = 0, disposed = 0;
        var flyer = Put(new FloatingCurrencyUI
        {
            maxFloatCurrency = 10, clampChart = new(new(0, .15f), new(2, .55f), new(4, 1)), onBump = () => arrived++, onDispose = () => disposed++,
        });
        flyer.Invoke(amount, Vector2.Zero, new(500), 2, 2);
        Player.Run(1.2);
        flyer.Invoke(amount, new(500));
        flyer.Dispose();
        Player.Run(1.2);
        Assert.Equal((coins, 1), (arrived, disposed));
    }

    [Fact]
    public void Two_dungeon_tiers_share_a_metal_and_there_is_none_below_the_first()
    {
        Assert.Equal([0, 0, 1, 1, 2, 2, 2], Enumerable.Range(1, 7).Select(tier => Metals.All.IndexOf(UIThemeManager.GetStyleByDungeonTier(tier).Metal) - 1));
        Assert.Throws<ArgumentOutOfRangeException>("tier", () => UIThemeManager.GetStyleByDungeonTier(0));
    }

    [Fact]
    public void The_calendar_writes_the_pressed_day()
    {
        var (calendar, field) = (Put(new CalendarController()), new TextField(new(22)));
        var today = TimerUtility.GetNow().ToLocalTime();
        calendar.ShowCalendar(field);
        for (int year = today.Year; year != 2026; year += Math.Sign(2026 - year)) Player.Tap(year < 2026 ? "YearNext" : "YearPrev");
        for (int month = today.Month; month != 2; month += Math.Sign(2 - month)) Player.Tap(month < 2 ? "MonthNext" : "MonthPrev");
        Assert.Equal(Enumerable.Range(1, 28).Select(i => $"Item{i}"), Seen<TextButton>(calendar).Select(day => day.Name));
        Player.Tap("Item9");
        Assert.Equal(("2026/2/9", false), (field.Text, calendar.On));
    }

    [Fact]
    public void The_stick_points_where_it_is_pulled_and_no_farther_than_its_ring()
    {
        var stick = Put(new JoystickInput(100));
        Player.Press(stick);
        Player.Hover(stick.ScreenPlace + new Vector2(20, 0));
        Player.Hover(stick.ScreenPlace + new Vector2(20, 400));
        Assert.InRange(Vector2.Distance(Vector2.UnitY, stick.dir), 0, .06f);
        Player.Release();
        Assert.Equal(Vector2.Zero, stick.dir);
    }

    [Fact]
    public void A_page_that_comes_back_is_at_its_first_place_and_its_top()
    {
        var area = Put(new ScrollArea(new Node { Size = new(100, 900) }) { Size = new(100, 300), Place = new(5, 5) }
            .With(new ResetPositionOnEnable(), new AutoScrollScrollRectToTopOnEnable()));
        area.Place = new(80, 80);
        area.Offset = new(0, 200);
        area.On = false;
        area.On = true;
        Assert.Equal((new Vector2(5, 5), Vector2.Zero), (area.Place, area.Offset));
    }

    [Fact]
    public void One_card_of_a_list_is_selected_at_most()
    {
        List<int?> heard = [];
        var list = Put(new CardPreviewVerticalScrollRect());
        list.Show([new(new Int2(1001, 0)), new(new Int2(2001, 0))], "", card => heard.Add(card?.id.x));
        foreach (int place in new[] { 0, 1, 1 }) Player.TapEach(.5, $"Listed card {place}");
        Assert.Equal([1001, 2001, null], heard);
        Assert.DoesNotContain(Seen<CardPreview>(list), card => card.IsMarked);
    }
}
