using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>A battle that a map sets up by hand, or that a story asks for.</summary>
public class FixedBattleEvent : BattleEvent
{
    /// <summary>A story that goes on after the battle. It is not saved.</summary>
    Action<bool>? _finishCombat;

    /// <summary>Whether the event is over once the story has heard of the battle.</summary>
    bool _isEndEvent;

    bool _isWin;

    public override StageEventType Type => StageEventType.FixedBattle;

    /// <param name="data">The battle made by hand or none, the event type, who hears the result or none, and whether the event then ends.</param>
    public override void InitNewEventData(object?[] data)
    {
        DataAPIController.SetData(new StageEventDataPlayer { eventType = Type }, DataPath.STAGE_EVENT_DATA_PLAYER);
        DataAdventureAPI.OnInitNewDataCombat();
        if (data is [ConfigFixedBattleEventRecord battle, ..]) MonsterGenerator.CreateNewMonster(battle);
        else
            CreateEnemy(MapDataController.instance.MonsterGenerator!.GetEnemyID(
                data is [_, StageEventType.EliteMonster, ..] ? EnemyTier.EliteMonster : EnemyTier.Monster));
        DataAPIController.SetData(PhaseType.AwakePhase, DataPath.CURRENT_COMBAT_PHASE);
        (_finishCombat, _isEndEvent) = (data.ElementAtOrDefault(2) as Action<bool>, data.ElementAtOrDefault(3) is true);
    }

    public override void InitEvent()
    {
        RegisterEvent();
        StartBattle();
    }

    public override void CombatIsOver(bool isWin)
    {
        UnregisterEvent();
        _isWin = isWin;
        base.CombatIsOver(isWin);
    }

    public override void OnFinishCombat()
    {
        if (_finishCombat is not { } tell)
        {
            base.OnFinishCombat();
            return;
        }
        _finishCombat = null;
        ForgetBattle();
        ForgetProgress();
        IngameViewUIManager.instance.OnSwitchView(ViewIndex.EmptyView);
        Ui.BlockStageEventView(() =>
        {
            Battle.DeactiveUnit();
            tell(_isWin);
            Ui.UnlockStageEventView(null, Uncovering);
            if (_isEndEvent) OnEndCallback();
        }, Covering);
    }

    protected override void CreateEnemy(int id) => MonsterGenerator.CreateNewMonster(EnemyTier.Monster, id, isHasTreasure: false, selfTurn: true);

    protected override void LeaveStage()
    {
        MapDataController.instance.SetOriginBG();
        base.LeaveStage();
    }
}
