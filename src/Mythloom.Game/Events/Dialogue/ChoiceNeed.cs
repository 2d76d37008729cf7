using Mythloom.Game.Config;
using Mythloom.Game.Run;

namespace Mythloom.Game.Events;

/// <summary>What an answer in a dialogue file can need. Without it, the answer is locked and says why.</summary>
public enum ChoiceNeed
{
    Nothing,
    RoomForSalve,
    RoomForDarkStars,
}

static class ChoiceNeeds
{
    public static bool IsMet(this ChoiceNeed need) => need switch
    {
        ChoiceNeed.RoomForSalve => WorldInformation.HasRoomFor(UsableConsumableItemType.HealingSalve),
        ChoiceNeed.RoomForDarkStars =>
            WorldInformation.HasRoomFor((UsableConsumableItemType)BlazingPactEvent.RewardItem.id, BlazingPactEvent.RewardItem.amount),
        _ => true,
    };

    public static LocalText Lack(this ChoiceNeed need) => need switch
    {
        ChoiceNeed.RoomForDarkStars => new(GameConfig.DIALOGUE_LOCALIZE_TABLE, "pact_no_room"),
        _ => new(GameConfig.DIALOGUE_LOCALIZE_TABLE, "treasure_no_room"),
    };
}
