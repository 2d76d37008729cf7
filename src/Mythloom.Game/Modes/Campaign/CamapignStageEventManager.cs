using Mythloom.Game.Config;

namespace Mythloom.Game.Modes;

/// <summary>The sequence of stages on a campaign map, with its fixed and inserted events.</summary>
public sealed class CamapignStageEventManager : StageEventManager
{
    const float Covering = .5f;

    public CampaignGameplayMode GameplayMode { get; private set; } = null!;

    /// <summary>Null for maps without fixed events.</summary>
    public ConfigFixEventRecord? configFixEvent { get; private set; }

    /// <summary>Null for maps without inserted events.</summary>
    public ConfigInsertedStageEventRecord? insertedEventData { get; private set; }

    public override CampaignSelectingEventState selectingEventState { get; } = new();

    public override CampaignExecuteEventState executeEventState { get; } = new();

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

    public override void OnEnter()
    {
        GameplayMode.AfterSetupNewEvent();
        base.OnEnter();
    }

    /// <param name="data">What the map says about the battle.</param>
    /// <param name="finishCombat">A story that goes on after it.</param>
    /// <param name="isEndEvent">Whether the event is over with that.</param>
    public void OnSetupFixBattleEvent(FixEventData data, Action<bool>? finishCombat, bool isEndEvent)
    {
        var ui = GameplayMode.Provider.IngameUIController;
        ui.BlockStageEventView(GameplayMode.InThisRun(() =>
        {
            Execute(() => executeEventState.SetupFixedBattleEvent(data, finishCombat, isEndEvent));
            ui.UnlockStageEventView(null, Covering);
        }), Covering);
    }

    public FixEventData? FixedEventOf(int stage) => configFixEvent?.TryGetDataByStage(stage, out var data) == true ? data : null;

    protected override void OnEndStageEvent() => GameplayMode.OnEndStageEvent(FixedEventOf(GameplayMode.CurrentStage));
}
