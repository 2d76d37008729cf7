using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>
/// Plays the stages of the campaign: what is on offer, and what was chosen. Each decision is stored as it falls, so that a run that was left comes
/// back to the same offer or the same event.
/// </summary>
public sealed class CamapignStageEventManager : BaseStateEventManager
{
    const float Covering = .5f;

    public CampaignGameplayMode GameplayMode { get; private set; } = null!;

    /// <summary>None for maps that force nothing.</summary>
    public ConfigFixEventRecord? configFixEvent { get; private set; }

    /// <summary>None for maps that insert nothing.</summary>
    public ConfigInsertedStageEventRecord? insertedEventData { get; private set; }

    public CampaignSelectingEventState selectingEventState { get; } = new();

    public CampaignExecuteEventState executeEventState { get; } = new();

    static StageEventType RunningEvent => DataAPIController.GetData<StageEventType>(DataPath.EVENT_TYPE_STAGE_EVENT_DATA_PLAYER);

    public override void Initialize(FSMSystem parent)
    {
        GameplayMode = (CampaignGameplayMode)parent;
        var map = ConfigController.ConfigCampaignMap.GetRecordByKeySearch(GameplayMode.MapID)!;
        configFixEvent = ConfigController.ConfigFixEvent.GetRecordByKeySearch(map.idConfigFixedEvent);
        insertedEventData = ConfigController.ConfigInsertedStageEvent.GetRecordByKeySearch(map.idConfigInsertedEvent);
        selectingEventState.SetMapRecord(map);
        GameplayMode.InitCampaingMap(map);
        base.Initialize(parent);
    }

    public override void OnEnter(object[] data)
    {
        GameplayMode.AfterSetupNewEvent();
        if (DataAPIController.GetData<StageEventState>(DataPath.STAGE_EVENT_CURRENT_STATE) == StageEventState.SelectingStage) selectingEventState.OnEnter([]);
        else if (RunningEvent != StageEventType.None) executeEventState.OnEnter([]);
        // The game ended after the event, and before the run had gone on.
        else GameplayMode.OnStageEventFinish();
    }

    /// <summary>The player has chosen, or the map did.</summary>
    public void OnEnterNewEvent(StageEventType type, int specialID)
    {
        if (type == StageEventType.Skip)
        {
            GameplayMode.OnStageEventFinish();
            return;
        }
        SetState(StageEventState.ExecutingStage);
        executeEventState.SetupNewEvent(type, specialID);
        GotoState(executeEventState);
    }

    /// <param name="data">What the map says about the battle.</param>
    /// <param name="finishCombat">A story that goes on after it.</param>
    /// <param name="isEndEvent">Whether the event is over with that.</param>
    public void OnSetupFixBattleEvent(FixEventData data, Action<bool>? finishCombat, bool isEndEvent)
    {
        var ui = GameplayMode.Provider.IngameUIController;
        ui.BlockStageEventView(GameplayMode.InThisRun(() =>
        {
            SetState(StageEventState.ExecutingStage);
            executeEventState.SetupFixedBattleEvent(data, finishCombat, isEndEvent);
            GotoState(executeEventState);
            ui.UnlockStageEventView(null, Covering);
        }), Covering);
    }

    /// <summary>The event of the stage is over; what happened in it counts.</summary>
    public void OnExitExecuteEvent()
    {
        currentState = null;
        SetState(StageEventState.SelectingStage);
        DataAPIController.SwitchToMainData(true);
        GameplayMode.OnEndStageEvent(FixedEventOf(GameplayMode.CurrentStage));
    }

    public FixEventData? FixedEventOf(int stage) => configFixEvent?.TryGetDataByStage(stage, out var data) == true ? data : null;

    protected override void InitState()
    {
        RegisterState(selectingEventState);
        RegisterState(executeEventState);
    }

    static void SetState(StageEventState state) => DataAPIController.SetData(state, DataPath.STAGE_EVENT_CURRENT_STATE);
}
