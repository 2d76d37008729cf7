using Mythloom.Game.App;

namespace Mythloom.Game.Modes;

/// <summary>The slot that the dungeon lobby shows.</summary>
/// <param name="saveIndex">An index, or <see cref="Save.CurrentDungeonData.NO_RUN_INDEX"/>.</param>
public sealed record DungeonLobbyViewData(int saveIndex) : ViewParam<DungeonLobbyViewData>(ViewIndex.DungeonLobbyView);
