using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>Passes the endless mode's data to its events.</summary>
public sealed class EndlessExecuteEventState : ExecuteEventState
{
    EndlessStageEventManager _parent = null!;

    EndlessGameplayMode Mode => _parent.GameplayMode;

    public override void Initialize(FSMSystem parent) => _parent = (EndlessStageEventManager)parent;

    public override void SetupNewEvent(StageEventType eventType, int specialId)
    {
        DataAPIController.SetData(false, DataPath.CACHE_BOOL_FLAG, EndlessGameplayMode.WithoutEventKey(eventType));
        base.SetupNewEvent(eventType, specialId);
    }

    public static void SetupBossStage(int idMonster) => SetupUnreported(StageEventType.BossMonster, new(StageEventType.BossMonster, idMonster));

    protected override EventSetup SetupParameters(StageEventType type, int specialId) => new(type, type == StageEventType.Ambushed
        ? AnyElite(ConfigController.ConfigMapPools.GetRecordByKeySearch(Mode.MapID)!.idMonsterCollection)
        : specialId);

    protected override EventEntry EntryParameters(StageEventType type) =>
        new(type) { StagesLeft = DataEndlessModeAPI.STAGE_EACH_DIFF - Mode.GetLocalStage(Mode.CurrentStage) };
}
