using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Lessons;
using Mythloom.Screens.Widgets;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Screens;

public sealed class LessonOverlayTests : IDisposable
{
    const int Id = 40;

    readonly StartedGame _game = new();
    readonly ConfigTutorial _tutorials = ConfigController.ConfigTutorial;
    readonly ConfigTutorialConversation _conversations = ConfigController.ConfigTutorialConversation;
    readonly TutorialRecord _row = new() { id = Id, name = "lesson", initState = TutorialDataState.Unlocked, canSkip = true, stepKeys = ["one", "two"] };
    readonly List<string> _done = [];
    readonly TextButton _target;

    public LessonOverlayTests()
    {
        _game.EnterHome();
        ConfigController.ConfigTutorial = SmallTables.Of<ConfigTutorial, TutorialRecord>(_row);
        ConfigController.ConfigTutorialConversation = SmallTables.Of<ConfigTutorialConversation, TutorialConversationRecord>(
            new() { id = 1, stepKey = "one", actorID = 950, actorSide = 1, conversationKeys = ["coast_open"] },
            new() { id = 2, stepKey = "two", actorID = 950, actorSide = -1, conversationKeys = ["coast_open", "eye_opens", "eye_sleeps"] });
        DataAPIController.ResetTutorial(Id);
        _target = Layers.Canvas(LayerOrder.Popups).Add(new TextButton("Target") { Clicked = () => _done.Add("target itself") });
    }

    Headless Host => _game.Stage;

    static TutorialOverlayDemo Overlay => TutorialOverlayDemo.instance;

    public void Dispose()
    {
        (ConfigController.ConfigTutorial, ConfigController.ConfigTutorialConversation) = (_tutorials, _conversations);
        _game.Dispose();
    }

    [Fact]
    public void Only_the_lit_thing_takes_the_press_and_nothing_reaches_the_screen_below()
    {
        Start();
        Host.Tap(Stage.PixelSize / 2);
        Host.Press(Key.Escape);
        Assert.Null(PopupController.instance.TopPopup);
        Pupil pupil = new(_game, isRestless: true);
        pupil.Follow();
        Assert.Equal(["one", "two"], pupil.Steps);
        Assert.Equal(["one", "two"], _done);
        Assert.True(TutorialManager.CheckFinishedState("lesson"));

        Host.Run(.5);
        Host.Tap(_target);
        Assert.Equal("target itself", _done[^1]);
    }

    [Fact]
    public void A_lesson_waits_until_an_earlier_message_is_closed()
    {
        PopupController.instance.ShowPopup(new CommonPopupParam("warning", "time_out", new ButtonData("confirm", ButtonType.Tier1)));
        Start();
        Host.Run(2);
        Assert.False(Overlay.IsReady);
        Host.Tap("Confirm");
        Host.Run(2);
        Assert.Null(PopupController.instance.TopPopup);
        Assert.True(Overlay.IsReady);
    }

    [Fact]
    public void Three_lines_take_two_presses_and_the_words_never_cover_the_target()
    {
        Start();
        new Pupil(_game).Follow(until: "two");
        Assert.False(InSight.Seen<TutorialActorDialog>().Single().Covers(_target.ScreenPlace));
        Host.TapEach(.5, "Next line", "Next line");
        Assert.Null(InSight.Named<Button>("Next line"));
        Assert.Equal("He counts his sheep by touch. All there.", InSight.Named<Label>("Line", Overlay)!.Text);
        Assert.Equal(["one"], _done);
    }

    [Fact]
    public void A_wider_click_area_works_while_time_stands_still()
    {
        Clock.TimeScale = 0;
        var step = TutorialOverlayDemoParam.Create(TutorialLineType.Dialogue, _target, "without words", null, () => _done.Add("pressed"));
        step.maskSizeMul = 1.5f;
        Overlay.OnShowIn(step, 2);
        Host.Run(1.9);
        Assert.False(Overlay.IsReady);
        Host.Run(.6);
        Host.Tap(_target.ScreenPlace + new Vector2(_target.Width * .8f, 0));
        Assert.Empty(_done);
        Host.Tap(_target.ScreenPlace + new Vector2(_target.Width * .7f, 0));
        Assert.Equal(["pressed"], _done);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_lesson_that_is_skipped_or_loses_its_target_frees_the_screen(bool isSkipped)
    {
        Start();
        new Pupil(_game).Follow(until: "one");
        if (isSkipped) Host.Tap("Skip lesson");
        else _target.Destroy();
        Host.Run(1);
        Assert.Equal(["left"], _done);
        Assert.Equal((false, isSkipped), (TutorialManager.IsTutorialRunning, TutorialManager.CheckFinishedState("lesson")));
        Assert.Empty(InSight.Seen<Node>(Overlay));
    }

    void Start() => Assert.True(new Lesson("lesson") { Left = () => _done.Add("left") }
        .Press("one", () => _target, () => _done.Add("one"))
        .Highlight("two", () => _target, () => _done.Add("two"), isMasked: true)
        .Run());
}
