using Node = Mythloom.Game.Save.NodeMapGen.Node;

namespace Mythloom.Game.Run;

/// <summary>Whoever lets the player choose the next place on the world map.</summary>
public interface IWorldMapManager
{
    /// <summary>The player has confirmed a place.</summary>
    void OnSelectMap(Node node);
}
