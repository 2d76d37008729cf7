using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>A stage that consists of one battle. The enemy and its reward are generated once; a battle that was left continues from the save.</summary>
public abstract class BattleEvent : NewStageEvent
{
    /// <summary>The save path at which the run counts such victories; null if it doesn't count them.</summary>
    protected virtual string? Victories => null;

    public override void InitNewEventData(EventSetup setup)
    {
        DataAPIController.SetData(Type, DataPath.EVENT_TYPE_STAGE_EVENT_DATA_PLAYER);
        EventBattle.Prepare(() =>
        {
            // Dungeons pass more data about a monster than its id.
            if (setup.Monster is { } monster) MonsterGenerator.CreateNewMonster(monster, selfTurn: true);
            else CreateEnemy(setup.SpecialId);
        });
    }

    public override void InitEvent() => new EventBattle(OnEndCallback) { Victories = Victories }.CoverAndStart();

    public override void OnEndCallback() => EndAfterBattle();

    protected abstract void CreateEnemy(int id);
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
