using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>The offers of a campaign map: fixed and inserted events first, then random ones.</summary>
public sealed class CampaignSelectingEventState : SelectingEventState
{
    CamapignStageEventManager parent = null!;
    ConfigStageEventRecord campaignMapRecord = null!;

    protected override ConfigStageEventRecord Pools => campaignMapRecord;

    protected override string WeightsKey => nameof(CampaignSelectingEventState);

    public void SetMapRecord(ConfigCampaignMapRecord data) =>
        campaignMapRecord = ConfigController.ConfigStageEvent.GetRecordByKeySearch(data.mapEventPoolsID)!;

    public override void Initialize(FSMSystem parent)
    {
        this.parent = (CamapignStageEventManager)parent;
        base.Initialize(parent);
    }

    protected override void InitNewDataEvent(int stage)
    {
        var fixedEvent = parent.FixedEventOf(stage);
        if (fixedEvent is { eventType: not StageEventType.None })
        {
            Views.OnSwitchView(ViewIndex.EmptyView, Mode.InThisRun(() => OnEnterFixedEvent(fixedEvent)));
            return;
        }
        var offer = InsertedOn(stage);
        CompleteOffer(offer, convertsRepeats: offer.Count != Offers);
        CampaignGameplayMode.ShowMapDialogue(fixedEvent?.keyDialogue, Mode.InThisRun(ShowOffer));
    }

    /// <summary>Only maps with fixed events have inserted ones. If all choices are battles, they have different enemies.</summary>
    List<CurrentStageEventSelectionData> InsertedOn(int stage)
    {
        List<CurrentStageEventSelectionData> offer = [];
        if (parent is not { configFixEvent: not null, insertedEventData: { } map } || !map.TryGetDataByStage(stage, out var inserted)) return offer;
        foreach (var entry in inserted.listInsertedEvent)
        {
            var type = StageEventIconCollection.GetTypeFromGroup(entry.StageEventType);
            offer.Add(new(type, entry.SpeicalId == 0 ? EnemyFor(type, offer.ConvertAll(other => other.specialID)) : entry.SpeicalId, true));
        }
        return offer;
    }

    void OnEnterFixedEvent(FixEventData data) => CampaignGameplayMode.ShowMapDialogue(data.keyDialogue, Mode.InThisRun(() =>
    {
        if (data.eventType is StageEventType.FixedBattle or StageEventType.Monster or StageEventType.EliteMonster)
            parent.OnSetupFixBattleEvent(data, null, false);
        else parent.OnEnterNewEvent(data.eventType, data.specialId);
    }), isSaved: true);
}
