using Mythloom.Game.Save.NodeMapGen;
using Node = Mythloom.Game.Save.NodeMapGen.Node;

namespace Mythloom.Game.Run;

/// <summary>Implemented by modes and events that let the player choose the next place on the world map.</summary>
public interface IWorldMapManager
{
    /// <summary>Called when the player has confirmed a place.</summary>
    void OnSelectMap(Node node);

    /// <summary>Whether a place can be chosen.</summary>
    /// <param name="isNextNeghbor">Whether a road leads there from the hero's place, or it is the start of a new loop.</param>
    /// <param name="currentPoint">The hero's place; null before the start.</param>
    bool IsWalkable(bool isNextNeghbor, Point? currentPoint, Point nodePoint);

    /// <summary>The id of the curse that the final boss gains if this place is chosen; null for none.</summary>
    int? GetFinalBossCurse(Node node) => null;
}
