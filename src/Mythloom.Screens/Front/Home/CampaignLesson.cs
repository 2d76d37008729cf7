using Mythloom.Game.App;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Campaign;
using Mythloom.Screens.Lessons;

namespace Mythloom.Screens.Home;

/// <summary>The tutorial that leads a new player from the home screen into the first campaign map.</summary>
static class CampaignLesson
{
    public const int FirstMap = 1;

    public static SelectMapCampaignView View => ViewController.instance.GetView<SelectMapCampaignView>(ViewIndex.SelectMapCampaignView)!;

    /// <param name="play">The button that opens the list of modes.</param>
    public static void InitCampaignTutorial(Button play)
    {
        // A player who already has a run does not need this tutorial.
        if (GotoViewUltility.HasCampaignRun && Lesson.IsDue(DataTutorials.KEY_TUT_GO_TO_CAMPAIGN))
            TutorialManager.ForceFinishTutorial(DataTutorials.KEY_TUT_GO_TO_CAMPAIGN);
        if (!Lesson.IsDue(DataTutorials.KEY_TUT_GO_TO_CAMPAIGN)) return;
        var modes = PopupController.instance.GetPopup<SelectGameModePopup>(PopupIndex.SelectGameModePopup)!;
        new Lesson(DataTutorials.KEY_TUT_GO_TO_CAMPAIGN, "tutorial_goto_map1_")
            .Press("home_play", () => play, play.Clicked!)
            .Press("home_campaign", () => modes.campainContent, modes.OnClickCampaign)
            .Press("home_map", static () => View.selectMapCampaignContainer.elements[0], static () => View.selectMapCampaignContainer.OnSelect(FirstMap))
            .Press("home_choose", static () => View.mapInfoContainer.rectBtnStart, static () => View.mapInfoContainer.OnStart())
            .StartFirstMap("home_hero")
            .Run();
    }

    /// <summary>The step that starts the first map with the hero of the first battle.</summary>
    public static Lesson StartFirstMap(this Lesson lesson, string key) => lesson.Step(new()
    {
        stepKey = key,
        onStart = static () => View.selectHeroUIContainer.OnShowViewWithID(DataAdventureAPI.TUTORIAL_CHARACTER),
        cloneObject = static () => View.selectHeroUIContainer.SelectButton,
        callback = static () => View.selectHeroUIContainer.OnSelectAdventure(),
    });
}
