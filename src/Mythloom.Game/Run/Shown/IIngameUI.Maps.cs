namespace Mythloom.Game.Run;

// The world map, the dungeon's map, and the end of a loop.
public partial interface IIngameUI
{
    /// <summary>Only some modes have a map that can be looked at.</summary>
    void SetPreviewMapButtonActive(bool isActive);

    /// <summary>Takes the place of showing the world map when the map button is pressed.</summary>
    void SetPreviewMapButtonAction(Action? action);

    /// <summary>Lets the player choose the next map.</summary>
    /// <param name="callback">The world map is shown.</param>
    void OnShowEndlessMap(IWorldMapManager mapManager, bool isNewLoop, Action? callback);

    void HideEndlessMap();

    /// <summary>The dungeon's map has opened: hand and map button make room.</summary>
    void OnShowDungeonMap();

    void OnHideDungeonMap();

    /// <param name="callback">The player has seen what the loop paid, and goes on.</param>
    void ShowEndLoopReward(Action callback);

    /// <summary>Offers the summons of a finished loop.</summary>
    /// <param name="callback">Hears whether they were taken.</param>
    void ShowEndlessBanner(Action<bool> callback, int amount, List<int> pool);
}
