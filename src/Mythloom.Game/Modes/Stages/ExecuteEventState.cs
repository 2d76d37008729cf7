using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>Begins the event that was chosen, and enters it again when the player comes back to it. A mode says what its events are handed.</summary>
public abstract class ExecuteEventState : IState
{
    /// <summary>Who lies in wait where the map names nobody.</summary>
    const int AnybodyElite = 1;

    /// <summary>Kept for the disposal: asking for the registry while the scene is taken down would make a new one that outlives it.</summary>
    StageEventController? _entered;

    /// <summary>None when no event is in progress.</summary>
    public static StageEventType RunningEvent => DataAPIController.GetData<StageEventType>(DataPath.EVENT_TYPE_STAGE_EVENT_DATA_PLAYER);

    public bool canTransitionToSelf => true;

    static StageEventController Registry => StageEventController.instance;

    public abstract void Initialize(FSMSystem parent);

    /// <summary>Only once for each event: quests hear of it, and what it rolls here stays.</summary>
    public virtual void SetupNewEvent(StageEventType eventType, int specialId)
    {
        var quests = QuestnAchievementController.instance;
        quests.Add(TaskType.ExecuteEvent, 1, true, (int)eventType);
        var group = StageEventIconCollection.GetGroupType(eventType, true);
        if (StageEventIconCollection.IsGroupEvent(group)) quests.Add(TaskType.EncounterEventGroup, 1, true, (int)group / (int)StageEventType.Blessing);
        SetupUnreported(eventType, SetupParameters(eventType, specialId));
    }

    public virtual void OnEnter(object[] data)
    {
        _entered = Registry;
        _entered.EnterEvent(PlayedAs(RunningEvent), EntryParameters(RunningEvent));
    }

    public void OnEnterFromSameState(object[] data) => OnEnter(data);

    public void Dispose() => _entered?.Dispose();

    /// <summary>What a new event is set up with.</summary>
    protected virtual object?[] SetupParameters(StageEventType type, int specialId) => [specialId, type];

    /// <summary>What an event is handed each time it is entered.</summary>
    protected virtual object?[] EntryParameters(StageEventType type) => [type];

    /// <summary>Sets up an event that the player did not choose, such as a boss.</summary>
    protected static void SetupUnreported(StageEventType type, params object?[] param)
    {
        DataAPIController.SetData(new List<CurrentStageEventSelectionData>(), DataPath.LIST_CURRENT_STAGE_EVENT_TO_SELECT);
        Registry.InitNewEvent(PlayedAs(type), param);
        DataAPIController.SetData((float)type, DataPath.WORLD_INFO_CACHE_DATA, WorldInfoKey.LastEvent);
    }

    /// <summary>The enemy of an ambush.</summary>
    protected static int AnyElite(int idMonsterCollection)
    {
        var collection = ConfigController.ConfigMonsterCollection.GetRecordByKeySearch(idMonsterCollection)!;
        var elites = MonsterGenerator.GetMonsterCollectionFromEnemyTier(EnemyTier.EliteMonster, collection);
        return elites.Count > 0 ? UtilitiesFunction.GetRandomElementOfList(elites)!.id : AnybodyElite;
    }

    /// <summary>Most story forms are played by the plain event.</summary>
    static StageEventType PlayedAs(StageEventType type) => type switch
    {
        StageEventType.MerchantCardOnly => StageEventType.Merchant,
        StageEventType.BlessingOfKnowledgeStory => type,
        _ => StageEventIconCollection.GetGroupType(type, false),
    };
}
