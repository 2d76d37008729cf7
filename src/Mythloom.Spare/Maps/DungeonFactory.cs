using Mythloom.Game.Config;
using Mythloom.Game.Maps;

namespace Mythloom.Spare;

/// <summary>Holds the layout, tier and seed of a dungeon. <see cref="DungeonGenerator"/> does not need it: it reads them from the stored set-up.</summary>
public sealed record DungeonFactory(DungeonLayout Layout, int Tier, int Seed);
