using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Tutorial;

/// <summary>A new player's first battle, with a separate run record. However it ends, the first tutorial is finished.</summary>
public sealed class TutorialGameplayMode : BaseGameplayMode
{
    public const int TutorialId = 1;

    const int Map = 11, NoCampaignMap = -1;

    readonly TutorialExecuteState executing;

    public TutorialGameplayMode() => executing = new(this);

    public override GameMode gameMode => GameMode.Tutorial;

    public override bool isAllowToExit => false;

    public override void Init()
    {
        Provider = new(WorldInformation.General(SavedStage, SavedHero));
        var ui = Provider.IngameUIController;
        ui.Init();
        ui.SetPreviewMapButtonActive(false);
        Provider.IngameViewUIManager.InitView(new CampaignRunParam(NoCampaignMap));
        Provider.CombatController.DisableUnit();
        // As the battle began: an update may have changed the hero's row since.
        DataAdventureAPI.CharacterBaseStat = DataAPIController.GetData<Dictionary<string, float>>(DataPath.CHARACTER_SOUL_STAT);
        playerLevelManager.Init(DataAPIController.GetData<float>(DataPath.CURRENT_EXP_DATA_CHARACTER), 1);
        Provider.MapDataController.InitInBattle(ConfigController.ConfigMap.GetRecordByKeySearch(Map)!);
        ui.InitHeader();
        ui.SetActiveStage(false);
        RegisterState(executing);
        Initialize();
    }

    public void OnEndStageEvent(bool isWin)
    {
        if (IsOver) return;
        OnWin();
        Provider.CombatController.OnStopCombat();
        ReleaseRun();
        executing.OnFinishCombat();
        Dispose(false);

        // The enemy may have been defeated before the last step.
        TutorialManager.Interrupt();
        TutorialManager.ForceFinishTutorial(DataTutorials.KEY_FIRST_TUT);
        DataAPIController.SetData<AdventureData?>(null, DataPath.DATA_ADVENTURE_TUTORIALS);
        AnalyticsEventManager.PushEvent("finish_first_tutorial");
        Provider.IngameViewUIManager.OnSwitchView(new CampaignModeOverViewData(NoCampaignMap, isWin, -1));
    }
}
