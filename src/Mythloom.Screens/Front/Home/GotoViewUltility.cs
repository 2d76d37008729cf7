using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Challenges;
using Mythloom.Screens.Passes;

namespace Mythloom.Screens.Home;

/// <summary>Opens the game modes. If there is a stored run, it always asks first what to do with it.</summary>
public static partial class GotoViewUltility
{
    const int CampaignVersion = 4;

    public static bool HasCampaignRun => DataAPIController.IsHasData<CurrentCampaignData>(DataPath.CURRENT_CAMPAIGN_DATA);

    public static bool TryGotoCampaign() => TryGotoCampaign(OnStartNewCampaignRun);

    /// <summary>Opens the levels of a challenge, or the list of challenges for an id below 1. For a locked one it shows the unlock condition.</summary>
    public static bool TryGotoChallengeMode(int id)
    {
        if (id < 1) return Gates.Challenge.TryEnter();
        if (!Gates.Challenge.Check() || DataChallengeModeAPI.GetChallenge(id) is not { } challenge) return false;
        bool isLocked = challenge.state == ChallengeModeState.Locked;
        if (isLocked) Gate.Refuse(ChallengeLook.Challenge(id).WhyLocked);
        else ViewController.instance.OnSwitchView(new ChallengeParam(challenge));
        return !isLocked;
    }

    public static bool TryGoToMirageMode() => Gates.Mirage.TryEnter();

    public static bool TryGotoAutoMode() => Gates.Expedition.TryEnter();

    public static bool TryGoToDungeonMode() => Gates.Dungeon.TryEnter();

    /// <summary>Shows the unlock condition if they are locked.</summary>
    public static bool CheckIfBeAbleToGoToDailyQuest() => Gates.DailyQuests.Check();

    [UnusedByGame]
    public static bool CheckIfBeAbleToGoToSummoning() => Gates.Summon.Check();

    [UnusedByGame]
    public static bool CheckIfBeAbleToGoToAchievement() => Gates.Achievements.Check();

    [UnusedByGame]
    public static bool CheckIfBeAbleToGoToGodEvent() => Gates.Event.Check();

    /// <summary>Opens the screen on which a quest can be completed.</summary>
    public static void Follow(SingleGotoViewData link)
    {
        if (link.type == SingleGotoViewType.CHOICE_CAMPAIN_MAP) TryGotoCampaign(() => GotoQuestViewController.instance.GotoView(link));
        else if (Gates.Of(link)?.Check() != false) GotoQuestViewController.instance.GotoView(link);
    }

    public static void GoToEndlessPass() => Gates.EndlessPass.TryEnter(new(IAPEndlessPassShopContainer.TabKey));

    public static void OnStartNewCampaignRun() => Gates.Campaign.TryEnter();

    public static void OnConfirmedContinueCampaignRun() => ViewController.instance.OnSwitchView(ViewIndex.EmptyView, static () =>
    {
        DataPath.SetupModePath(DataPath.CAMPAIGN_MODE_ADVENTURE_DATA);
        GameManager.StartCampaignMode();
    });

    /// <summary>Deletes a stored run of an older campaign version, which cannot be continued.</summary>
    public static void UpgradeCampaignVersion()
    {
        DropRun();
        DataAPIController.SetData(CampaignVersion, DataPath.CURRENT_CAMPAIGN_VERSION);
    }

    /// <summary>Asks about a stored run first. A won one can only be finished.</summary>
    /// <param name="startNew">Starts or prepares a new run.</param>
    internal static bool TryGotoCampaign(Action startNew)
    {
        int version = DataAPIController.GetData<int>(DataPath.CURRENT_CAMPAIGN_VERSION);
        bool hadRun = HasCampaignRun || version == DataCampaignModeAPI.DROPPED_RUN_VERSION;
        if (version is not (0 or CampaignVersion)) UpgradeCampaignVersion();
        if (DataCampaignModeAPI.IsRunWon) AskToFinish("campaign_rewards_wait", OnConfirmedContinueCampaignRun);
        else if (HasCampaignRun) Ask(CommonPopupParam.ContinueRunPopup(OnConfirmedContinueCampaignRun, () => OnRejectToContinueCampaign(startNew)));
        else if (hadRun) Ask(new("notice", "campain_mode_data_old", new ButtonData("confirm", ButtonType.Tier1, startNew)));
        else startNew();
        return true;
    }

    static void OnRejectToContinueCampaign(Action startNew) => Ask(CommonPopupParam.ContinueRunPopup(() =>
    {
        DropRun();
        startNew();
    }, "abaddon_campaign_run_warning"));

    /// <summary>For a won run, whose rewards would be lost if it were given up here.</summary>
    static void AskToFinish(string message, Action finish) => Ask(new("notice", message, new ButtonData("confirm", ButtonType.CTA, finish)));

    static void DropRun() => DataAPIController.SetData<CurrentCampaignData?>(null, DataPath.CURRENT_CAMPAIGN_DATA);

    static void Ask(CommonPopupParam question) => PopupController.instance.ShowPopup(question);
}
