using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>
/// The sequence of stages in a mode with offers: choosing an event, then playing it. Each decision is saved at once, so that a run is resumed with
/// the same offer or event.
/// </summary>
public abstract class StageEventManager : BaseStateEventManager
{
    const float Uncovering = .5f;

    public BaseGameplayMode Mode { get; private set; } = null!;

    public abstract SelectingEventState selectingEventState { get; }

    public abstract ExecuteEventState executeEventState { get; }

    public override void Initialize(FSMSystem parent)
    {
        Mode = (BaseGameplayMode)parent;
        base.Initialize(parent);
    }

    public override void OnEnter()
    {
        if (DataAPIController.GetData<StageEventState>(DataPath.STAGE_EVENT_CURRENT_STATE) == StageEventState.SelectingStage) selectingEventState.OnEnter();
        else if (ExecuteEventState.RunningEvent != StageEventType.None) executeEventState.OnEnter();
        else
        {
            // The game was closed after the event, before the run had continued. Uncovered first, so that what the end of the stage shows is visible.
            Mode.Provider.IngameUIController.UnlockStageEventView(null, Uncovering);
            Mode.OnStageEventFinish();
        }
    }

    /// <summary>Called when the player or the map has chosen an event.</summary>
    public void OnEnterNewEvent(StageEventType type, int specialID)
    {
        if (type == StageEventType.Skip) Mode.OnStageEventFinish();
        else Execute(() => executeEventState.SetupNewEvent(type, specialID));
    }

    /// <summary>Called when the event of the stage is over. Its changes are kept.</summary>
    public void OnExitExecuteEvent()
    {
        currentState = null;
        SetState(StageEventState.SelectingStage);
        DataAPIController.SwitchToMainData(true);
        OnEndStageEvent();
    }

    /// <summary>Continues with the next stage.</summary>
    protected abstract void OnEndStageEvent();

    /// <summary>Sets an event up and starts it.</summary>
    protected void Execute(Action setup)
    {
        SetState(StageEventState.ExecutingStage);
        setup();
        GotoState(executeEventState);
    }

    protected override void InitState()
    {
        RegisterState(selectingEventState);
        RegisterState(executeEventState);
    }

    static void SetState(StageEventState state) => DataAPIController.SetData(state, DataPath.STAGE_EVENT_CURRENT_STATE);
}
