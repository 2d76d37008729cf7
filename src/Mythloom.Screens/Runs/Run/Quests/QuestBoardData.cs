using Mythloom.Game.App;
using Mythloom.Game.Config;

namespace Mythloom.Screens.Run;

/// <summary>Determines which quests the board shows.</summary>
public readonly record struct QuestBoardData(int idCharacter, GameMode mode) : IPopupParam
{
    public PopupIndex Popup => PopupIndex.QuestBoard;
}
