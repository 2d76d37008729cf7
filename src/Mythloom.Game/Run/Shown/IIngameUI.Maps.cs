using Mythloom.Game.Modes;
using Mythloom.Game.Save.NodeMapGen;

namespace Mythloom.Game.Run;

// The world map, the dungeon's map, and the end of a loop.
public partial interface IIngameUI
{
    /// <summary>Shows or hides the map button, for modes that have a map.</summary>
    void SetPreviewMapButtonActive(bool isActive);

    /// <summary>Replaces the action of the map button, which is to show the world map.</summary>
    void SetPreviewMapButtonAction(Action? action);

    /// <summary>Generates the island for a node map, behind a loading screen.</summary>
    /// <param name="onReady">Receives the seed that was used, which differs if no island could be generated from the given one.</param>
    void LoadEndlessMap(NodeMap map, int seed, int loopLevel, Action<int> onReady);

    /// <summary>Lets the player choose the next map.</summary>
    /// <param name="callback">Called when the world map is visible.</param>
    void OnShowEndlessMap(IWorldMapManager mapManager, bool isNewLoop, Action? callback);

    void HideEndlessMap();

    /// <summary>Called when the dungeon's map opens: hides the hand and the map button.</summary>
    void OnShowDungeonMap();

    void OnHideDungeonMap();

    /// <summary>Offers the rewards of a completed loop until the player leaves, which ends the run.</summary>
    /// <param name="onShown">Called when the offer is visible.</param>
    void ShowEndLoopReward(EndLoopRewards rewards, Action? onShown);

    /// <summary>Offers the summons of a completed loop.</summary>
    /// <param name="callback">Receives true when the summons were granted, false if the player went back.</param>
    /// <param name="price">In feathers; 0 if they are free.</param>
    void ShowEndlessBanner(Action<bool> callback, int amount, List<int> pool, int price);
}
