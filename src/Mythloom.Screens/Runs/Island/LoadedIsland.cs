using Mythloom.Game.App;
using Mythloom.Game.Maps.Island;
using Mythloom.Game.Save.NodeMapGen;

namespace Mythloom.Screens.Island;

/// <summary>The island of the current loop, passed to the screens that show it.</summary>
public sealed record LoadedIsland(Graph Graph, NodeMap NodeMap, int LoopCount) : IPopupParam
{
    public PopupIndex Popup => PopupIndex.WorldMapPreview;
}
