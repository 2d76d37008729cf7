using Mythloom.Game.Modes;
using Mythloom.Game.Save.NodeMapGen;

namespace Mythloom.Game.Run;

// The world map, the dungeon's map, and the end of a loop.
public partial interface IIngameUI
{
    /// <summary>Only some modes have a map that can be looked at.</summary>
    void SetPreviewMapButtonActive(bool isActive);

    /// <summary>Takes the place of showing the world map when the map button is pressed.</summary>
    void SetPreviewMapButtonAction(Action? action);

    /// <summary>Builds the island under a node map, behind a loading screen.</summary>
    /// <param name="onReady">Hears the seed that was used: another one, if this one gives no island.</param>
    void LoadEndlessMap(NodeMap map, int seed, int loopLevel, Action<int> onReady);

    /// <summary>Lets the player choose the next map.</summary>
    /// <param name="callback">The world map is shown.</param>
    void OnShowEndlessMap(IWorldMapManager mapManager, bool isNewLoop, Action? callback);

    void HideEndlessMap();

    /// <summary>The dungeon's map has opened: hand and map button make room.</summary>
    void OnShowDungeonMap();

    void OnHideDungeonMap();

    /// <summary>Offers the rewards of a won loop, until the player leaves them and the run ends.</summary>
    /// <param name="onShown">The offer is on the screen.</param>
    void ShowEndLoopReward(EndLoopRewards rewards, Action? onShown);

    /// <summary>Offers the summons of a finished loop.</summary>
    /// <param name="callback">Hears true as they are granted, false if the player goes back without them.</param>
    void ShowEndlessBanner(Action<bool> callback, int amount, List<int> pool);
}
