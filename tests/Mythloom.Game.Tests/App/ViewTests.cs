using Mythloom.Game.App;

namespace Mythloom.Tests.App;

public sealed class ViewTests : IDisposable
{
    readonly Headless _game = new();
    readonly List<string> _told = [];

    public ViewTests()
    {
        ViewController.ViewCollection = new()
        {
            { ViewIndex.HomeView, () => new Room(_told) },
            { ViewIndex.GachaView, () => new Room(_told) },
            { ViewIndex.GachaResultView, () => new Room(_told, isPassing: true) },
            { ViewIndex.CreditView, () => new Room(_told) },
        };
    }

    static ViewController Views => ViewController.instance;

    public void Dispose()
    {
        ViewController.ViewCollection = [];
        _game.Dispose();
    }

    [Theory]
    [InlineData("Home Gacha Credit < <", "Home")]
    [InlineData("Gacha Credit Gacha Credit < < <", "Gacha")]
    [InlineData("Gacha GachaResult Gacha Credit <", "Gacha")]
    [InlineData("Gacha GachaResult Credit <", "Gacha")]
    [InlineData("Gacha Credit Home", "Home")]
    public void The_way_back_leads_where_the_player_came_from_and_ends_there(string steps, string end)
    {
        foreach (string step in steps.Split(' '))
        {
            if (step == "<") Views.OnPreviousView();
            else Views.OnSwitchView(Enum.Parse<ViewIndex>(step + "View"));
            _game.Run(.3);
        }
        Assert.Equal(end + "View", Views.currentView!.Name);
        Assert.False(Views.HasPreviousView);
        Assert.Single(Views.overlayAnchorParent.Children, view => view.On);
    }

    [Fact]
    public void Who_clicks_while_a_view_leaves_loses_nothing_and_gets_nothing_twice()
    {
        Views.OnSwitchView(ViewIndex.HomeView);
        _told.Clear();
        Views.OnSwitchView(new Guests(ViewIndex.GachaView, "a"), () => _told.Add("first"));
        Views.OnSwitchView(new Guests(ViewIndex.GachaView, "b"), () => _told.Add("again"));
        Views.OnSwitchView(ViewIndex.CreditView, () => _told.Add("credits"));
        Views.GoBack();
        _game.Run(1);
        Assert.Equal(["GachaView a", "first", "again", "CreditView", "credits"], _told);
        Views.OnPreviousView();
        Views.OnPreviousView();
        _game.Run(1);
        Assert.Equal("GachaView", Views.currentView!.Name);
    }

    [Theory]
    [InlineData(ViewIndex.GachaView)]
    [InlineData(ViewIndex.EmptyView)]
    public void Nothing_that_was_requested_before_the_last_view_closes_still_happens(ViewIndex requested)
    {
        ViewSwitcher switcher = new(() => ViewController.ViewCollection, static view => Stage.Root.Add(view));
        switcher.Switch(ViewIndex.HomeView, null, null);
        _told.Clear();
        switcher.Switch(requested, () => _told.Add("late"), null);
        switcher.Switch(ViewIndex.CreditView, null, null);
        switcher.Close(() => _told.Add("gone"));
        _game.Run(1);
        Assert.Equal(["gone"], _told);
        Assert.IsType<EmptyView>(switcher.Current);
    }

    [Fact]
    public void What_fails_when_a_view_is_shown_holds_up_no_later_request()
    {
        Views.OnSwitchView(ViewIndex.HomeView);
        for (int i = 0; i < 2; i++) Views.OnSwitchView(ViewIndex.GachaView, static () => throw new InvalidOperationException());
        Views.OnSwitchView(ViewIndex.CreditView);
        _game.Run(1);
        Assert.Equal("CreditView", Views.currentView!.Name);
        Assert.Equal(2, _game.Lines.Count(static line => line.Exception is InvalidOperationException));
    }

    [Fact]
    public void An_unknown_view_is_an_error_and_its_callback_still_runs()
    {
        Views.OnSwitchView(ViewIndex.HomeView);
        for (int i = 0; i < 2; i++) Views.OnSwitchView(ViewIndex.TreeOfSoulsView, () => _told.Add("on"));
        Assert.Equal("HomeView", Views.currentView!.Name);
        Assert.Equal((2, 2), (_told.Count(told => told == "on"), _game.Lines.Count(line => line.Level == LogLevel.Error)));
    }

    [Fact]
    public void A_view_that_does_not_get_what_it_needs_says_so()
    {
        ViewController.ViewCollection.Add(ViewIndex.DailyQuestView, () => new Ballroom(_told));
        Views.OnSwitchView(ViewIndex.DailyQuestView);
        Views.OnSwitchView(new Guests(ViewIndex.EmptyView, "lost"));
        Views.OnSwitchView(new Guests(ViewIndex.DailyQuestView, "a"));
        Assert.Equal(["a"], _told);
        Assert.Equal(
            ["DailyQuestView was opened without its data.", "EmptyView does not take Guests."],
            _game.Lines.Where(line => line.Level == LogLevel.Error).Select(line => line.Text));
    }

    sealed record Guests(ViewIndex View, string Names) : ViewParam<Guests>(View);

    /// <summary>Cannot be opened without guests.</summary>
    sealed class Ballroom(List<string> told) : BaseView, IViewWith<Guests>
    {
        public void OnSetup(Guests param) => told.Add(param.Names);
    }

    /// <summary>Needs time to close.</summary>
    sealed class Room(List<string> told, bool isPassing = false) : BaseView, IViewWith<Guests>
    {
        public override bool IsIgnoreByStack => isPassing;

        public override void OnSetup() => told.Add($"{index}");

        public void OnSetup(Guests param) => told.Add($"{index} {param.Names}");

        public override void OnHideView(Action callBack) => Tweens.Call(.2, callBack);
    }
}
