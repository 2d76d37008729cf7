using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Tutorial;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Tutorial;

public sealed class TutorialTests : IDisposable
{
    const int Id = 40;

    readonly SmallTables _tables = new();
    readonly SavedGame _game = new();
    readonly TutorialRecord _lesson = new() { id = Id, name = "lesson", initState = TutorialDataState.Unlocked, stepKeys = ["look", "press", "leave"] };
    readonly List<string> _shown = [];

    public TutorialTests()
    {
        ConfigController.ConfigTutorial = SmallTables.Of<ConfigTutorial, TutorialRecord>(_lesson);
        DataAPIController.ResetTutorial(Id);
    }

    static TutorialManager Manager => TutorialManager.instance;

    public void Dispose()
    {
        _game.Dispose();
        _tables.Dispose();
    }

    [Fact]
    public void Steps_come_in_the_order_of_the_table_also_for_a_screen_that_opens_late()
    {
        Hook("look");
        Hook("leave");
        Manager.RunTutorial(Id, "press");
        Assert.False(TutorialManager.IsTutorialRunning);

        Manager.RunTutorial(Id, "look");
        Finish("leave");
        Finish("look");
        Assert.Equal(["look"], _shown);
        Hook("press");
        Finish("press");
        Finish("leave");
        Assert.Equal(["look", "press", "leave"], _shown);
        Assert.Equal((true, false), (TutorialManager.CheckFinishedState("lesson"), TutorialManager.IsTutorialRunning));
    }

    [Fact]
    public void After_a_restart_it_goes_on_behind_the_step_that_was_saved()
    {
        Manager.RunTutorial(Id, "look");
        Finish("look", isSaved: true);
        _game.Stage.Run(3);
        Manager.Destroy();
        _game.Crash();
        Hook("look");
        Hook("press");
        Manager.RunTutorial(Id, "look");
        Manager.RunTutorial(Id, "press");
        Assert.Equal(["press"], _shown);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_what_may_be_skipped_ends_early(bool canSkip)
    {
        _lesson.canSkip = canSkip;
        Hook("press");
        Manager.RunTutorial(Id, "look");
        Manager.SkipTutorial();
        Finish("look");
        Assert.Equal((canSkip, !canSkip, !canSkip),
            (TutorialManager.CheckFinishedState("lesson"), TutorialManager.IsTutorialRunning, _shown.Contains("press")));
    }

    void Hook(string step) => new TutorialStepAttach(Id, "lesson", step).RegisterEvent((progress, _) => _shown.Add(progress.currentStepKey));

    void Finish(string step, bool isSaved = false)
    {
        Manager.FinishStep(step, isSaved);
        _game.Stage.Step(2);
    }
}
