using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Lessons;
using Mythloom.Screens.Rewards;

namespace Mythloom.Screens.Growth;

/// <summary>The tutorial for a hero's second class slot: it gives the books for a class, has it unlocked and equipped, and explains the classes.</summary>
static class ClassLesson
{
    const string LastUnlockStep = "equipped_sub_class_02";
    const int SubSlot = 1;

    static PopupController Popups => PopupController.instance;

    /// <summary>Starts the lesson if it is due and the hero's level is high enough.</summary>
    /// <param name="classButton">The button that opens the page of classes.</param>
    public static void SetupTutorial(PlayerHeroData hero, Button classButton)
    {
        if (hero.level < PlayerHeroData.LEVEL_TO_UNLOCK_CLASS[0] || !Lesson.IsDue(DataTutorials.KEY_TUT_CLASS)) return;
        if (ConfigController.ConfigCharacter.GetRecordByKeySearch(hero.id)!.recommendClass is not [_, var second, ..]) return;
        var advised = ClassBooks.Record(second);
        // The list also contains the upgraded levels of a class.
        bool isSkipTut = hero.listUnlockedClasses.Count(static id => ClassBooks.Record(id).Level == 1) != 1;
        var reward = Popups.GetPopup<RewardPopup>(PopupIndex.RewardPopup)!;
        var page = ViewController.instance.GetView<EquippedClassInformationView>(ViewIndex.EquippedClassInformationView)!;

        // The player also receives the gift if he skips the tutorial.
        var lesson = new Lesson(DataTutorials.KEY_TUT_CLASS)
            .Step(new() { stepKey = "class_gift", isAllowToFreeClick = true, callback = Give, onLeft = Give })
            .Highlight("class_books", () => reward.Active ? reward.GetRewardElement(0) : null, reward.Hide)
            .Press("class_open", () => classButton, OpenPage);
        if (!isSkipTut) AddUnlockSteps(lesson, page, advised);
        lesson.Highlight("class_starting_cards", () => page.CardArea, isMasked: true)
            .Step(new()
            {
                stepKey = "class_found_cards", onStart = page.ShowCardsToFind, cloneObject = () => page.CardArea, isAllowToFreeClick = true, isUsingMask = true,
            }, Lesson.Soon)
            .Highlight("class_main", () => page.MainClassArea, isMasked: true, wait: Lesson.Soon)
            .Highlight("class_sub", () => page.SubClassArea, isMasked: true, wait: Lesson.Soon)
            .Run();

        void Give()
        {
            var books = Item.ClassShard(advised.id, advised.requiredShard);
            DataInventoryAPI.AddItem(books);
            TutorialManager.ForceFinishTutorial(DataTutorials.KEY_TUT_CLASS);
            Popups.ShowPopup(new RewardPopupParam([books], heroItem: []));
        }

        void OpenPage()
        {
            classButton.Clicked!();
            if (isSkipTut) TutorialManager.instance.ForceFinishStep(LastUnlockStep);
        }
    }

    static void AddUnlockSteps(Lesson lesson, EquippedClassInformationView page, ConfigInitCardDeckRecord advised)
    {
        var choice = Popups.GetPopup<SelectClassPopup>(PopupIndex.SelectClassPopup)!;
        lesson.Press("class_slot", () => page.Slot(SubSlot), () => page.Slot(SubSlot).Clicked!())
            .Press("class_pick", () => choice.GetElement(advised.id), () => choice.OnSelect(choice.GetElement(advised.id)!, advised))
            .Press("class_unlock", () => choice.UpgradeButtonObject, () => ((ISelectClass)choice).TryGrow(advised, isLocked: true), Lesson.Soon)
            .Press(LastUnlockStep, () => choice.ChangeButtonObject, () =>
            {
                choice.OnChangeClass(advised);
                choice.Hide();
            });
    }
}
