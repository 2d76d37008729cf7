namespace Mythloom.Game.Maps.Island;

/// <summary>A road over land or, if it is broken, the jump between the two cells at which it leaves the land.</summary>
public sealed record PathData(List<OrientedPoint> path, Center? fromTouch, Center? endTouch, bool isBreak);
