using Mythloom.Game.Config;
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

    public static void SetupBossStage(int idMonster) => SetupUnreported(StageEventType.BossMonster, idMonster, StageEventType.BossMonster);

    protected override object?[] SetupParameters(StageEventType type, int specialId) => type == StageEventType.Ambushed
        ? [AnyElite(ConfigController.ConfigMapPools.GetRecordByKeySearch(Mode.MapID)!.idMonsterCollection)]
        : base.SetupParameters(type, specialId);

    protected override object?[] EntryParameters(StageEventType type) => type == StageEventType.HiddenSpring
        ? [Mode.GetLocalStage(Mode.CurrentStage), DataEndlessModeAPI.STAGE_EACH_DIFF]
        : base.EntryParameters(type);
}
