using Mythloom.Game.Maps;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Modes;

public sealed partial class Traveller
{
    /// <summary>What the last attempt at a dungeon ended with.</summary>
    public DungeonResult? DungeonResult { get; private set; }

    /// <summary>Stands in for a dungeon's map: the rooms that can be entered are the offer.</summary>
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
