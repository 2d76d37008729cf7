using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Help;
using Mythloom.Screens.Run;
using Mythloom.Spare;
using Mythloom.Tests.Config;

namespace Mythloom.Tests.Screens;

public sealed class HelpPagesTests
{
    [Fact]
    public void Every_tab_shows_its_page_alone_and_the_help_opens_on_the_first_again()
    {
        using StartedGame game = new();
        game.EnterHome();
        game.Stage.TapEach(1, "Help");
        var view = Assert.IsType<TutorialView>(ViewController.instance.currentView);
        var tabs = InSight.Seen<TutorialTab>(view).OrderBy(tab => tab.Page).ToList();
        List<TutorialPage> pages = [];
        foreach (var tab in tabs)
        {
            game.Stage.Tap(tab);
            game.Stage.Run(.5);
            pages.Add(Assert.Single(InSight.Seen<TutorialPage>(view)));
            Assert.All(tabs[..^1], other => Assert.Equal(other != tab && other.Page != tab.Page - 1, other.IsLineShown));
            game.Stage.Picture($"help-{tab.Page:00}");
        }
        Assert.Distinct(pages);

        game.Stage.Escape(2);
        game.Stage.TapEach(1, "Help");
        Assert.Same(pages[0], Assert.Single(InSight.Seen<TutorialPage>(view)));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void In_a_battle_the_pages_open_over_the_settings_and_lead_back_to_them()
    {
        using StartedGame game = new(1280, 720);
        game.EnterHome();
        game.BeginRun();
        new PointerPlayer(game).PlayUntil(static () => RunScene.Current?.Views.currentView is CombatView { playerDeck.IsPlayable: true });
        InSight.Seen<HeaderButtonContainer>(RunScene.Current!.Ui).Single().OnClickExpand(true);
        game.Stage.Run(1);
        game.Stage.TapEach(1, "Run settings");
        game.Stage.TapEach(1, "Help pages", "Cards");
        game.Stage.Picture("help-in-run");
        Assert.Contains("Rarity", InSight.Words(PopupController.instance.GetPopup<HelpPagesPopup>(PopupIndex.HelpPages)!));

        foreach (var below in (PopupIndex[])[PopupIndex.SettingPopup, PopupIndex.None])
        {
            game.Stage.Escape();
            Assert.Equal(below, PopupController.instance.GetTopPopupIndex());
        }
        Assert.Equal(1, Clock.TimeScale);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void The_demo_scene_runs_two_tutorials_one_after_the_other()
    {
        using var on = Tutorials.SwitchOn(DataTutorials.KEY_FIRST_TUT, DataTutorials.KEY_BUY_CARD);
        using StartedGame game = new();
        var (first, second) = (ConfigController.ConfigTutorial.GetRecordByKeySearch(1)!, ConfigController.ConfigTutorial.GetRecordByKeySearch(10)!);
        TutorialStepAttach[] steps =
            [.. new[] { first, second }.SelectMany(row => row.stepKeys[..3].Select(key => new TutorialStepAttach(row.id, row.name, key)))];
        var button = Layers.Canvas(LayerOrder.Popups).Add(new Node { Size = new(200) });
        Layers.Canvas().Add(new TutorialDemo(steps, new(first.id, first.name, first.stepKeys[3]) { areaClick = button }));
        game.Stage.RunUntil(static () => TutorialManager.IsTutorialRunning);
        // The scene has read the tables again.
        ConfigController.ConfigTutorial.GetRecordByKeySearch(first.id)!.stepKeys = first.stepKeys[..4];
        ConfigController.ConfigTutorial.GetRecordByKeySearch(second.id)!.stepKeys = second.stepKeys[..3];

        Pupil pupil = new(game);
        pupil.Follow();
        Assert.Equal([first.stepKeys[3]], pupil.Steps);
        Assert.All([first, second], row => Assert.True(TutorialManager.CheckFinishedState(row.name)));
    }
}
