using System.Numerics;

namespace Mythloom.Game.Maps.Island;

/// <summary>The rounded outline of some land, and the line of its stitches just inside. Both are closed loops that fill by the even-odd rule.</summary>
public sealed record RegionShapeData(Vector2[][] path, Vector2[][] Seam);
