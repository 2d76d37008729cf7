using Mythloom.Game.App;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Campaign;
using Mythloom.Screens.Challenges;
using Mythloom.Screens.Endless;
using Mythloom.Screens.Home;
using Mythloom.Screens.Lessons;

namespace Mythloom.Spare;

/// <summary>
/// The tutorials from <see cref="HomeView"/> into campaign, challenges and endless mode. Their steps differ from those of the newer home screen, so
/// each runs only if its table row has the matching number of steps.
/// </summary>
static class OlderHomeLessons
{
    static SelectMapCampaignView Maps => CampaignLesson.View;

    static SelectChallengeModeView Challenges => ViewController.instance.GetView<SelectChallengeModeView>(ViewIndex.SelectChallengeModeView)!;

    static ChallengeLevelSelectionElement? FirstLevel =>
        ViewController.instance.GetView<SelectChallengeLevelView>(ViewIndex.SelectChallengeLevelView)!.Levels.ElementAtOrDefault(0);

    static PrepareEndlessView Endless => ViewController.instance.GetView<PrepareEndlessView>(ViewIndex.PrepareEndlessView)!;

    /// <summary>Starts the first of the three tutorials that is due.</summary>
    public static void Run(Button campaign, Button challenge, Button endless)
    {
        if (Lesson.DueSteps(DataTutorials.KEY_TUT_GO_TO_CAMPAIGN) is [var journey, var map, var start, var hero])
            Begin(DataTutorials.KEY_TUT_GO_TO_CAMPAIGN, journey, campaign)
                .Press(map, static () => Maps.selectMapCampaignContainer.elements[0],
                    static () => Maps.selectMapCampaignContainer.OnSelect(CampaignLesson.FirstMap))
                .Press(start, static () => Maps.mapInfoContainer.rectBtnStart, static () => Maps.mapInfoContainer.OnStart())
                .StartFirstMap(hero)
                .Run();
        else if (Lesson.DueSteps(DataTutorials.KEY_TUT_GO_TO_CHALLENGE) is [var open, var board, var level, var reward])
            Begin(DataTutorials.KEY_TUT_GO_TO_CHALLENGE, open, challenge)
                .Press(board, static () => Challenges.GetMode(0), static () => Challenges.GetMode(0)!.OnSelect())
                .Highlight(level, static () => FirstLevel)
                .Highlight(reward, static () => FirstLevel?.Reward, wait: Lesson.Soon)
                .Run();
        else if (Lesson.DueSteps(DataTutorials.KEY_TUT_GO_TO_ENDLESS) is [var enter, var begin])
            Begin(DataTutorials.KEY_TUT_GO_TO_ENDLESS, enter, endless).Step(new()
            {
                stepKey = begin,
                onStart = static () => ViewController.instance.OnSwitchView(new PrepareEndlessParam(EndlessEntry.DifficultyAt(1))),
                cloneObject = static () => Endless.selectHeroUIContainer.SelectButton,
                callback = static () => Endless.selectHeroUIContainer.OnSelectAdventure(),
            }).Run();
    }

    static Lesson Begin(string name, string key, Button button) => new Lesson(name).Press(key, () => button, button.Clicked!);
}
