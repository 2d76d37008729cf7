using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>Offers events for the next stage: those that the map puts there, and others by weight. What was chosen comes up less often afterwards.</summary>
public sealed class CampaignSelectingEventState : IState, ISelectingEventState
{
    const int Offers = 3;
    const float Uncovering = .5f;

    readonly IStageEventConvertRule convertRule = new CommonStageEventConvertRule();
    CamapignStageEventManager parent = null!;
    List<CurrentStageEventSelectionData> lsCurrentStageEvent = [];
    ConfigStageEventRecord campaignMapRecord = null!;

    /// <summary>The events that can come up now; none before the first offer.</summary>
    List<StageEventSourceData>? listStageData;

    UnstableWeightSystem<StageEventType>? unstableWeightSystem;

    /// <summary>From here on others can come up.</summary>
    int nextStage;

    public bool canTransitionToSelf => false;

    IIngameViews Views => parent.GameplayMode.Provider.IngameViewUIManager;

    public void SetMapRecord(ConfigCampaignMapRecord data) =>
        campaignMapRecord = ConfigController.ConfigStageEvent.GetRecordByKeySearch(data.mapEventPoolsID)!;

    public void Initialize(FSMSystem parent)
    {
        this.parent = (CamapignStageEventManager)parent;
        Views.InitView(ViewIndex.StageEventSelectingView, this);
        nextStage = DataAPIController.GetData<int>(DataPath.STAGE_TO_CHANCE_WEIGHT_STAGE_EVENT);
    }

    public void OnEnter(object[] data)
    {
        parent.GameplayMode.Provider.IngameUIController.UnlockStageEventView(null, Uncovering);
        lsCurrentStageEvent = DataAPIController.GetData<List<CurrentStageEventSelectionData>>(DataPath.LIST_CURRENT_STAGE_EVENT_TO_SELECT);
        int stage = parent.GameplayMode.CurrentStage;
        if (listStageData is null || stage >= nextStage) SetupRandomEvent(stage, stage >= nextStage);
        if (lsCurrentStageEvent.Count == 0) InitNewDataEvent(stage);
        else ShowOffer();
    }

    public CurrentStageEventSelectionData? OnSelect(int index)
    {
        if (lsCurrentStageEvent.ElementAtOrDefault(index) is not { } chosen) return null;
        switch (chosen.stageEventType)
        {
            case StageEventType.Block:
                return null;
            case StageEventType.ConvertReward:
                return TakeMoney(chosen);
            default:
                // A second press comes too late.
                lsCurrentStageEvent = [];
                Views.OnSwitchView(ViewIndex.EmptyView, parent.GameplayMode.InThisRun(() =>
                {
                    if (!chosen.isInserted) ChangeWeight(chosen.stageEventType);
                    parent.OnEnterNewEvent(chosen.stageEventType, chosen.specialID);
                }));
                return null;
        }
    }

    void ShowOffer() => Views.OnSwitchView(ViewIndex.StageEventSelectingView, null, lsCurrentStageEvent);

    /// <param name="isReachedLimite">The weights of these events begin anew; else a run that was left goes on with its own.</param>
    void SetupRandomEvent(int stage, bool isReachedLimite)
    {
        var pool = campaignMapRecord.GetPoolByStage(stage, out nextStage);
        var stored = DataAPIController.GetData<List<float>?>(DataPath.ADVENTURE_UNSTABLE_WEIGHT, nameof(CampaignSelectingEventState));
        unstableWeightSystem?.Dispose();
        var events = listStageData = ConfigController.ConfigStageEventSource.GetRecordByKeySearch(pool.idSource)!.data;
        unstableWeightSystem =
            new(nameof(CampaignSelectingEventState), place => events[place].eventType, type => events.FindIndex(entry => entry.eventType == type));
        if (isReachedLimite) DataAPIController.SetData(nextStage, DataPath.STAGE_TO_CHANCE_WEIGHT_STAGE_EVENT);
        bool isGoingOn = !isReachedLimite && stored?.Count >= events.Count;
        unstableWeightSystem.AddIntoSourceList(isGoingOn ? stored! : events.ConvertAll(entry => entry.initWeight));
    }

