using Mythloom.Game.Maps;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Modes;

public sealed partial class Traveller
{
    /// <summary>The result of the last attempt at a dungeon.</summary>
    public DungeonResult? DungeonResult { get; private set; }

    /// <summary>Replaces a dungeon's map: offers the rooms that can be entered.</summary>
    sealed class OfferedRooms(Traveller player, Dungeon dungeon) : UnseenDungeonMap, ISelectingEventState
    {
        public override void ShowNavigation(bool isAnimated, bool canReveal)
        {
            (player._choice, player._offer) = (this, [.. dungeon.NextRooms.Select(room => room.eventData!)]);
            player.Offers.Add($"{dungeon.currentNodeCoordinate}: {string.Join(' ', dungeon.NextRooms)}");
        }

        public CurrentStageEventSelectionData? OnSelect(int index)
        {
            Select(dungeon.NextRooms.ElementAt(index));
            return null;
        }
    }
}
