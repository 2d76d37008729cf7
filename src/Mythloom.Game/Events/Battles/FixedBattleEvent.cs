using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>A battle from the table of fixed battles, placed by a map or requested by a story.</summary>
public class FixedBattleEvent : BattleEvent
{
    /// <summary>Called with the result when a story requested the battle. It is not saved.</summary>
    Action<bool>? _finishCombat;

    /// <summary>Whether the event ends after the story was told the result.</summary>
    bool _isEndEvent;

    public override StageEventType Type => StageEventType.FixedBattle;

    public override void InitNewEventData(EventSetup setup)
    {
        DataAPIController.SetData(new StageEventDataPlayer { eventType = Type }, DataPath.STAGE_EVENT_DATA_PLAYER);
        EventBattle.Prepare(() =>
        {
            if (setup.Battle?.Record is { } battle) MonsterGenerator.CreateNewMonster(battle);
            else
                CreateEnemy(MapDataController.instance.MonsterGenerator!.GetEnemyID(
                    setup.Type == StageEventType.EliteMonster ? EnemyTier.EliteMonster : EnemyTier.Monster));
        });
        (_finishCombat, _isEndEvent) = (setup.Battle?.OnFinished, setup.Battle?.IsEndEvent == true);
    }

    /// <summary>The mode has covered the stage already.</summary>
    public override void InitEvent() => new EventBattle(OnWon).Start();

    protected override void CreateEnemy(int id) => MonsterGenerator.CreateNewMonster(EnemyTier.Monster, id, isHasTreasure: false, selfTurn: true);

    void OnWon()
    {
        if (_finishCombat is not { } tell)
        {
            OnEndCallback();
            return;
        }
        _finishCombat = null;
        ForgetProgress();
        EventBattle.Leave(() =>
        {
            tell(true);
            if (_isEndEvent) OnEndCallback();
        }, keepsBackground: true);
    }
}
