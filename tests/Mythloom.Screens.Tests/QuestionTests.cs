using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Dialogue;
using Mythloom.Screens.DungeonMap;
using Mythloom.Screens.Widgets;

namespace Mythloom.Tests.Screens;

/// <summary>Messages, questions and loading popups in the complete game.</summary>
public sealed class QuestionTests : IDisposable
{
    readonly StartedGame _game = new();
    readonly List<string> _told = [];

    static PopupController Popups => PopupController.instance;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("question", "Yes", "yes")]
    [InlineData("question", "No", "no")]
    [InlineData("question", null, "beside")]
    [InlineData("information", "OK", "yes")]
    [InlineData("information", null, "yes")]
    public void Every_way_out_of_a_question_answers_it_once(string kind, string? button, string answer)
    {
        Popups.ShowPopup(kind == "question"
            ? CommonPopupParam.ConfirmPopup(Tell("yes"), Tell("no"), Tell("beside"), "warning", "are_you_sure")
            : CommonPopupParam.ConfirmInformationPopup(Tell("yes"), "notice", "time_out"));
        _game.Stage.Run(.5);
        for (int i = 0; i < 2; i++)
        {
            if (button == null) _game.Stage.Press(Key.Escape);
            else if (i == 0) _game.Stage.Tap(button);
            else _game.Stage.Tap(Window(.5f, .57f));
        }
        _game.Stage.Run(1);
        Assert.Equal([answer], _told);
        if (button != null) Assert.Null(Popups.TopPopup);
    }

    [Fact]
    public void The_answer_that_does_what_was_asked_is_on_the_left_unless_the_question_orders_its_answers()
    {
        Popups.ShowPopup(CommonPopupParam.ConfirmPopup(static () => { }));
        Assert.Equal(["Yes", "No"], Answers());
        // There is nothing to confirm.
        Popups.ShowPopup(CommonPopupParam.ConfirmPopup(null, "auto_mode_no_god_available"));
        Assert.Equal(["OK", "No"], Answers());
        Message.Ask("are_you_sure", static () => { }, null, null);
        Assert.Equal(["Yes", "No"], Answers());
        Popups.ShowPopup(new CommonPopupParam("notice", "recommend_save_deck", new ButtonData("cancel_btn", ButtonType.Tier1),
            new ButtonData("save", ButtonType.CTA)));
        Assert.Equal(["Cancel", "Save"], Answers());
        Popups.ShowPopup(PopupIndex.ExitGamePopup);
        Assert.Equal(["Quit", "Stay"], Answers());
        Popups.ShowPopup(new ConfirmForgetSkillPopupParam(null, null, null, null, static () => { }, "forgot_god_passive_notice", "no", "yes"));
        Assert.Equal(["Yes", "No"], Answers());
        var abandon = Layers.Canvas().Add(new ConfirmationPopup("warning", "are_you_sure"));
        abandon.Show(new(static () => { }));
        Assert.Equal(["Yes", "No"], Answers());

        string[] Answers()
        {
            _game.Stage.Run(1);
            return [.. InSight.Seen<TextButton>(Popups.TopPopup).OrderBy(static button => button.ScreenPlace.X).Select(static button => button.Caption.Text)];
        }
    }

    [Fact]
    public void An_answer_that_asks_again_leaves_the_new_question_open()
    {
        Popups.ShowPopup(CommonPopupParam.ConfirmPopup(Ask, null, Tell("old beside"), "warning", "are_you_sure"));
        _game.Stage.Run(.5);
        _game.Stage.Tap("Confirm");
        // What is behind the questions stays dark between them.
        Assert.Equal(1, Popups.TopPopup!.Alpha);
        _game.Stage.Run(1);
        _game.Stage.Tap(Window(.1f, .5f));
        // Includes the question that appears after a press outside of the popup.
        _game.Stage.Run(1);
        _game.Stage.Tap("Quit");
        _game.Stage.Run(1);
        Assert.Equal(["quit"], _told);
        Assert.Empty(_game.Complaints);

        void Ask() => Popups.ShowPopup(new CommonPopupParam("notice", "time_out", new ButtonData("yes", ButtonType.CTA), () =>
            Popups.ShowPopup(new CommonPopupParam("notice", "time_out", new ButtonData("quit", ButtonType.CTA, Tell("quit"))))));
    }

    [Theory]
    [InlineData(false, "second", "first")]
    [InlineData(true, "first")]
    public void A_message_that_another_replaces_counts_as_closed_and_holds_nothing_up(bool isTheSame, params string[] told)
    {
        var first = Tell("first");
        foreach (var deed in new[] { first, isTheSame ? first : Tell("second") })
            Popups.ShowPopup(CommonPopupParam.ConfirmInformationPopup(deed, "notice", "time_out"));
        _game.Stage.Run(.5);
        _game.Stage.Tap("Confirm");
        _game.Stage.Run(1);
        Assert.Equal(told, _told);

        // The checks of the home screen only run while no popup is open.
        _game.EnterHome();
        DataAPIController.UpdateDataByGenericPath(99, DataPath.UNLOCKED_CHARACTERS + "/K_17/level");
        DataInventoryAPI.AddShard(17, 5);
        ViewController.instance.OnSwitchView(ViewIndex.HeroCollectionView);
        _game.Stage.Run(1);
        ViewController.instance.OnSwitchView(ViewIndex.HomeView);
        _game.Stage.Run(2);
        Assert.Equal(PopupIndex.CommonPopup, Popups.TopPopup?.index);
    }

    [Theory]
    [InlineData(PopupIndex.SettingPopup)]
    [InlineData(PopupIndex.SettingLanguagePopup)]
    [InlineData(PopupIndex.ExitGamePopup)]
    [InlineData(PopupIndex.SelectGameModePopup)]
    public void A_popup_comes_and_goes_whatever_happens_to_the_window_meanwhile(PopupIndex popup)
    {
        _game.EnterHome();
        for (int i = 0; i < 2; i++) Popups.ShowPopup(popup);
        ResizeInMidMotion(1280, 720);
        Assert.Equal(popup, Popups.TopPopup?.index);
        Popups.RegisterHideEvent(popup, Tell("gone"));
        for (int i = 0; i < 2; i++) _game.Stage.Press(Key.Escape);
        ResizeInMidMotion(2560, 1080);
        Assert.Equal(["gone"], _told);
        Assert.Null(Popups.TopPopup);

        ViewController.instance.OnSwitchView(ViewIndex.HeroCollectionView, Tell("there"));
        ResizeInMidMotion(1280, 1024);
        _game.Stage.Tap("Back");
        ResizeInMidMotion(1920, 1080);
        Assert.Equal(["gone", "there"], _told);
        Assert.Equal(ViewIndex.HomeView, ViewController.instance.currentView!.index);
        Assert.Empty(_game.Complaints);

        void ResizeInMidMotion(int width, int height)
        {
            _game.Stage.Step(3);
            Mythloom.Engine.Window.Resize(new(width, height));
            _game.Stage.Run(1.5);
        }
    }

    [Fact]
    public void Waiting_gives_up_after_ten_seconds_in_front()
    {
        Popups.ShowPopup(PopupIndex.LoadingPopup);
        _game.Stage.Run(9);
        // There is no time limit while another popup is open.
        Popups.ShowPopup(PopupIndex.SettingPopup);
        _game.Stage.Run(15);
        Popups.HidePopup(PopupIndex.SettingPopup);
        _game.Stage.Run(9.5);
        Assert.Equal(PopupIndex.LoadingPopup, Popups.GetTopPopupIndex());
        _game.Stage.Run(1.2);
        _game.Stage.Tap("Confirm");
        _game.Stage.Run(1);
        Assert.Null(Popups.TopPopup);
    }

    [Fact]
    public void Waiting_that_is_over_never_warns_however_often_it_was_shown()
    {
        Popups.ShowPopup(PopupIndex.LoadingPopup);
        Popups.ShowPopup(PopupIndex.LoadingPopup);
        Popups.HidePopup(PopupIndex.LoadingPopup);
        Popups.ShowPopup(PopupIndex.SettingPopup);
        Popups.HidePopup(PopupIndex.SettingPopup);
        _game.Stage.Run(20);
        Assert.Null(Popups.TopPopup);
    }

    [Fact]
    public void A_run_is_left_only_when_the_player_means_it_and_goes_on_otherwise()
    {
        var run = new Run(_told);
        Clock.TimeScale = 0;
        Popups.ShowPopup(SettingPopupParam.PopupSettingIngame(run));
        _game.Stage.Run(.5);
        // A press on a question does nothing, but fails if it isn't shown.
        foreach (string pressed in new[] { "Give up the run", "Are you sure? You cannot continue it afterwards.", "No", "Main menu", "Leave the run?",
            "Confirm" })
        {
            Assert.Empty(_told);
            _game.Stage.Tap(pressed);
            _game.Stage.Run(.5);
        }
        Assert.Equal(["menu"], _told);
        Assert.Equal(1, Clock.TimeScale);
        Assert.Null(Popups.TopPopup);

        Popups.ShowPopup(SettingPopupParam.PopupSettingIngame(run, Tell("instead")));
        _game.Stage.Run(.5);
        _game.Stage.Tap("Give up the run");
        Assert.Equal(["menu", "instead"], _told);
    }

    [Theory]
    [InlineData(.3f, .3f)]
    [InlineData(0, .5f)]
    [InlineData(.005f, .5f)]
    public void A_muted_sound_comes_back_as_loud_as_it_was(float before, float after)
    {
        Volume.Sound.Value = before;
        Volume.ApplyAll();
        if (!Volume.Sound.IsMuted) Volume.Sound.SwitchMute();
        Assert.True(Volume.Sound.IsMuted);
        Assert.Equal(-80, Mixer.GetDecibels(SoundGroup.Effects), .01f);
        Volume.Sound.SwitchMute();
        Assert.Equal(after, Volume.Sound.Value);
        Assert.Equal(20 * MathF.Log10(after), Mixer.GetDecibels(SoundGroup.Effects), .01f);
    }

    [Fact]
    public void The_last_notice_counts_and_stays_its_own_time()
    {
        FlashNoti.ShowPopup("first", 2);
        _game.Stage.Run(.3);
        FlashNoti.ShowPopup("second");
        _game.Stage.Run(.5);
        Assert.Equal(["second"], Words());
        _game.Stage.Run(.2);
        Assert.Empty(Words());

        IEnumerable<string> Words() =>
            Branch(Layers.Canvas(LayerOrder.Toasts)).OfType<Label>().Where(label => label.Active && label.Text.Length > 0).Select(label => label.Text);
    }

    Action Tell(string what) => () => _told.Add(what);

    static System.Numerics.Vector2 Window(float x, float y) => Mythloom.Engine.Stage.PixelSize * new System.Numerics.Vector2(x, y);

    static IEnumerable<Node> Branch(Node node) => node.Children.SelectMany(Branch).Prepend(node);

    sealed class Run(List<string> told) : ILeavableMode
    {
        public GameMode gameMode => GameMode.Campaign;

        public string KeySettingAbaddon => "abaddon";

        public string KeyAbaddonQuestion => "abaddon_des";

        public string KeySettingOptional => "return_to_main_menu";

        public string KeyLeaveQuestion => "leave_run_des";

        public void OnAbandon() => told.Add("given up");

        public void OnExitToMainMenu() => told.Add("menu");
    }
}
