using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>Begins the event that was chosen, and enters it again when the player comes back to it.</summary>
public sealed class CampaignExecuteEventState : IState
{
    /// <summary>Who lies in wait where the map names nobody.</summary>
    const int AnybodyElite = 1;

    static readonly SequenceQuestionData Quiz = new(
        IdActor: 34,
        ["odin_question_1", "odin_question_2", "odin_question_3"],
        [
            ["odin_answer_1_a", "odin_answer_1_b"], ["odin_answer_2_a", "odin_answer_2_b"],
            ["odin_answer_3_a", "odin_answer_3_b", "odin_answer_3_c", "odin_answer_3_d"],
        ],
        RightAnswerIndex: [0, 1, 0],
        ["odin_praise_1", "odin_praise_2", "odin_praise_3"], "odin_anwser_wrong");

    CamapignStageEventManager _parent = null!;

    public bool canTransitionToSelf => true;

    static StageEventController Registry => StageEventController.instance;

    public void Initialize(FSMSystem parent) => _parent = (CamapignStageEventManager)parent;

    /// <summary>Only once for each event: what it rolls here stays.</summary>
    public void SetupNewEvent(StageEventType eventType, int specialId)
    {
        var quests = QuestnAchievementController.instance;
        quests.Add(TaskType.ExecuteEvent, 1, true, (int)eventType);
        var group = StageEventIconCollection.GetGroupType(eventType, true);
        if (StageEventIconCollection.IsGroupEvent(group)) quests.Add(TaskType.EncounterEventGroup, 1, true, (int)group / (int)StageEventType.Blessing);
        ForgetOffer();
        switch (eventType)
        {
            case StageEventType.Ambushed:
                Registry.InitNewEvent(eventType, AnyElite());
                break;
            case StageEventType.CustomCampaign5:
                Registry.InitNewEvent(eventType, specialId, eventType, _parent);
                break;
            default:
                Registry.InitNewEvent(PlayedAs(eventType), specialId, eventType);
                break;
        }
        Remember(eventType);
    }

    public void SetupFixedBattleEvent(FixEventData data, Action<bool>? finishCombat, bool hasEndEvent)
    {
        ForgetOffer();
        var battle = data.specialId == 0 ? null : ConfigController.ConfigFixedBattleEvent.GetRecordByKeySearch(data.specialId);
        if (battle is { bgBattle.Length: > 0 }) _parent.GameplayMode.Provider.MapDataController.SetMapBG(battle.bgBattle, false);
        Registry.InitNewEvent(StageEventType.FixedBattle, battle, data.eventType, finishCombat, hasEndEvent);
        Remember(StageEventType.FixedBattle);
    }

    public void OnEnter(object[] data)
    {
        var mode = _parent.GameplayMode;
        var type = DataAPIController.GetData<StageEventType>(DataPath.EVENT_TYPE_STAGE_EVENT_DATA_PLAYER);
        if (type != StageEventType.FixedBattle) mode.TrySetBgCampaign();
        object?[] param = type switch
        {
            StageEventType.FixedBattle or StageEventType.Monster or StageEventType.EliteMonster or StageEventType.BossMonster => [mode],
            StageEventType.HiddenSpring => [mode.CurrentStage, mode.GoalStage],
            StageEventType.SequenceQuestionStory => [Quiz],
            _ => [type],
        };
        Registry.EnterEvent(PlayedAs(type), param);
    }

    public void OnEnterFromSameState(object[] data) => OnEnter(data);

    public void Dispose() => Registry.Dispose();

    /// <summary>Some events tell a story of their own in the same way.</summary>
    static StageEventType PlayedAs(StageEventType type) => type switch
    {
        StageEventType.MerchantCardOnly => StageEventType.Merchant,
        StageEventType.BlessingOfKnowledgeStory => type,
        _ => StageEventIconCollection.GetGroupType(type, false),
    };

    static void ForgetOffer() => DataAPIController.SetData(new List<CurrentStageEventSelectionData>(), DataPath.LIST_CURRENT_STAGE_EVENT_TO_SELECT);

    static void Remember(StageEventType type) => DataAPIController.SetData((float)type, DataPath.WORLD_INFO_CACHE_DATA, WorldInfoKey.LastEvent);

    int AnyElite()
    {
        int map = ConfigController.ConfigCampaignMap.GetRecordByKeySearch(_parent.GameplayMode.MapID)!.idMonsterCollection;
        var elites =
            MonsterGenerator.GetMonsterCollectionFromEnemyTier(EnemyTier.EliteMonster, ConfigController.ConfigMonsterCollection.GetRecordByKeySearch(map)!);
        return elites.Count > 0 ? UtilitiesFunction.GetRandomElementOfList(elites)!.id : AnybodyElite;
    }
}
