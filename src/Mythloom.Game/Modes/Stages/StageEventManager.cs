using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>
/// The stage loop of a mode with offers: choosing an event, then playing it. Each decision is stored as it falls, so that a run that was left
/// comes back to the same offer or the same event.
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

    public override void OnEnter(object[] data)
    {
        if (DataAPIController.GetData<StageEventState>(DataPath.STAGE_EVENT_CURRENT_STATE) == StageEventState.SelectingStage) selectingEventState.OnEnter([]);
        else if (ExecuteEventState.RunningEvent != StageEventType.None) executeEventState.OnEnter([]);
        else
        {
            // The game ended after the event, and before the run had gone on. What the stage's end shows must not lie under the cover.
            Mode.Provider.IngameUIController.UnlockStageEventView(null, Uncovering);
            Mode.OnStageEventFinish();
        }
    }

    /// <summary>The player has chosen, or the map did.</summary>
    public void OnEnterNewEvent(StageEventType type, int specialID)
    {
        if (type == StageEventType.Skip) Mode.OnStageEventFinish();
        else Execute(() => executeEventState.SetupNewEvent(type, specialID));
    }

    /// <summary>The event of the stage is over; what happened in it counts.</summary>
    public void OnExitExecuteEvent()
    {
        currentState = null;
        SetState(StageEventState.SelectingStage);
        DataAPIController.SwitchToMainData(true);
        OnEndStageEvent();
    }

    /// <summary>The mode goes a stage further.</summary>
    protected abstract void OnEndStageEvent();

    /// <summary>Sets an event up and enters it.</summary>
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
