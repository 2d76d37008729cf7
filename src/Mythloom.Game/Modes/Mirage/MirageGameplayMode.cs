using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>One battle with a given hero. It can't be lost: however it ends, it gets a score.</summary>
public sealed class MirageGameplayMode(ConfigMirageModeRecord record) : BaseGameplayMode
{
    readonly MirageModeExecuteState _executeState = new();
    ConfigMirageModeRecord _configMirageModeRecord = record;
    float _hpPercentLost;

    public override GameMode gameMode => GameMode.Mirage;

    public override string KeySettingAbaddon => "retry";

    public override string KeyAbaddonQuestion => "mirage_leave_des";

    public override string KeySettingOptional => "quit";

    CombatController Battle => Provider.CombatController;

    BattleGoal Goal => _configMirageModeRecord.goal;

    /// <summary>Opens the lobby, or the home screen if a console command has started a mirage before the mode was unlocked.</summary>
    public static void GoToLobby() => BootLoader.GoToMain(FeatureUnlockAPI.IS_UNLOCK_MIRAGE ? ViewIndex.MirageLobbyView : ViewIndex.HomeView);

    /// <summary>Replaces the mirage. Only has an effect before <see cref="Init"/>.</summary>
    [UnusedByGame]
    public void SetMirage(ConfigMirageModeRecord record) => _configMirageModeRecord = record;

    /// <summary>Doesn't call the base method, which uses the player's own version of the hero.</summary>
    public override void Init()
    {
        Provider = new(WorldInformation.General(0, _configMirageModeRecord.playerCharacterID));
        (DiffLevel, MonsterEnhanceLevel) = (1, _configMirageModeRecord.enemyLevelEnhance);
        DataAdventureAPI.CharacterBaseStat = DataMirageModeAPI.CreatePlayerStats(_configMirageModeRecord);
        playerLevelManager.Init(0, GetPlayerLevelEnhance());
        InitHeader();
        ResourceLoader.ReadAhead([MirageStart.Scenery], []).Forget();
        Battle.DeactiveUnit();
        MirageModeEndBattleState endState = new(this);
        Battle.SwapState(PhaseType.StartPhase, new MirageModeStartBattleState());
        Battle.SwapState(PhaseType.EndPhase, endState);
        Battle.AssignCombatListener(_executeState, endState, null);
        Provider.MapDataController.InitInBattle(ConfigController.ConfigMap.Records.GetRandomElements(1)[0]);
        UpdateQuestStatus(1, 0, isFinished: false);
        RegisterState(_executeState);

        // Never entered, but registering it adds the passives of the given classes.
        RegisterState(initState);
        Initialize();
    }

    /// <summary>Restarts the same mirage.</summary>
    public override void OnAbandon() => LeaveRun(() => GameManager.StartMirageMode(_configMirageModeRecord));

    public override void OnExitToMainMenu() => LeaveRun(GoToLobby);

    public override int GetPlayerLevelEnhance() => _configMirageModeRecord.playerLevelEnhance;

    public override IReadOnlyList<int> GetMapCurseIndices() => _configMirageModeRecord.mapCurseIDs;

    public override int GetLoopLevel() => 0;

    public int GetNumberOfCardsPlayed() => Battle.playerUnit.NumberOfCardsPlayedInBattle;

    /// <summary>A round consists of one turn of each side.</summary>
    public int GetCurrentRound() => (Battle.CurrentTurn + 1) / 2;

    public bool IsBattleGoalAchieved(int round, int numberOfCardsPlayed) => Goal.Value > 0 && Goal.Type switch
    {
        BattleGoal.FinishBattleConditionType.RunOutOfRound => round >= Goal.Value,
        BattleGoal.FinishBattleConditionType.RunOutOfCards => numberOfCardsPlayed >= Goal.Value,
        _ => false,
    };

    public void UpdateQuestStatus(int round, int numberOfCardsPlayed, bool isFinished)
    {
        var ui = Provider.IngameUIController;
        if (Goal.Type == BattleGoal.FinishBattleConditionType.KillOrDie) ui.HideMirageGoal();
        else ui.ShowMirageGoal(Goal, Goal.Type == BattleGoal.FinishBattleConditionType.RunOutOfRound ? round - 1 : numberOfCardsPlayed, isFinished);
    }

    [UnusedByGame]
    public void OnClickOption() => Provider.IngameUIController.OnClickOption();

    /// <summary>Registered here, because the units remove their listeners when they are set up.</summary>
    protected override void OnBattlePrepared()
    {
        Battle.enemyUnit.SetFixActionQueue(_configMirageModeRecord.monsterActionPools, _configMirageModeRecord.monsterDeckColor, isOverrideQueueIndex: true);
        Battle.playerUnit.OnHPChanged += OnHPChanged;
        if (Goal.Type == BattleGoal.FinishBattleConditionType.RunOutOfCards)
            Battle.playerUnit.OnNumberOfCardsPlayedInBattleChanged += OnNumberOfCardsPlayedInBattleChanged;
    }

    protected override void Lose() => Log.Error("BUG!!! Cannot lose in mirage mode");

    protected override void Win()
    {
        base.Win();
        var (round, cards) = (GetCurrentRound(), GetNumberOfCardsPlayed());
        UpdateQuestStatus(round, cards, isFinished: true);
        var result = Store(DataMirageModeAPI.CalculateRating(_configMirageModeRecord, round - 1, cards, _hpPercentLost));
        Battle.OnStopCombat();
        ReleaseRun();
        Dispose(false);
        Provider.IngameViewUIManager.OnSwitchView(result);
    }

    void InitHeader()
    {
        var ui = Provider.IngameUIController;
        ui.Init();
        ui.InitHeader();
        ui.SetPreviewMapButtonActive(false);
        ui.SetActiveStage(false);
        ui.InitMonsterPassive(_configMirageModeRecord.mapCurseIDs, 0);
    }

    MirageResult Store(MirageResult result)
    {
        // Reaching a rating also counts as reaching all lower ones.
        for (var rating = RatingType.C; rating >= result.RatingType; rating--)
            QuestnAchievementController.instance.AddInChallengeMode(TaskType.ReachedRankedInMirage, 1, true, (int)rating);
        // The console can start any mirage, but only the current one has ratings.
        if (DataMirageModeAPI.Current?.id != _configMirageModeRecord.id) return result;
        bool isNewBest = DataMirageModeAPI.TryUpdateHighestPoint(_configMirageModeRecord.id, result.TotalPoint);
        DataMirageModeAPI.TryUpdateClaimedRatings(_configMirageModeRecord, result.TotalPoint);
        return result with { IsNewBest = isNewBest };
    }

    void OnHPChanged(float oldPercent, float currentPercent) => _hpPercentLost += Math.Max(oldPercent - currentPercent, 0) / 100;

    void OnNumberOfCardsPlayedInBattleChanged(int numberOfCardsPlayed)
    {
        UpdateQuestStatus(GetCurrentRound(), numberOfCardsPlayed, isFinished: false);
        // Only the card that reaches the goal ends the turn, not those that it triggers.
        if (numberOfCardsPlayed != Goal.Value) return;
        Battle.playerUnit.FreezeCardType(CardType.All);
        Battle.MiniBlockJob(null);
        Battle.OnPlayerEndTurn();
    }
}
