using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>One level of a challenge: a single battle with a given hero, fixed cards and a turn limit. It can't be resumed, only restarted.</summary>
public sealed class GameplayChallengeMode : BaseGameplayMode
{
    readonly ChallengeModeExecuteState executeState = new();
    readonly ChallengeModeStartBattleState startPhase = new();
    readonly ChallengeModeEndBattleState endPhase;

    public GameplayChallengeMode() => endPhase = new(this);

    /// <summary>Raised when a level is set up, before its battle begins.</summary>
    public static event Action<GameplayChallengeMode>? Entered;

    public event Action? MissionChanged;

    public ConfigChallangeLevelRecord levelRecord { get; private set; } = null!;

    public ChallengeData challengeData { get; private set; } = null!;

    public ChallengeMission Mission { get; private set; }

    /// <summary>Called at the end of <see cref="Init"/>.</summary>
    public Action? OnEnter { get; init; }

    public override GameMode gameMode => GameMode.Challenge;

    public override string KeySettingAbaddon => "main_menu";

    /// <summary>There is nothing to lose: a puzzle can be tried again at any time.</summary>
    public override string KeyAbaddonQuestion => "are_you_sure";

    public override string KeySettingOptional => "retry";

    CombatController Battle => Provider.CombatController;

    public void SetChallenge(ConfigChallangeLevelRecord levelRecord, ChallengeData challengeData) =>
        (this.levelRecord, this.challengeData) = (levelRecord, challengeData);

    public override void Init()
    {
        Provider = new(WorldInformation.General(0, 0));
        World.SetCurrentStage(1);
        SetupQuestStatus(1, isWin: false, isFinished: false);
        MonsterEnhanceLevel = levelRecord.enemyLevelEnhance;
        Provider.IngameUIController.Init();
        Provider.IngameUIController.HideHeader();
        Battle.DisableUnit();
        DataAdventureAPI.CharacterBaseStat = DataAdventureAPI.GetSoulStats(levelRecord.idPlayerCharacter, 1);
        Battle.SwapState(PhaseType.StartPhase, startPhase);
        Battle.SwapState(PhaseType.EndPhase, endPhase);
        RegisterState(executeState);
        // Never entered, but registering it adds the passives of the given classes.
        RegisterState(initState);
        Provider.MapDataController.InitInBattle(ConfigController.ConfigMap.GetRecordByKeySearch(levelRecord.idMap)!);
        Entered?.Invoke(this);
        Initialize();
        OnEnter?.Invoke();
    }

    public override int GetPlayerLevelEnhance() => levelRecord.playerLevelEnhance;

    /// <summary>Ends the battle if the turn limit is reached. Returns whether it did.</summary>
    public bool CheckChallangeStatus()
    {
        if (Battle.CurrentTurn >= levelRecord.turnCheck)
        {
            Battle.PhaseEnded(levelRecord.isRequiredToKillEnemy ? Battle.enemyUnit : Battle.playerUnit);
            return true;
        }
        SetupQuestStatus(Battle.CurrentTurn, isWin: false, isFinished: false);
        return false;
    }

    public void SetupQuestStatus(int currentTurn, bool isWin, bool isFinished)
    {
        Mission = ChallengeMission.At(levelRecord, currentTurn, isWin, isFinished);
        MissionChanged?.Invoke();
    }

    public void OnBattleEnded(bool isWin)
    {
        if (IsOver) return;
        SetupQuestStatus(Battle.CurrentTurn, isWin, isFinished: true);
        DataAPIController.SwitchToMainData(true);
        Battle.OnStopCombat();
        if (isWin) OnWin();
        else OnLose();
    }

    public void OnRetry() => Play(levelRecord);

    public void OnClickNextLevels()
    {
        int next = challengeData.challengeLevelDatas.FindIndex(level => level.levelID == levelRecord.id) + 1;
        if (challengeData.challengeLevelDatas.ElementAtOrDefault(next) is { } level)
            Play(ConfigController.ConfigChallengeLevel.GetRecordByKeySearch(level.levelID)!);
    }

    public void OnReturnToMain() => LeaveLevel(() => BootLoader.GoToMain(new ChallengeParam(challengeData)));

    public void OnClickOption() => Provider.IngameUIController.OnClickOption();

    public override void OnAbandon() => OnReturnToMain();

    public override void OnExitToMainMenu() => OnRetry();

    protected override void OnBattlePrepared() =>
        Battle.enemyUnit.SetFixActionQueue(levelRecord.monsterActionPool, levelRecord.monsterDeckColor, isOverrideQueueIndex: true);

    protected override void Win()
    {
        base.Win();
        // Read from the save, because the object passed to the mode may be older. It decides whether this is the first win.
        challengeData = DataChallengeModeAPI.GetChallenge(challengeData.challengeID) ?? challengeData;
        var clear = ChallengeClear.Record(challengeData, levelRecord);
        ShowResult(new(levelRecord, true, Mission.Text, clear.HasNext, clear.NextState, clear.IsFirst), clear.ShowRewards);
    }

    protected override void Lose()
    {
        base.Lose();
        ShowResult(new(levelRecord, false, Mission.Text));
    }

    void ShowResult(ChallengeModeOverViewData result, Action? shown = null)
    {
        ReleaseRun();
        executeState.OnFinishCombat();
        Provider.IngameViewUIManager.OnSwitchView(result, shown);
    }

    void Play(ConfigChallangeLevelRecord level) => LeaveLevel(() => GameManager.StartChallengeMode(level, challengeData));

    void LeaveLevel(Action loadNext)
    {
        bool wasOver = IsOver;
        Battle.FinishNow();
        // If that solves the level, its result and reward are shown first.
        if (wasOver || !Mission.IsWon) LeaveRun(loadNext);
    }
}
