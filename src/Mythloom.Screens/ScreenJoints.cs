using Mythloom.Game.App;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Information;
using Mythloom.Screens.Island;
using Mythloom.Screens.Items;
using Mythloom.Screens.Lessons;
using Mythloom.Screens.Run;
using Mythloom.Screens.Shell;

namespace Mythloom.Screens;

/// <summary>
/// Connects the engine and the game rules to the screens while the game is running. Views and popups are listed in <see cref="Register"/>; a run and a
/// battle connect their own screens while they exist.
/// </summary>
static class ScreenJoints
{
    public static void Join()
    {
        Log.Handler = new PrologHandler().Handle;
        Control.Sound = Sounds.Play;
        Window.Closing += ExitGamePopup.MayClose;
        Item.Describe = ItemTexts.Describe;
        TooltipData.DescribeGem = GemTexts.Describe;
        IServicePresenter.Current = new PopupPresenter();
        PlayerInfomationUI.ShowClassPage = EquippedClassInformationView.ShowToLookAt;
        PopupLinks.Join();
        CampaignTutorialWrapper.Lessons = static (map, mode) => map == Map3Tutorial.Map ? new Map3Tutorial(mode)
            : CampaignTutorialWrapper.IsPastLessons ? null : new CampaignLessons();
        LoadingController.Preparations.Remove(RunScene.CreateFirstViews);
        LoadingController.Preparations.Add(RunScene.CreateFirstViews);
        CampaignGameplayMode.Entered -= MapPreload.OfCampaign;
        CampaignGameplayMode.Entered += MapPreload.OfCampaign;
        EndlessGameplayMode.EnteredMap -= MapPreload.OfEndless;
        EndlessGameplayMode.EnteredMap += MapPreload.OfEndless;
        EndlessSelectMapManager.MapShown -= IntroduceIsland;
        EndlessSelectMapManager.MapShown += IntroduceIsland;
        DataAPIController.OnNotice -= ShowNotice;
        DataAPIController.OnNotice += ShowNotice;
    }

    static void IntroduceIsland()
    {
        if (RunScene.Current is { } run) IslandLesson.InitTutorial(run.Ui.mapVisualizer);
    }

    static void ShowNotice(string title, string text) => ShowWhenFree(title, text).Forget();

    /// <summary>
    /// Waits until no loading screen, lesson or other message is open, so that the notice neither replaces or covers a question nor closes unread.
    /// </summary>
    static async Task ShowWhenFree(string title, string text)
    {
        await Wait.Until(static () => !LoadingController.IsCovered && !TutorialManager.IsTutorialRunning && TutorialOverlayDemo.Open is null
            && PopupController.instance.GetTopPopupIndex() is not (PopupIndex.CommonPopup or PopupIndex.ExitGamePopup));
        PopupController.instance.ShowPopup(new CommonPopupParam(title, text, new ButtonData("confirm", ButtonType.Tier1)));
    }
}
