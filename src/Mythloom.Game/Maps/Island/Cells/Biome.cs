/*
 * Tells apart the kinds of IsolateLand, whose outline depends on it.
 */
namespace Mythloom.Game.Maps.Island;

public enum Biome { Land = 0, Lake = 1, Moutain = 2 }
