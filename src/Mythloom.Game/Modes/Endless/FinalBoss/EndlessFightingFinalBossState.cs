using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>The battle against the final boss, who is a new enemy in each phase, and the rewards that follow.</summary>
public sealed class EndlessFightingFinalBossState : EndlessState, ICombatListerner
{
    bool _hasLastPhaseFallen;

    /// <summary>True from the boss's last dialogue on.</summary>
    public bool IsBossBeaten => _hasLastPhaseFallen || EndlessEntry.IsRunWon;

    /// <summary>False during the boss's dialogues, and after the battle.</summary>
    public bool IsAllowToUseConsumableItem { get; private set; }

    CombatController Combat => parent.Provider.CombatController;

    public override void OnEnter()
    {
        IsAllowToUseConsumableItem = DataAPIController.IsHasData<CombatData>(DataPath.COMBAT_DATA);
        if (!IsAllowToUseConsumableItem)
        {
            Ui.ShowEndLoopReward(new(parent), null);
            return;
        }
        Ui.BlockStageEventView(parent.InThisRun(() =>
        {
            Combat.AssignCombatListener(this, null, null);
            parent.OnStartBattle();
        }), Uncovering);
    }

    public bool IsLastEnemy => PhaseIndex >= Phases.Count - 1;

    static int PhaseIndex => DataAPIController.GetData<int>(DataPath.CURRENT_ENEMY_PHASE_INDEX);

    static List<int> Phases => DataAPIController.GetData<List<int>>(DataPath.ENEMY_PHASES);

    public void OnDefeatedCharacter(int enemyUnitID) { }

    public void CombatOverPreprocess(IUnit winner)
    {
        if (winner.self == TargetType.Enemy)
        {
            Combat.CombatEnded(TargetType.Enemy);
            return;
        }
        IsAllowToUseConsumableItem = false;
        var (index, phases) = (PhaseIndex, Phases);
        if (!IsLastEnemy) BeginPhase(phases, index + 1);
        else
        {
            _hasLastPhaseFallen = true;
            var words = EndlessGameplayMode.IsFirstMeeting ? FixDialogueLoader.instance.FirstTimeDefeatingBoss : null;
            parent.ShowBossDialogue(words, phases[index], () => Combat.CombatEnded(TargetType.Self));
        }
    }

    public void CombatIsOver(bool isWin)
    {
        if (isWin) Combat.OnWin();
        else parent.OnLose();
    }

    public void OnFinishCombat()
    {
        IsAllowToUseConsumableItem = false;
        var coin = RecordVictory();
        EventBattle.Leave(() => Ui.ShowEndLoopReward(new(parent), () => IServicePresenter.Current.ShowRewards(coin, [])));
    }

    /// <summary>Saves the coin and the quests' progress together with the end of the battle, once.</summary>
    /// <returns>What was granted.</returns>
    public List<Item> RecordVictory()
    {
        if (!DataAPIController.IsHasData<CombatData>(DataPath.COMBAT_DATA)) return [];
        DataAPIController.SetData<CombatData?>(null, DataPath.COMBAT_DATA);
        DataAPIController.SetData(-1, DataPath.CURRENT_ENDLESS_MAP_ID);
        DataAPIController.ChangeAmountIntData(1, DataPath.ADVENTURE_BOSS_KILLED, true);
        var coin = Item.Currency(CurrencyType.MysteriousCoin, 1);
        DataInventoryAPI.AddItem(coin);
        var quests = QuestnAchievementController.instance;
        quests.Trigger(TaskType.WinEndlessLoop, true);
        quests.Trigger(TaskType.WinEndlessLoopWithCharacter, true, DataAPIController.GetData<int>(DataPath.PLAYER_CHARACTER_ID));
        EndlessGameplayMode.CheckCacheValueAtEndLoop();
        AnalyticsEventManager.PushEvent("pass_loop_endless", "loop", $"{parent.Difficulty.id}");
        return [coin];
    }

    void BeginPhase(List<int> phases, int index)
    {
        var enemy = MonsterGenerator.CreateMonsterData(phases[index], EnemyTier.Boss, parent.DiffLevel, selfTurn: true);
        enemy.enemyPhases = phases;
        DataAPIController.SetData(index, DataPath.CURRENT_ENEMY_PHASE_INDEX);
        DataAPIController.SetData(PhaseType.EndPhase, DataPath.CURRENT_COMBAT_PHASE);
        Combat.PrepareNewEnemyPhase(enemy);
        DataAPIController.SaveTempData();
        parent.ShowBossDialogue(parent.TakeBossDialogue(), phases[index], () =>
        {
            IsAllowToUseConsumableItem = true;
            Combat.OnSwapEnemyPhase();
        });
    }
}
