using Mythloom.Game.App;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Lessons;

namespace Mythloom.Screens.Growth;

/// <summary>The tutorial for upgrading a hero, started from the collection or from the selection of a hero for the second map.</summary>
static class EnhanceLesson
{
    static HeroEnhancementView Page => ViewController.instance.GetView<HeroEnhancementView>(ViewIndex.HeroEnhancementView)!;

    /// <summary>The owned heroes that have enough shards for the tutorial, the most played first; empty while it is not due.</summary>
    public static List<int> Candidates() => !Lesson.IsDue(DataTutorials.KEY_ENHANCE_TUT) ? []
        : [.. HeroCollection.enhanceSets.Where(static id => OwnedHeroes.Find(id) != null).OrderByDescending(static id => OwnedHeroes.Find(id)!.playTime)];

    /// <param name="entrance">The element that opens the page of one of the <see cref="Candidates"/>.</param>
    /// <param name="open">Opens that page.</param>
    public static void Run(Func<Node?> entrance, Action open) => new Lesson(DataTutorials.KEY_ENHANCE_TUT, "tutorial_enhance_")
        .Press("enhance_open", entrance, open)
        .Press("enhance_raise", static () => Page.ActionButton, static () => Page.OnClickAction())
        .Run();

    /// <summary>Finishes the tutorial for a player who has upgraded a hero without it.</summary>
    public static void OnHeroRaised()
    {
        if (!TutorialManager.IsTutorialRunning) TutorialManager.ForceFinishTutorial(DataTutorials.KEY_ENHANCE_TUT);
    }
}