    void InitNewDataEvent(int stage)
    {
        DataAPIController.SetData(0f, DataPath.WORLD_INFO_CACHE_DATA, WorldInfoKey.LuckyMoney);
        var fixedEvent = parent.FixedEventOf(stage);
        if (fixedEvent is { eventType: not StageEventType.None })
        {
            Views.OnSwitchView(ViewIndex.EmptyView, parent.GameplayMode.InThisRun(() => OnEnterFixedEvent(fixedEvent)));
            return;
        }
        var offer = InsertedOn(stage);
        bool isAllInserted = offer.Count == Offers;
        while (offer.Count < Offers)
        {
            var type = unstableWeightSystem!.GetRandomFromList();
            offer.Add(new(type, EnemyFor(type), false));
        }
        if (!isAllInserted) convertRule.Convert(offer);
        lsCurrentStageEvent = offer;
        StoreOffer();
        CampaignGameplayMode.Tell(fixedEvent?.keyDialogue, parent.GameplayMode.InThisRun(ShowOffer));
    }

    /// <summary>Maps that force nothing insert nothing either. A choice of fights is one between different enemies.</summary>
    List<CurrentStageEventSelectionData> InsertedOn(int stage)
    {
        List<CurrentStageEventSelectionData> offer = [];
        if (parent.configFixEvent is null) return offer;
        foreach (var entry in parent.insertedEventData?.data.Find(entry => entry.stage == stage)?.listInsertedEvent ?? [])
        {
            var type = StageEventIconCollection.GetTypeFromGroup(entry.StageEventType);
            offer.Add(new(type, entry.SpeicalId == 0 ? EnemyFor(type, offer.ConvertAll(other => other.specialID)) : entry.SpeicalId, true));
        }
        return offer;
    }

    /// <summary>0 for all that isn't a battle.</summary>
    int EnemyFor(StageEventType type, params ICollection<int> offered)
    {
        var people = parent.GameplayMode.Provider.MapDataController.MonsterGenerator!;
        return type switch
        {
            StageEventType.Monster => people.GetEnemyID(EnemyTier.Monster, offered),
            StageEventType.EliteMonster => people.GetEnemyID(EnemyTier.EliteMonster, offered),
            _ => 0,
        };
    }

    void OnEnterFixedEvent(FixEventData data) => CampaignGameplayMode.Tell(data.keyDialogue, parent.GameplayMode.InThisRun(() =>
    {
        if (data.eventType is StageEventType.FixedBattle or StageEventType.Monster or StageEventType.EliteMonster)
            parent.OnSetupFixBattleEvent(data, null, false);
        else parent.OnEnterNewEvent(data.eventType, data.specialId);
    }), isSaved: true);

    /// <summary>The weight that an event loses goes to the others, each by its part.</summary>
    void ChangeWeight(StageEventType type)
    {
        if (listStageData!.Find(entry => entry.eventType == type) is not { } chosen)
        {
            Log.Warning($"{type} is not among the events that can come up now.");
            return;
        }
        var others = listStageData.FindAll(entry => entry.eventType != type);
        float rest = others.Sum(entry => entry.distributaryWeight);
        if (rest <= 0) return;
        unstableWeightSystem!.Change(type, weight => weight - chosen.weightFactor);
        foreach (var other in others) unstableWeightSystem.Change(other.eventType, weight => weight + chosen.weightFactor * other.distributaryWeight / rest);
    }

    /// <summary>The offer stays, and the player may choose something else.</summary>
    CurrentStageEventSelectionData? TakeMoney(CurrentStageEventSelectionData chosen)
    {
        if (chosen.specialID == 0) return null;
        var services = parent.GameplayMode.Provider;
        List<Item> money = [];
        foreach (var (type, amount) in services.RewardController.GetRewardStageEvent(chosen.specialID))
        {
            services.IngameUIController.SetCurrency(type, DataAdventureAPI.ChangeCurrency(type, amount));
            money.Add(Item.Currency(type, amount));
        }
        DataAPIController.SetData(1f, DataPath.WORLD_INFO_CACHE_DATA, WorldInfoKey.LuckyMoney);
        chosen.specialID = 0;
        StoreOffer();
        AudioController.instance.PlayAudioCueSO("SFX_CHIMES_1");
        IRunView.Current.ShowRewards(money, null);
        return chosen;
    }

    /// <summary>The save gets entries of its own.</summary>
    void StoreOffer() => DataAPIController.SetData(lsCurrentStageEvent.ConvertAll(entry => entry.Clone()), DataPath.LIST_CURRENT_STAGE_EVENT_TO_SELECT);
}
