using Mythloom.Game.Maps.NodeMapGen;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Save.NodeMapGen;
using Node = Mythloom.Game.Save.NodeMapGen.Node;

namespace Mythloom.Game.Modes;

/// <summary>Generates the world map of a loop or restores the saved one, and lets the player choose the next map.</summary>
public sealed class EndlessSelectMapManager : EndlessState, IWorldMapManager
{
    Action? _onInited;

    /// <summary>Raised when the world map is visible and waits for a choice. Used by its tutorial.</summary>
    public static event Action? MapShown;

    /// <summary>Whether the saved world map was restored, or there was none.</summary>
    public bool IsInited { get; private set; }

    public static EndlessMapData.State StoredState
    {
        get => DataAPIController.GetData<EndlessMapData.State>(DataPath.CURRENT_SELECT_MAP_STATE);
        set => DataAPIController.SetData(value, DataPath.CURRENT_SELECT_MAP_STATE);
    }

    WorldInformation World => parent.Provider.WorldInformation;

    public override void Initialize(FSMSystem parent)
    {
        base.Initialize(parent);
        var stored = DataAPIController.GetData<EndlessMapData>(DataPath.CURRENT_ENDLESS_MAP_DATA);
        if (stored.nodeMap is not { } map)
        {
            IsInited = true;
            return;
        }
        World.SetMap(map);
        Load(map, stored.mapVisualSeed, () =>
        {
            IsInited = true;
            _onInited?.Invoke();
        });
    }

    public void WhenInited(Action then)
    {
        if (IsInited) then();
        else _onInited += then;
    }

    public override void OnEnter()
    {
        Ui.UnlockStageEventView(null, Uncovering);
        Ui.SetActiveStage(false);
        if (StoredState == EndlessMapData.State.InitNewLoop) OnEnterInitNewLoopState();
        else if (StoredState == EndlessMapData.State.Selected && World.CurrentMapCoord is { } chosen) parent.OnSelectMap(chosen, isForce: false);
        else
        {
            World.OnLeaveMap();
            OnEnterSelectState(isNewLoop: false);
        }
    }

    public EndlessMapData OnInitNewLoopData() => new()
    {
        currentMapID = -1,
        nodeMap = MapGeneration.Gen(parent.GetLoopLevel() + 1),
        mapVisualSeed = Chance.Range(0, int.MaxValue),
        state = EndlessMapData.State.Selecting,
    };

    public void OnSelectMap(Node node)
    {
        // Ignores a second press.
        if (parent.IsOver || StoredState != EndlessMapData.State.Selecting) return;

        StoredState = EndlessMapData.State.Selected;
        parent.OnSelectMap(node, isForce: false);
    }

    public bool IsWalkable(bool isNextNeghbor, Point? currentPoint, Point nodePoint) => isNextNeghbor;

    void OnEnterInitNewLoopState()
    {
        var record = OnInitNewLoopData();
        DataAPIController.SetData(record.Clone(), DataPath.CURRENT_ENDLESS_MAP_DATA);
        World.SetMap(record.nodeMap!, isNewLoop: true);
        Load(record.nodeMap!, record.mapVisualSeed, () => OnEnterSelectState(isNewLoop: true));
    }

    /// <summary>If no island can be generated from the seed, the screen uses another one, which is saved instead.</summary>
    void Load(NodeMap map, int seed, Action then) => Ui.LoadEndlessMap(map, seed, parent.GetLoopLevel(), used =>
    {
        if (parent.IsOver) return;

        if (used != seed) DataAPIController.SetData(used, DataPath.MAP_VISUAL_SEED);
        then();
    });

    void OnEnterSelectState(bool isNewLoop) => Ui.OnShowEndlessMap(this, isNewLoop, parent.InThisRun(static () => MapShown?.Invoke()));
}
