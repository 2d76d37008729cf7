using Mythloom.Game.Maps;
using Mythloom.Game.Modes;

namespace Mythloom.Game.Run;

// What only dungeons show.
public partial interface IIngameUI
{
    /// <summary>Creates the map, hidden at first. It exists as long as the run's scene.</summary>
    IDungeonMap CreateDungeonMap(Dungeon dungeon);

    /// <summary>Asks whether to give up the attempt. If the player declines, the run continues.</summary>
    void ConfirmDungeonAbandon(int attemptsLeft, Action onConfirm);

    /// <summary>Shows the rewards of a finished attempt, if there are any.</summary>
    void ShowDungeonRewards(DungeonResult result, Action onDone);
}
