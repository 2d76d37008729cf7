using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>Starts the chosen event, or resumes it. Each mode determines which data its events receive.</summary>
public abstract class ExecuteEventState : IState
{
    /// <summary>The elite used if the map names none.</summary>
    const int AnybodyElite = 1;

    /// <summary>Stored for the disposal, because accessing the singleton while the scene is being removed would create a new one.</summary>
    StageEventController? _entered;

    /// <summary>None if no event is in progress.</summary>
    public static StageEventType RunningEvent => DataAPIController.GetData<StageEventType>(DataPath.EVENT_TYPE_STAGE_EVENT_DATA_PLAYER);

    public bool canTransitionToSelf => true;

    static StageEventController Registry => StageEventController.instance;

    public abstract void Initialize(FSMSystem parent);

    /// <summary>Called only once per event, because quests count it and its random results must not change.</summary>
    public virtual void SetupNewEvent(StageEventType eventType, int specialId)
    {
        var quests = QuestnAchievementController.instance;
        quests.Add(TaskType.ExecuteEvent, 1, true, (int)eventType);
        var group = StageEventIconCollection.GetGroupType(eventType, true);
        if (StageEventIconCollection.IsGroupEvent(group)) quests.Add(TaskType.EncounterEventGroup, 1, true, (int)group / (int)StageEventType.Blessing);
        SetupUnreported(eventType, SetupParameters(eventType, specialId));
    }

    public virtual void OnEnter()
    {
        _entered = Registry;
        _entered.EnterEvent(PlayedAs(RunningEvent), EntryParameters(RunningEvent));
    }

    public void OnEnterFromSameState() => OnEnter();

    public void Dispose() => _entered?.Dispose();

    protected virtual EventSetup SetupParameters(StageEventType type, int specialId) => new(type, specialId);

    protected virtual EventEntry EntryParameters(StageEventType type) => new(type);

    /// <summary>Sets up an event that the player didn't choose, such as a boss, without reporting it to the quests.</summary>
    protected static void SetupUnreported(StageEventType type, EventSetup setup)
    {
        DataAPIController.SetData(new List<CurrentStageEventSelectionData>(), DataPath.LIST_CURRENT_STAGE_EVENT_TO_SELECT);
        Registry.InitNewEvent(PlayedAs(type), setup);
        DataAPIController.SetData((float)type, DataPath.WORLD_INFO_CACHE_DATA, WorldInfoKey.LastEvent);
    }

    /// <summary>The enemy of an ambush.</summary>
    protected static int AnyElite(int idMonsterCollection)
    {
        var collection = ConfigController.ConfigMonsterCollection.GetRecordByKeySearch(idMonsterCollection)!;
        var elites = MonsterGenerator.GetMonsterCollectionFromEnemyTier(EnemyTier.EliteMonster, collection);
        return elites.Count > 0 ? UtilitiesFunction.GetRandomElementOfList(elites)!.id : AnybodyElite;
    }

    /// <summary>Most story versions use the normal event.</summary>
    static StageEventType PlayedAs(StageEventType type) => type switch
    {
        StageEventType.MerchantCardOnly => StageEventType.Merchant,
        StageEventType.BlessingOfKnowledgeStory => type,
        _ => StageEventIconCollection.GetGroupType(type, false),
    };
}
