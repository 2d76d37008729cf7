using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>The stage loop of an endless map.</summary>
public sealed class EndlessStageEventManager : StageEventManager
{
    public EndlessGameplayMode GameplayMode => (EndlessGameplayMode)Mode;

    public override EndlessSelectingEventState selectingEventState { get; } = new();

    public override EndlessExecuteEventState executeEventState { get; } = new();

    /// <summary>A stored event that cannot be entered gives way to a new offer, so that it does not block the run for ever.</summary>
    public override void OnEnter(object[] data)
    {
        bool isResumed = ExecuteEventState.RunningEvent != StageEventType.None;
        try
        {
            base.OnEnter(data);
        }
        catch (Exception failure) when (isResumed && !Mode.IsOver)
        {
            Log.Exception(failure);
            CancelEvent();
            selectingEventState.OnEnter([]);
        }
    }

    public void OnSetupFixBattleEvent(int idMonster) => Execute(() => EndlessExecuteEventState.SetupBossStage(idMonster));

    /// <summary>Drops the event in progress without closing its stage.</summary>
    public void CancelEvent()
    {
        currentState = null;
        DataAPIController.SetData(new StageEventDataPlayer(), DataPath.STAGE_EVENT_DATA_PLAYER);
        DataAPIController.SetData(StageEventState.SelectingStage, DataPath.STAGE_EVENT_CURRENT_STATE);
    }

    protected override void OnEndStageEvent() => GameplayMode.OnEndStageEvent();
}
