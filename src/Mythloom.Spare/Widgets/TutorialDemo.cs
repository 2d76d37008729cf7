using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Lessons;

namespace Mythloom.Spare;

/// <summary>A test scene for manager and overlay outside the game: runs tutorial 1 over three screens, then a second one over three more.</summary>
/// <param name="steps">One for each of the six screens.</param>
/// <param name="tutorialStep">A further step, which the overlay shows.</param>
public sealed class TutorialDemo(IReadOnlyList<TutorialStepAttach> steps, TutorialStepAttach? tutorialStep = null) : Node, ITutorial
{
    static readonly double[] Seconds = [2, 1, 3, 1, 1, 1];

    DemoView[] _views = [];

    public void RunStepTutorial(TutorialStepAttach step) => TutorialOverlayDemo.instance.OnShow(TutorialOverlayDemoParam.Create(
        TutorialLineType.Dialogue, step.areaClick, step.stepKey, null, () => TutorialManager.instance.FinishStep(step.stepKey)));

    public void OnFinishTutorial(TutorialRecord record)
    {
        if (record.id == 1) Run(_views[3..]);
    }

    protected override void OnStart() => ConfigController.InitConfig(() => DataAPIController.OnInit(Begin)).Forget();

    protected override void OnDestroyed()
    {
        if (TutorialManager.FinishTutorialListener == this) TutorialManager.FinishTutorialListener = null;
    }

    static void Run(DemoView[] views)
    {
        foreach (var view in views) view.OnSetup();
        views[0].OnShow();
    }

    void Begin()
    {
        _views = [.. steps.Zip(Seconds, (step, seconds) => Add(new DemoView(step, seconds)))];
        TutorialManager.FinishTutorialListener = this;
        Run(_views[..3]);
        tutorialStep?.RegisterEvent((_, _) => RunStepTutorial(tutorialStep));
    }
}
