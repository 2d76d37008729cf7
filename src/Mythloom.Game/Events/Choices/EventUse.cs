using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>Which events and things have something for the hero at the moment. The others are not offered.</summary>
public static class EventUse
{
    /// <summary>With less gold, the gambler's stake would be nothing.</summary>
    const int LeastBet = 2;

    public static bool HasCurse => DataAdventureAPI.Deck().Exists(CardInHandData.IsCursedCard);

    public static bool IsUseless(StageEventType type) => type switch
    {
        StageEventType.Merchant => !MerchantStock.CanSellACard,
        StageEventType.Campfire => !ChoiceNeed.Bead.IsMet() && DataAdventureAPI.IsAtFullHealth,
        StageEventType.BlackSmith => !ChoiceNeed.Bead.IsMet() && !DataAdventureAPI.Deck().Exists(static card => card.GetGemID() > 0),
        StageEventType.Gambler => !DataAdventureAPI.IsEnoughCurrencyAdventureShort(LeastBet, CurrencyType.Gold),
        StageEventType.SafeHarbor => !DataAdventureAPI.IsEnoughCurrencyAdventureShort(1, CurrencyType.Gold)
            && !DataAdventureAPI.IsEnoughCurrencyAdventureShort(1, CurrencyType.Diamonds),
        StageEventType.BlazingPact => !ChoiceNeed.RoomForDarkStars.IsMet(),
        StageEventType.CleansingFountain or StageEventType.CleansingFountainStory or StageEventType.CorruptedCleansingFountain => !HasCurse,
        _ => false,
    };

    /// <summary>The rune offers a retreat, which only endless runs have, and the water removes curses.</summary>
    public static bool IsUseless(UsableConsumableItemType thing) => thing switch
    {
        UsableConsumableItemType.EscapeRune => GameManager.CurrentGameMode != GameMode.Endless,
        UsableConsumableItemType.HolyWater => !HasCurse,
        _ => false,
    };
}
