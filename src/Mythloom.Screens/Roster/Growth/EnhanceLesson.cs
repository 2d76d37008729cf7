using Mythloom.Game.App;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Lessons;

namespace Mythloom.Screens.Growth;

/// <summary>Teaches raising a hero, from the collection or from the choice of a hero for the second map.</summary>
static class EnhanceLesson
{
    static HeroEnhancementView Page => ViewController.instance.GetView<HeroEnhancementView>(ViewIndex.HeroEnhancementView)!;

    /// <summary>The owned heroes whose shards would pay for the lesson; none while it is not due.</summary>
    public static List<int> Candidates() => !Lesson.IsDue(DataTutorials.KEY_ENHANCE_TUT) ? []
        : [.. HeroCollection.enhanceSets.Where(static id => OwnedHeroes.Find(id) != null)];

    /// <param name="entrance">What leads to the page of one of the <see cref="Candidates"/>.</param>
    /// <param name="open">Opens that page.</param>
    public static void Run(Func<Node?> entrance, Action open) => new Lesson(DataTutorials.KEY_ENHANCE_TUT, "tutorial_enhance_")
        .Press("enhance_open", entrance, open)
        .Press("enhance_raise", static () => Page.ActionButton, static () => Page.OnClickAction())
        .Run();

    /// <summary>A player who raises a hero unasked needs no lesson on it.</summary>
    public static void OnHeroRaised()
    {
        if (!TutorialManager.IsTutorialRunning) TutorialManager.ForceFinishTutorial(DataTutorials.KEY_ENHANCE_TUT);
    }
}
