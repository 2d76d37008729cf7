using System.Numerics;

namespace Mythloom.Game.Maps.Island;

/// <summary>The road of one link between two regions, in map units.</summary>
/// <param name="Pieces">One piece over land; or two, one in each region, with a jump from the end of the first to the start of the second.</param>
public sealed record Road(Region From, Region To, Vector2[][] Pieces)
{
    public bool IsBroken => Pieces.Length > 1;

    public static Road Between(Region from, Region to, SeededRandom random)
    {
        var whole = MapPathfinding.GetPath(from, from.center, to, to.center, random);
        PathData[] pieces = whole.isBreak
            ? [MapPathfinding.GetInsideRegionPath(from, from.center, whole.fromTouch!), MapPathfinding.GetInsideRegionPath(to, whole.endTouch!, to.center)]
            : [whole];
        return new(from, to, [.. pieces.Select(piece => piece.path.Select(point => point.pos).ToArray())]);
    }
}
