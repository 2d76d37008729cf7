using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>A battle that a map sets up by hand, or that a story asks for.</summary>
public class FixedBattleEvent : BattleEvent
{
    /// <summary>A story that goes on after the battle. It is not saved.</summary>
    Action<bool>? _finishCombat;

    /// <summary>Whether the event is over once the story has heard of the battle.</summary>
    bool _isEndEvent;

    public override StageEventType Type => StageEventType.FixedBattle;

    /// <param name="data">The battle made by hand or none, the event type, who hears the result or none, and whether the event then ends.</param>
    public override void InitNewEventData(object?[] data)
    {
        DataAPIController.SetData(new StageEventDataPlayer { eventType = Type }, DataPath.STAGE_EVENT_DATA_PLAYER);
        EventBattle.Prepare(() =>
        {
            if (data is [ConfigFixedBattleEventRecord battle, ..]) MonsterGenerator.CreateNewMonster(battle);
            else
                CreateEnemy(MapDataController.instance.MonsterGenerator!.GetEnemyID(
                    data is [_, StageEventType.EliteMonster, ..] ? EnemyTier.EliteMonster : EnemyTier.Monster));
        });
        (_finishCombat, _isEndEvent) = (data.ElementAtOrDefault(2) as Action<bool>, data.ElementAtOrDefault(3) is true);
    }

    /// <summary>The mode has covered the stage.</summary>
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
