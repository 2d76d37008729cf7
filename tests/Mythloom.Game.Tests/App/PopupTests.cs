using Mythloom.Game.App;

namespace Mythloom.Tests.App;

public sealed class PopupTests : IDisposable
{
    readonly Headless _game = new();
    readonly List<string> _told = [];

    public PopupTests()
    {
        PopupController.PopupCollection = new()
        {
            { PopupIndex.CommonPopup, () => new Sheet() },
            { PopupIndex.SettingPopup, () => new Sheet() },
        };
        PopupController.OnPopupIndexShowEvent.Add(index => _told.Add("shown " + index));
        PopupController.OnPopupIndexHideEvent.Add(index => _told.Add("hidden " + index));
    }

    static PopupController Popups => PopupController.instance;

    public void Dispose()
    {
        _game.Dispose();
        PopupController.PopupCollection = [];
    }

    [Fact]
    public void The_top_popup_is_the_one_shown_last_and_one_shown_twice_closes_once()
    {
        Popups.ShowPopup(PopupIndex.CommonPopup, () => _told.Add("top " + Popups.GetTopPopupIndex()));
        Popups.ShowPopup(PopupIndex.SettingPopup);
        Popups.ShowPopup(PopupIndex.CommonPopup);
        Popups.ShowPopup(PopupIndex.CommonPopup);
        Assert.Equal(["top None", "shown CommonPopup", "shown SettingPopup", "shown CommonPopup", "shown CommonPopup"], _told);
        Assert.Equal("CommonPopup", Popups.anchorParent.Children[^1].Name);

        foreach (var top in (PopupIndex[])[PopupIndex.SettingPopup, PopupIndex.None])
        {
            Popups.HidePopup(Popups.GetTopPopupIndex());
            _game.Run(.5);
            Assert.Equal((top, false), (Popups.GetTopPopupIndex(), Popups.IsActive(PopupIndex.CommonPopup)));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_popup_that_its_own_answer_shows_again_stays_open(bool isCovered)
    {
        Popups.ShowPopup(PopupIndex.CommonPopup);
        if (isCovered) Popups.ShowPopup(PopupIndex.SettingPopup);
        Popups.HidePopup(PopupIndex.CommonPopup, () => Popups.ShowPopup(PopupIndex.CommonPopup));
        _game.Run(1);
        Assert.Equal((PopupIndex.CommonPopup, PopupIndex.CommonPopup), (Popups.GetTopPopupIndex(), Popups.TopPopup?.index));

        Popups.HidePopup(PopupIndex.CommonPopup);
        _game.Run(1);
        Assert.Equal(isCovered ? PopupIndex.SettingPopup : PopupIndex.None, Popups.GetTopPopupIndex());
    }

    [Fact]
    public void Closing_everything_also_closes_what_opens_meanwhile()
    {
        PopupController.PopupCollection.Add(PopupIndex.HelpPopup, static () => new Guard());
        Popups.ShowPopup(PopupIndex.HelpPopup);
        Popups.HideAllPopup();
        Assert.Equal((PopupIndex.None, false), (Popups.GetTopPopupIndex(), Popups.GetPopup<Sheet>(PopupIndex.SettingPopup)!.On));
        _game.Run(1);
        Assert.False(Popups.IsClosing);
    }

    [Fact]
    public void Whoever_waits_for_a_popup_to_close_hears_it_once_however_it_closes()
    {
        Popups.RegisterHideEvent(PopupIndex.CommonPopup, () => _told.Add("one-shot"));
        Popups.ShowPopup(PopupIndex.CommonPopup);
        _told.Clear();

        // A double click on the button of the popup.
        Popups.HidePopup(PopupIndex.CommonPopup, () => _told.Add("a"));
        Popups.HidePopup(PopupIndex.CommonPopup, () => _told.Add("b"));
        Assert.Empty(_told);
        // Another caller shows the popup again before it is closed.
        Popups.ShowPopup(PopupIndex.CommonPopup);
        Assert.Equal(["a", "one-shot", "hidden CommonPopup", "b", "hidden CommonPopup", "shown CommonPopup"], _told);
        _game.Run(1);
        Assert.True(Popups.IsActive(PopupIndex.CommonPopup));
        Assert.Equal(6, _told.Count);

        Popups.HidePopup(PopupIndex.CommonPopup, () => _told.Add("c"));
        Popups.HideAllPopup();
        _game.Run(1);
        Assert.Equal(["c", "hidden CommonPopup"], _told[6..]);
        Assert.Null(Popups.TopPopup);
    }

    [Fact]
    public void An_unknown_popup_is_an_error_and_its_callback_still_runs()
    {
        for (int i = 0; i < 2; i++) Popups.ShowPopup(PopupIndex.RateUsPopup, () => _told.Add("on"));
        Popups.HidePopup(PopupIndex.RateUsPopup, () => _told.Add("never"));
        Assert.Equal(["on", "on"], _told);
        Assert.Equal("Cannot found popup with index: RateUsPopup", Assert.Single(_game.Lines, line => line.Level == LogLevel.Error).Text);
    }

    /// <summary>Opens another popup while it closes.</summary>
    sealed class Guard : BasePopup
    {
        public override void OnHidePopup(Action callback)
        {
            base.OnHidePopup(callback);
            Popups.ShowPopup(PopupIndex.SettingPopup);
        }
    }

    /// <summary>Needs time to close, and drops its callback if it is shown again in the meantime, like animations do.</summary>
    sealed class Sheet : BasePopup
    {
        Tween? _closing;

        public override void OnShowPopup() => _closing?.Kill();

        public override void OnHidePopup(Action callback)
        {
            _closing?.Kill();
            _closing = Tweens.Call(.3, () => base.OnHidePopup(callback));
        }
    }
}
