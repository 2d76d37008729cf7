using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Maps.Island;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save.NodeMapGen;
using Mythloom.Screens.Island;

namespace Mythloom.Screens.Run;

// The maps of a run and the end of a loop. Their screens are asked for by index.
public sealed partial class RunUI
{
    Action? _onPreviewMapAction;

    /// <summary>None outside the endless mode.</summary>
    public LoadedIsland? Island { get; private set; }

    /// <summary>Made when the first island is.</summary>
    public WorldMapLoadingScreenManager? mapLoadingManager { get; private set; }

    /// <summary>The island on which the next region is chosen.</summary>
    public EndlessMapViewSelectManager mapVisualizer =>
        RunScene.Current!.Views.GetView<MapSelectingUIContainer>(ViewIndex.MapSelectingView)!.worldMapManager;

    static IIngameViews Views => IngameViewUIManager.instance;

    public void SetPreviewMapButtonActive(bool isActive) => Buttons.btnPreviewMap.On = isActive;

    public void SetPreviewMapButtonAction(Action? action) => _onPreviewMapAction = action;

    /// <summary>The island is built beside the main thread. A seed that gives none is replaced by the next one.</summary>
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
        MakeRoomForMap();
        Views.OnSwitchView(ViewIndex.MapSelectingView, callback, Island, mapManager, isNewLoop);
    }

    public void HideEndlessMap()
    {
        SetPreviewMapButtonActive(true);
        if (Views.currentViewIndex == ViewIndex.MapSelectingView) Views.OnSwitchView(ViewIndex.EmptyView);
        if (PopupController.instance.IsActive(PopupIndex.WorldMapPreview)) PopupController.instance.HidePopup(PopupIndex.WorldMapPreview);
    }

    public void OnShowDungeonMap() => MakeRoomForMap();

    public void OnHideDungeonMap() => SetPreviewMapButtonActive(true);

    public void ShowEndLoopReward(EndLoopRewards rewards, Action? onShown) => Views.OnSwitchView(ViewIndex.EndLoopRewardView, onShown, rewards);

    public void ShowEndlessBanner(Action<bool> callback, int amount, List<int> pool) =>
        Views.OnSwitchView(ViewIndex.EndlessGachaView, null, callback, amount, pool, WorldInformation.instance!.CurrentStage);

    /// <summary>The map button. The world map opens over whatever view is current, but not over a dialogue or the merchant.</summary>
    public void OnPreviewEndlessMap()
    {
        if (_onPreviewMapAction is not null) _onPreviewMapAction();
        else if (Island is not null && !DialogueUIController.instance.IsShower && ExecuteEventState.RunningEvent != StageEventType.Merchant)
            PopupController.instance.ShowPopup(PopupIndex.WorldMapPreview, null, Island);
    }

    void MakeRoomForMap()
    {
        if (CombatController.instance is { isDispose: false } battle) battle.TemporaryHideHand();
        SetPreviewMapButtonActive(false);
    }
}
