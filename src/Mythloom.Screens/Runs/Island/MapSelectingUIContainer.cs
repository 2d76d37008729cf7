using Mythloom.Game.App;
using Mythloom.Game.Run;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Island;

/// <summary>The view for choosing the next region. Opened with the island, the manager, and whether the loop is new.</summary>
public sealed class MapSelectingUIContainer : BaseView
{
    IWorldMapManager? _manager;
    bool _isNewLoop;

    public MapSelectingUIContainer()
    {
        canTransitionToSelf = true;
        Add(worldMapManager);
    }

    public EndlessMapViewSelectManager worldMapManager { get; } = new();

    public override void OnSetup(params object[] param)
    {
        var island = (LoadedIsland)param[0];
        (_manager, _isNewLoop) = ((IWorldMapManager)param[1], (bool)param[2]);
        worldMapManager.Init(island.Graph, island.NodeMap, island.LoopCount);
    }

    public override void OnShowView(Action? callBack)
    {
        Alpha = 1;
        worldMapManager.OnShow(_manager, _isNewLoop, callBack);
    }

    public override void OnHideView(Action callBack) => this.TweenAlpha(0, Timing.Panel.Seconds).OnCompleted(callBack);

    public override void OnReopen(Action? callBack, params object[] param)
    {
        OnSetup(param);
        OnShowView(callBack);
    }
}
