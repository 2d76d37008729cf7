using Mythloom.Game.Config;
using Mythloom.Game.Events;

namespace Mythloom.Game.Modes;

/// <summary>Passes the campaign's data to its events, and starts its fixed battles.</summary>
public sealed class CampaignExecuteEventState : ExecuteEventState
{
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

    CampaignGameplayMode Mode => _parent.GameplayMode;

    public override void Initialize(FSMSystem parent) => _parent = (CamapignStageEventManager)parent;

    public void SetupFixedBattleEvent(FixEventData data, Action<bool>? finishCombat, bool hasEndEvent)
    {
        var battle = data.specialId == 0 ? null : ConfigController.ConfigFixedBattleEvent.GetRecordByKeySearch(data.specialId);
        if (battle is { bgBattle.Length: > 0 }) Mode.Provider.MapDataController.SetMapBG(battle.bgBattle, false);
        SetupUnreported(StageEventType.FixedBattle, new(data.eventType) { Battle = new(battle, finishCombat, hasEndEvent) });
    }

    public override void OnEnter()
    {
        if (RunningEvent != StageEventType.FixedBattle) Mode.TrySetBgCampaign();
        base.OnEnter();
    }

    protected override EventSetup SetupParameters(StageEventType type, int specialId) => new(type, type == StageEventType.Ambushed
        ? AnyElite(ConfigController.ConfigCampaignMap.GetRecordByKeySearch(Mode.MapID)!.idMonsterCollection)
        : specialId);

    protected override EventEntry EntryParameters(StageEventType type) => new(type) { StagesLeft = Mode.GoalStage - Mode.CurrentStage, Questions = Quiz };
}
