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
    public void TheWayBackLeadsWhereThePlayerCameFromAndEndsThere(string steps, string end)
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
    public void WhoClicksWhileAViewLeavesLosesNothingAndGetsNothingTwice()
    {
        Views.OnSwitchView(ViewIndex.HomeView);
        _told.Clear();
        Views.OnSwitchView(ViewIndex.GachaView, () => _told.Add("first"), "a");
        Views.OnSwitchView(ViewIndex.GachaView, () => _told.Add("again"), "b");
        Views.OnSwitchView(ViewIndex.CreditView, () => _told.Add("credits"));
        Views.GoBack();
        _game.Run(1);
        Assert.Equal(["GachaView a", "first", "again", "CreditView ", "credits"], _told);
        Views.OnPreviousView();
        Views.OnPreviousView();
        _game.Run(1);
        Assert.Equal("GachaView", Views.currentView!.Name);
    }

    [Fact]
    public void AnUnknownViewIsAnErrorAndItsCallbackStillRuns()
    {
        Views.OnSwitchView(ViewIndex.HomeView);
        for (int i = 0; i < 2; i++) Views.OnSwitchView(ViewIndex.TreeOfSoulsView, () => _told.Add("on"));
        Assert.Equal("HomeView", Views.currentView!.Name);
        Assert.Equal((2, 2), (_told.Count(told => told == "on"), _game.Lines.Count(line => line.Level == LogLevel.Error)));
    }

    /// <summary>Needs time to close.</summary>
    sealed class Room(List<string> told, bool isPassing = false) : BaseView
    {
        public override bool IsIgnoreByStack => isPassing;

        public override void OnSetup(params object[] param) => told.Add($"{index} {string.Concat(param)}");

        public override void OnHideView(Action callBack) => Tweens.Call(.2, callBack);
    }
}
