using System.Numerics;

namespace Mythloom.Game.Maps.Island;

/// <summary>
/// The rounded outline of some land, and a decorative line just inside it. Both consist of closed loops that are filled by the even-odd rule.
/// </summary>
public sealed record RegionShapeData(Vector2[][] path, Vector2[][] Seam);
