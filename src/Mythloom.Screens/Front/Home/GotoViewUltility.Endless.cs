using Mythloom.Game.App;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Endless;

namespace Mythloom.Screens.Home;

public static partial class GotoViewUltility
{
    /// <param name="stageTarget">A stage whose difficulty is selected first; below 1 for none.</param>
    public static bool TryGotoEndlessDiff(int stageTarget = -1)
    {
        if (!Gates.Endless.Check()) return false;
        EnterEndless(stageTarget);
        return true;
    }

    /// <summary>Opens the endless mode: asks about a stored run if there is one, otherwise shows the difficulties.</summary>
    internal static void EnterEndless(int stageTarget)
    {
        if (EndlessEntry.HasRun)
        {
            OnContinueEndlessMode(EndlessVersion == DataEndlessModeAPI.CURRENT_MODE_VERSION, GameManager.StartEndlessMode);
            return;
        }
        bool wasRunDropped = EndlessVersion == DataCampaignModeAPI.DROPPED_RUN_VERSION;
        UpgradeEndlessVersion();
        if (wasRunDropped) Ask(new("notice", "endless_mode_data_old", new ButtonData("confirm", ButtonType.Tier1, ShowDifficulties)));
        else ShowDifficulties();

        void ShowDifficulties() => ViewController.instance.OnSwitchView(new ChooseEndlessDifficultyParam(stageTarget));
    }

    /// <param name="canGoOn">False for a run of another version, which can only be abandoned.</param>
    /// <param name="start">Continues the run.</param>
    internal static void OnContinueEndlessMode(bool canGoOn, Action start)
    {
        if (!canGoOn || EndlessEntry.IsRunOutdated)
            Ask(new("notice", "endless_mode_data_old", new ButtonData("confirm", ButtonType.Tier1, static () => OnConfirmedAbandonEndlessRun(true))));
        else if (EndlessEntry.IsRunWon) AskToFinish("endless_rewards_wait", Continue);
        else Ask(CommonPopupParam.ContinueRunPopup(Continue, OnRejectToContinueEndless));

        void Continue() => OnConfirmedContinueEndlessRun(start);
    }

    internal static int EndlessVersion => DataAPIController.GetData<int>(DataPath.CURRENT_ENDLESS_MODE_VERSION);

    static void UpgradeEndlessVersion() => DataAPIController.SetData(DataEndlessModeAPI.CURRENT_MODE_VERSION, DataPath.CURRENT_ENDLESS_MODE_VERSION);

    static void OnConfirmedContinueEndlessRun(Action start) => ViewController.instance.OnSwitchView(ViewIndex.EmptyView, () =>
    {
        DataPath.SetupModePath(DataPath.ENDLESS_MODE_ADVENTURE_DATA);
        start();
    });

    static void OnRejectToContinueEndless() => Ask(CommonPopupParam.ContinueRunPopup(static () => OnConfirmedAbandonEndlessRun(false)));

    /// <summary>The summary grants the rewards of the run before it is deleted.</summary>
    static void OnConfirmedAbandonEndlessRun(bool isForced) => ViewController.instance.OnSwitchView(new AbandonedEndlessRunParam(isForced), static () =>
    {
        DataAPIController.SetData<EndlessModeData?>(null, DataPath.ENDLESS_MODE_DATA);
        UpgradeEndlessVersion();
    });
}
