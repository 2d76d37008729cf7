using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Maps.Island;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save.NodeMapGen;
using Mythloom.Screens.Endless;
using Mythloom.Screens.Island;

namespace Mythloom.Screens.Run;

// The maps of a run and the end of a loop, whose screens are opened by their index.
public sealed partial class RunUI
{
    Action? _onPreviewMapAction;

    /// <summary>Null outside the endless mode.</summary>
    public LoadedIsland? Island { get; private set; }

    /// <summary>Created together with the first island.</summary>
    public WorldMapLoadingScreenManager? mapLoadingManager { get; private set; }

    /// <summary>The map on which the next region is chosen.</summary>
    public EndlessMapViewSelectManager mapVisualizer =>
        RunScene.Current!.Views.GetView<MapSelectingUIContainer>(ViewIndex.MapSelectingView)!.worldMapManager;

    static IIngameViews Views => IngameViewUIManager.instance;

    public void SetPreviewMapButtonActive(bool isActive) => Buttons.ShowsMap = isActive;

    public void SetPreviewMapButtonAction(Action? action) => _onPreviewMapAction = action;

    /// <summary>Creates the island on another thread. If the seed yields no valid island, the next seed is used.</summary>
    public void LoadEndlessMap(NodeMap map, int seed, int loopLevel, Action<int> onReady)
    {
        (mapLoadingManager ??= Add(new WorldMapLoadingScreenManager())).Show(Build, Retry, () => onReady(seed));

        async Task Build()
        {
            var built = await Jobs.Run(() => new Map(map, seed));
            if (!Alive) return;
            Island = new(built.Graph, map, loopLevel);
            mapVisualizer.Init(Island.Graph, map, loopLevel);
            await mapVisualizer.Prepare();
        }

        void Retry(Exception failure)
        {
            Log.Exception(failure, $"Failed to generate map with seed {seed}");
            seed = unchecked(seed + 1);
        }
    }

    public void OnShowEndlessMap(IWorldMapManager mapManager, bool isNewLoop, Action? callback)
    {
        CloseForMap();
        Views.OnSwitchView(new MapSelectingParam(Island!, mapManager, isNewLoop), callback);
    }

    public void HideEndlessMap()
    {
        SetPreviewMapButtonActive(true);
        if (Views.currentViewIndex == ViewIndex.MapSelectingView) Views.OnSwitchView(ViewIndex.EmptyView);
        if (PopupController.instance.IsActive(PopupIndex.WorldMapPreview)) PopupController.instance.HidePopup(PopupIndex.WorldMapPreview);
    }

    public void OnShowDungeonMap() => CloseForMap();

    public void OnHideDungeonMap() => SetPreviewMapButtonActive(true);

    public void ShowEndLoopReward(EndLoopRewards rewards, Action? onShown) => Views.OnSwitchView(new EndLoopRewardParam(rewards), onShown);

    public void ShowEndlessBanner(Action<bool> callback, int amount, List<int> pool, int price) =>
        Views.OnSwitchView(new EndlessGachaParam(callback, amount, pool, WorldInformation.instance!.CurrentStage, price));

    /// <summary>Handles the map button. The world map can be opened above any view except a dialogue or the merchant.</summary>
    public void OnPreviewEndlessMap()
    {
        if (_onPreviewMapAction is not null) _onPreviewMapAction();
        else if (Island is not null && !DialogueUIController.instance.IsShower && ExecuteEventState.RunningEvent != StageEventType.Merchant)
            PopupController.instance.ShowPopup(Island);
    }

    void CloseForMap()
    {
        if (CombatController.instance is { isDispose: false } battle) battle.TemporaryHideHand();
        SetPreviewMapButtonActive(false);
    }
}
