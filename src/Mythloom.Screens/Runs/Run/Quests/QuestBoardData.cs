using Mythloom.Game.App;
using Mythloom.Game.Config;

namespace Mythloom.Screens.Run;

/// <summary>Whose quests the board of a run shows.</summary>
public readonly record struct QuestBoardData(int idCharacter, GameMode mode) : IPopupParam;
