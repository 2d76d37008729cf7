using Mythloom.Game.Maps;
using Mythloom.Game.Modes;

namespace Mythloom.Game.Run;

// What only dungeons show.
public partial interface IIngameUI
{
    /// <summary>Builds the map, hidden. It lasts as long as the run's scene.</summary>
    IDungeonMap CreateDungeonMap(Dungeon dungeon);

    /// <summary>Asks whether to give up the attempt. Declined, the run goes on.</summary>
    void ConfirmDungeonAbandon(int attemptsLeft, Action onConfirm);

    /// <summary>Shows what a settled attempt has won, if anything.</summary>
    void ShowDungeonRewards(DungeonResult result, Action onDone);
}
