using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>The sequence of stages on an endless map.</summary>
public sealed class EndlessStageEventManager : StageEventManager
{
    public EndlessGameplayMode GameplayMode => (EndlessGameplayMode)Mode;

    public override EndlessSelectingEventState selectingEventState { get; } = new();

    public override EndlessExecuteEventState executeEventState { get; } = new();

    /// <summary>If the saved event can't be entered, a new offer replaces it, so that the run isn't blocked.</summary>
    public override void OnEnter()
    {
        bool isResumed = ExecuteEventState.RunningEvent != StageEventType.None;
        try
        {
            base.OnEnter();
        }
        catch (Exception failure) when (isResumed && !Mode.IsOver)
        {
            Log.Exception(failure);
            CancelEvent();
            selectingEventState.OnEnter();
        }
    }

    public void OnSetupFixBattleEvent(int idMonster) => Execute(() => EndlessExecuteEventState.SetupBossStage(idMonster));

    /// <summary>Cancels the current event without completing its stage.</summary>
    public void CancelEvent()
    {
        currentState = null;
        DataAPIController.SetData(new StageEventDataPlayer(), DataPath.STAGE_EVENT_DATA_PLAYER);
        DataAPIController.SetData(StageEventState.SelectingStage, DataPath.STAGE_EVENT_CURRENT_STATE);
    }

    protected override void OnEndStageEvent() => GameplayMode.OnEndStageEvent();
}
