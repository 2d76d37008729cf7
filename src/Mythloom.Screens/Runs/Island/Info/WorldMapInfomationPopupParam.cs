using Mythloom.Game.App;
using Mythloom.Game.Run;
using MapNode = Mythloom.Game.Save.NodeMapGen.Node;

namespace Mythloom.Screens.Island;

/// <param name="manager">Receives the choice; null if the region cannot be entered.</param>
public sealed record WorldMapInfomationPopupParam(
    MapNode node, WorldMapInfomationPopupParam.MapNodeState state, IWorldMapManager? manager, int loopCount, Action? onClose, Action? onConfirm) : IPopupParam
{
    public PopupIndex Popup => PopupIndex.WorldMapInfomationPopup;

    public enum MapNodeState { CanEnter = 0, Locked = 1, Passed = 2 }

    /// <summary>Key of a general text with a more specific reason why the region cannot be entered.</summary>
    public string? Reason { get; init; }

    [UnusedByGame]
    public static WorldMapInfomationPopupParam PreviewNode(MapNode node, MapNodeState state, int loopCount) => new(node, state, null, loopCount, null, null);
}
