using Mythloom.Game.App;
using Mythloom.Game.Run;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Island;

/// <summary>The island on which the player chooses the way, and who receives the choice.</summary>
public sealed record MapSelectingParam(LoadedIsland Island, IWorldMapManager Manager, bool IsNewLoop)
    : ViewParam<MapSelectingParam>(ViewIndex.MapSelectingView);

/// <summary>The view for choosing the next region.</summary>
public sealed class MapSelectingUIContainer : BaseView, IViewWith<MapSelectingParam>
{
    IWorldMapManager? _manager;
    bool _isNewLoop;

    public MapSelectingUIContainer()
    {
        canTransitionToSelf = true;
        Add(worldMapManager);
    }

    public EndlessMapViewSelectManager worldMapManager { get; } = new();

    public void OnSetup(MapSelectingParam param)
    {
        var island = param.Island;
        (_manager, _isNewLoop) = (param.Manager, param.IsNewLoop);
        worldMapManager.Init(island.Graph, island.NodeMap, island.LoopCount);
    }

    public override void OnShowView(Action? callBack)
    {
        Alpha = 1;
        worldMapManager.OnShow(_manager, _isNewLoop, callBack);
    }

    public override void OnHideView(Action callBack) => this.TweenAlpha(0, Timing.Panel.Seconds).OnCompleted(callBack);

    public override void OnReopen(Action? callBack) => OnShowView(callBack);
}
