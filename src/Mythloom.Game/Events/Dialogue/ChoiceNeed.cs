using Mythloom.Game.Config;
using Mythloom.Game.Run;

namespace Mythloom.Game.Events;

/// <summary>What an answer in a dialogue file can need. Without it, the answer is locked and says why.</summary>
public enum ChoiceNeed
{
    Nothing,
    RoomForSalve,
    RoomForDarkStars,
    CardForGem,
    RoomForHolyWater,
    DiamondsForGate,
}

static class ChoiceNeeds
{
    public static bool IsMet(this ChoiceNeed need) => need switch
    {
        ChoiceNeed.RoomForSalve => WorldInformation.HasRoomFor(UsableConsumableItemType.HealingSalve),
        ChoiceNeed.RoomForDarkStars =>
            WorldInformation.HasRoomFor((UsableConsumableItemType)BlazingPactEvent.RewardItem.id, BlazingPactEvent.RewardItem.amount),
        ChoiceNeed.CardForGem => AbandonedForgeEvent.Cards.Count > 0,
        ChoiceNeed.RoomForHolyWater => WorldInformation.HasRoomFor(UsableConsumableItemType.HolyWater),
        ChoiceNeed.DiamondsForGate => SecretGateEvent.CanPay,
        _ => true,
    };

    public static LocalText Lack(this ChoiceNeed need) => need switch
    {
        ChoiceNeed.RoomForDarkStars => new(GameConfig.DIALOGUE_LOCALIZE_TABLE, "pact_no_room"),
        ChoiceNeed.CardForGem => new(GameConfig.DIALOGUE_LOCALIZE_TABLE, "forge_no_card"),
        ChoiceNeed.RoomForHolyWater => new(GameConfig.DIALOGUE_LOCALIZE_TABLE, "spring_no_room"),
        ChoiceNeed.DiamondsForGate => new(GameConfig.DIALOGUE_LOCALIZE_TABLE, "secret_gate_lack"),
        _ => new(GameConfig.DIALOGUE_LOCALIZE_TABLE, "treasure_no_room"),
    };
}
