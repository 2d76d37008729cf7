using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Screens.Run;
using Mythloom.Screens.Storage;
using Mythloom.Screens.Widgets;
using Mythloom.Tests.RandomPlay;

namespace Mythloom.Tests.Screens;

public sealed class DoubleClickTests : IDisposable
{
    const double Apart = .35;

    readonly StartedGame _game = new();
    readonly List<string> _faults = [];

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_second_click_neither_pays_with_a_button_that_the_first_one_brought_nor_closes_a_popup()
    {
        new MenuWalk(_game, DoubleClick, Settle).Everywhere();
        Assert.Empty(_faults);
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void Popups_close_as_fast_as_one_clicks_but_what_the_last_one_uncovers_waits()
    {
        _game.EnterHome();
        _game.SkipAnnouncements();
        _game.Stage.Run(1);
        var popups = PopupController.instance;
        popups.ShowPopup(SettingPopupParam.PopupSettingMenu());
        popups.ShowPopup(PopupIndex.AchievementPopup);
        popups.ShowPopup(PopupIndex.SettingLanguagePopup);
        _game.Stage.Run(1);
        for (int open = 3; open > 0; open--)
            _game.Stage.TapEach(.2, InSight.Seen<RoundButton>(popups.TopPopup).First(static button => button.Icon == MaterialIconKind.Close));
        Assert.Null(popups.TopPopup);

        _game.Stage.TapEach(.3, "settings");
        Assert.Null(popups.TopPopup);
        _game.Stage.TapEach(.3, "settings");
        Assert.Equal(PopupIndex.SettingPopup, popups.GetTopPopupIndex());
    }

    static Button? UnderPointer()
    {
        var node = Pointer.Hit;
        while (node is not (null or Button)) node = node.Parent;
        return node as Button;
    }

    void DoubleClick(Control button)
    {
        // An advice that would stand before the payment.
        PopupController.instance.GetPopup<InventoryPresetPopup>(PopupIndex.InventoryPresetPopup)!.CanRemindNotice = false;
        string screen = Sight.Screen;
        _game.Stage.TapEach(Apart, Sight.MiddleOf(button));
        if (UnderPointer() is not { } next || next == button) return;
        var before = Belongings.Read();
        bool wasInRun = RunScene.Current is not null;
        _game.Stage.TapEach(.1, Pointer.Place);
        string lost = string.Join(", ", Belongings.LostSince(before));
        Settle();
        if (!wasInRun && RunScene.Current is not null) lost += " a run";
        if (next is PopupShade { Active: false }) lost += " the popup";
        if (lost.Length > 0) _faults.Add($"{screen}, {button.Name}, {next.Name}: {lost}");
    }

    void Settle()
    {
        _game.Stage.Run(.6);
        _game.Stage.RunUntil(static () => !LoadingController.IsCovered, 30);
    }
}
