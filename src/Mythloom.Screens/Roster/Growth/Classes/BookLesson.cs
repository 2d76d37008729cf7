using Mythloom.Game.App;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Lessons;

namespace Mythloom.Screens.Growth;

/// <summary>The tutorial for raising a class. It starts where a hero's classes are shown as soon as there are enough books for one of them.</summary>
static class BookLesson
{
    /// <summary>Does nothing if the tutorial is not due, or if the books suffice for none of the hero's classes.</summary>
    public static void TryRun(PlayerHeroData? hero, HeroClassContainer slots)
    {
        if (hero is null || CampaignTutorialWrapper.IsPastLessons || !Lesson.IsDue(DataTutorials.KEY_RAISE_CLASS) || hero.ClassToRaise is not { } record)
            return;
        var choice = PopupController.instance.GetPopup<SelectClassPopup>(PopupIndex.SelectClassPopup)!;
        int slot = hero.GetSlotDeckByID(record.id);
        new Lesson(DataTutorials.KEY_RAISE_CLASS)
            .Press("books_slot", () => slots[slot], () => slots.OnSelectClassSlot(slot))
            .Press("books_raise", () => choice.UpgradeButtonObject, () => ((ISelectClass)choice).TryGrow(record, isLocked: false))
            .Run();
    }

    /// <summary>Finishes the tutorial for a player who has raised a class without it.</summary>
    public static void OnClassRaised()
    {
        if (!TutorialManager.IsTutorialRunning) TutorialManager.ForceFinishTutorial(DataTutorials.KEY_RAISE_CLASS);
    }
}
