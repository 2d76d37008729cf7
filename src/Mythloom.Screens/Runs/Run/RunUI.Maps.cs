using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save.NodeMapGen;

namespace Mythloom.Screens.Run;

// The maps of a run and the end of a loop. Their screens are asked for by index.
public sealed partial class RunUI
{
    Action? _onPreviewMapAction;

    static IIngameViews Views => IngameViewUIManager.instance;

    public void SetPreviewMapButtonActive(bool isActive) => Buttons.btnPreviewMap.On = isActive;

    public void SetPreviewMapButtonAction(Action? action) => _onPreviewMapAction = action;

    public void LoadEndlessMap(NodeMap map, int seed, int loopLevel, Action<int> onReady) => onReady(seed);

    public void OnShowEndlessMap(IWorldMapManager mapManager, bool isNewLoop, Action? callback)
    {
        MakeRoomForMap();
        Views.OnSwitchView(ViewIndex.MapSelectingView, callback, mapManager, isNewLoop);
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
        else if (!DialogueUIController.instance.IsShower && ExecuteEventState.RunningEvent != StageEventType.Merchant)
            PopupController.instance.ShowPopup(PopupIndex.WorldMapPreview);
    }

    void MakeRoomForMap()
    {
        if (CombatController.instance is { isDispose: false } battle) battle.TemporaryHideHand();
        SetPreviewMapButtonActive(false);
    }
}
