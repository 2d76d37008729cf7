using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Maps.NodeMapGen;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Node = Mythloom.Game.Save.NodeMapGen.Node;

namespace Mythloom.Game.Modes;

/// <summary>Moving from stage to stage and from map to map.</summary>
public sealed partial class EndlessGameplayMode
{
    /// <summary>The last stage of the previous loop.</summary>
    int LoopBase => GetLoopLevel() * LoopLength;

    /// <summary>
    /// The phase stays <see cref="GameplayState.Initialize"/> until the first map is entered, because the results of the start actions are not saved
    /// before.
    /// </summary>
    public override void OnEnterCoreLoop()
    {
        if (EndlessSelectMapManager.StoredState == EndlessMapData.State.Selected)
        {
            EnterStage();
            return;
        }
        currentStateEmum = GameplayState.SelectMap;
        GotoState(selectMapState);
    }

    /// <param name="isForce">Whether the run jumps to the first stage of the node's layer, as through the secret gate.</param>
    public void OnSelectMap(Node node, bool isForce)
    {
        if (IsOver) return;

        // The game was closed between the choice and the map's first stage: everything is saved already.
        if (node.Equals(World.CurrentWorldMap!.GetCurrent()))
        {
            EnterStage();
            return;
        }
        if (node.IdNode == MapGeneration.GoalMap)
        {
            GoStraightToFinalBoss();
            return;
        }
        MoveTo(node);
        if (isForce || GameManager.isDummyModeOn && node.Point.y > 0) JumpTo(FirstStageOf(node));
        EnterMap(ConfigController.ConfigMap.GetRecordByKeySearch(node.IdNode)!);
        Ui.HideEndlessMap();
        EnterStage();
    }

    /// <summary>The enhancement level that enemies have when the run comes to a region.</summary>
    public int GetMonsterEnhanceLevel(Node region)
    {
        int stage = LoopBase + Math.Min(region.Point.y * MapGeneration.StagesPerLayer + 1, LoopLength);
        return Difficulty.monsterInitEnhance + LevelAt(stage, GameConfig.instance.StageToEnhance);
    }

    public void InitMapData(ConfigMapRecord record)
    {
        Provider.MapDataController.Init(record);
        EnteredMap?.Invoke(record);
        Ui.InitMonsterPassive(record.mapCurse, GetLoopLevel());
        Ui.SetMapCampaign($"map_{record.id:00}_name");
        var (stage, goal) = (GetLocalStage(CurrentStage), GetLocalStage(GoalStage));
        Ui.SetMap(stage, Math.Min(World.CurrentMapCoord!.Point.y * MapGeneration.StagesPerLayer, stage - 1), goal);
    }

    public override void OnFinishSpecialEvent()
    {
        if (!IsOver) GoTo(GameplayState.StageEvent);
    }

    public override void OnEnterNewStage()
    {
        int hero = World.IdCharacter;
        string key = $"{(int)KeyEvent.BestStageOfHero}{hero}";
        if (DataAPIController.GetData<int>(DataPath.CACHE_INT_FLAG, key) < CurrentStage)
        {
            DataAPIController.SetData(CurrentStage, DataPath.CACHE_INT_FLAG, key);
            Quests.Set(TaskType.BeatStageWithCharacter, CurrentStage, true, hero);
        }
        base.OnEnterNewStage();
    }

    /// <summary>Called when the event of a stage is over.</summary>
    public void OnEndStageEvent()
    {
        OnEnterNewStage();
        enhanceMonsterState.TryUnlockPassive(CurrentStage);
        DataAPIController.SetData(CurrentStage, DataPath.CURRENT_STAGE_ADVENTURE_DATA);
        if (CurrentStage > GoalStage) EndMap();
        else EnterStage();
    }

    protected override void FinishStageEvent() => stageManager.OnExitExecuteEvent();

    /// <summary>Runs the pending actions, then a special event, unless the map's boss comes next.</summary>
    void EnterStage()
    {
        if (Phase == GameplayState.Initialize)
        {
            BeginCoreLoop(GameplayState.SpecialEvent, specialEventState);
            return;
        }
        var phase = CurrentStage == GoalStage ? GameplayState.StageEvent : GameplayState.SpecialEvent;
        SetPhase(phase);
        WorldInformation.ActivePendingAction(InThisRun(() => GoTo(phase)));
    }

    void MoveTo(Node node)
    {
        World.CurrentWorldMap!.path.Add(node);
        DataAPIController.SetData(World.CurrentWorldMap.Clone(), DataPath.CURRENT_ENDLESS_NODE_MAP);
        World.SetCurrentMapCoord(node);
    }

    void EnterMap(ConfigMapRecord map)
    {
        MapID = map.id;
        // The last stage of a loop is the final boss.
        GoalStage = Math.Min(GoalStage + map.mapDuration, LoopBase + LoopLength - 1);
        StoreMap();
        var unlocked = DataAPIController.GetData<List<int>>(DataPath.UNLOCKED_MAP_ID);
        DataAPIController.SetData(unlocked.Union([map.id]).ToList(), DataPath.UNLOCKED_MAP_ID);
        InitMapData(map);
    }

    void EndMap()
    {
        Ui.InitMonsterPassive(null, GetLoopLevel());
        EndlessSelectMapManager.StoredState = EndlessMapData.State.Selecting;
        GoTo(GameplayState.SelectMap);
    }

    /// <summary>A jump to the last layer of maps arrives one stage earlier, so that its map has the normal length.</summary>
    int FirstStageOf(Node node) => LoopBase + (node.IdNode == MapGeneration.GoalMap
        ? LoopLength
        : Math.Min(node.Point.y * MapGeneration.StagesPerLayer + 1, (MapGeneration.GoalLayer - 1) * MapGeneration.StagesPerLayer));

    /// <summary>Leaves the current stage without counting it.</summary>
    void JumpTo(int stage)
    {
        stageManager.CancelEvent();
        DataAPIController.ChangeAmountIntData(stage - CurrentStage, DataPath.SKIPPED_STAGES_ENDLESS_MODE, true);
        DataAPIController.SetData(stage, DataPath.CURRENT_STAGE_ADVENTURE_DATA);
        World.SetCurrentStage(stage);
        GoalStage = stage - 1;
        (DiffLevel, MonsterEnhanceLevel) = (GetDiffLevel(), GetMonsterEnhanceLevel());
    }

    void StoreMap()
    {
        DataAPIController.SetData(GoalStage, DataPath.CURRENT_GOAL_STAGE_ENDLESS_MODE);
        DataAPIController.SetData(MapID, DataPath.CURRENT_ENDLESS_MAP_ID);
    }

    /// <summary>Restores the background with which the run was left.</summary>
    void RestoreMap()
    {
        if (MapID == FinalMap) InitFinalMap();
        else if (Map is { } map) InitMapData(map);
        else
        {
            Provider.MapDataController.Init(ConfigController.ConfigMap.GetRecordByKeySearch(MapGeneration.GetLoopMap(GetLoopLevel() + 1))!);
            Ui.SetActiveStage(false);
        }
    }
}
