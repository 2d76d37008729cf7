using Mythloom.Game.Maps;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;

namespace Mythloom.Screens.Run;

// What only dungeons show.
public sealed partial class RunUI
{
    public IDungeonMap CreateDungeonMap(Dungeon dungeon) => new UnseenDungeonMap();

    public void ConfirmDungeonAbandon(int attemptsLeft, Action onConfirm) => onConfirm();

    public void ShowDungeonRewards(DungeonResult result, Action onDone) => onDone();
}
