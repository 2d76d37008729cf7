using Mythloom.Game.App;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Campaign;
using Mythloom.Screens.Lessons;

namespace Mythloom.Screens.Home;

/// <summary>The tutorial that leads a new player from the home screen to the first campaign map.</summary>
static class CampaignLesson
{
    const int FirstMap = 1;

    static SelectMapCampaignView View => ViewController.instance.GetView<SelectMapCampaignView>(ViewIndex.SelectMapCampaignView)!;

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
            .IntoFirstMap("home_map", "home_map_start", "home_hero")
            .Run();
    }

    /// <summary>The three steps on the campaign's own screen.</summary>
    public static Lesson IntoFirstMap(this Lesson lesson, string mapKey, string startKey, string heroKey) => lesson
        .Press(mapKey, static () => View.selectMapCampaignContainer.elements[0], static () => View.selectMapCampaignContainer.OnSelect(FirstMap))
        .Press(startKey, static () => View.mapInfoContainer.rectBtnStart, static () => View.mapInfoContainer.OnStart())
        .Step(new()
        {
            stepKey = heroKey,
            onStart = static () => View.selectHeroUIContainer.OnShowViewWithID(DataAdventureAPI.TUTORIAL_CHARACTER),
            cloneObject = static () => View.selectHeroUIContainer.SelectButton,
            callback = static () => View.selectHeroUIContainer.OnSelectAdventure(),
        });
}
