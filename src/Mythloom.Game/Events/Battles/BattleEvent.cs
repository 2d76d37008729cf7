using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>A stage that is one battle. The enemy and what it pays are made once; a battle that was left goes on where the save has it.</summary>
public abstract class BattleEvent : NewStageEvent, ICombatListerner
{
    protected static CombatController Battle => CombatController.instance;

    protected static BaseGameplayMode? Mode => BaseGameplayMode.instance;

    /// <summary>Where the run counts such victories; none where it doesn't.</summary>
    protected virtual string? Victories => null;

    public override void InitNewEventData(object?[] data)
    {
        DataAPIController.SetData(Type, DataPath.EVENT_TYPE_STAGE_EVENT_DATA_PLAYER);
        DataAdventureAPI.OnInitNewDataCombat();
        // Dungeons say more about a monster than its number.
        if (data is [MonsterGenerator.DungeonMonster monster, ..]) MonsterGenerator.CreateNewMonster(monster, selfTurn: true);
        else CreateEnemy(data is [int id, ..] ? id : 0);
        DataAPIController.SetData(PhaseType.AwakePhase, DataPath.CURRENT_COMBAT_PHASE);
    }

    public override void InitEvent() => Ui.BlockStageEventView(StartBattle, Covering);

    public virtual void OnDefeatedCharacter(int enemyUnitID) => Mode?.OnDefeatedCharacter(enemyUnitID);

    public void CombatOverPreprocess(IUnit winner) => Battle.CombatEnded(winner.self);

    public virtual void CombatIsOver(bool isWin)
    {
        if (!isWin)
        {
            Mode?.OnLose();
            return;
        }
        // Before the rewards: where nobody watches, they and the rest of the run follow inside the call.
        if (Victories is { } path) DataAPIController.ChangeAmountIntData(1, path, true);
        Battle.OnWin();
    }

    public virtual void OnFinishCombat()
    {
        ForgetBattle();
        OnEndCallback();
    }

    public override void OnEndCallback()
    {
        ForgetProgress();
        IngameViewUIManager.instance.OnSwitchView(ViewIndex.EmptyView);
        Ui.BlockStageEventView(LeaveStage, Covering);
    }

    protected abstract void CreateEnemy(int id);

    protected void StartBattle()
    {
        Battle.AssignCombatListener(this, null, null);
        Mode?.OnStartBattle();
    }

    protected static void ForgetBattle() => DataAPIController.SetData(new CombatData(), DataPath.COMBAT_DATA);

    /// <summary>The stage is covered.</summary>
    protected virtual void LeaveStage()
    {
        Battle.DeactiveUnit();
        Ui.UnlockStageEventView(null, Uncovering);
        FinishStage();
    }
}

public sealed class MonsterEvent : BattleEvent
{
    public override StageEventType Type => StageEventType.Monster;

    protected override string Victories => DataPath.ADVENTURE_MONSTER_KILLED;

    protected override void CreateEnemy(int id) => MonsterGenerator.CreateNewMonster(EnemyTier.Monster, id, isHasTreasure: true, selfTurn: true);
}

public sealed class EliteMonsterEvent : BattleEvent
{
    public override StageEventType Type => StageEventType.EliteMonster;

    protected override string Victories => DataPath.ADVENTURE_ELITE_MONSTER_KILLED;

    protected override void CreateEnemy(int id) => MonsterGenerator.CreateNewMonster(EnemyTier.EliteMonster, id, isHasTreasure: true, selfTurn: true);
}

public sealed class BossMonsterEvent : BattleEvent
{
    public override StageEventType Type => StageEventType.BossMonster;

    protected override string Victories => DataPath.ADVENTURE_BOSS_KILLED;

    protected override void CreateEnemy(int id) => MonsterGenerator.CreateEndlessModeBoss(id);
}
