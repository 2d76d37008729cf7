using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Run;

/// <summary>Cards that come into the deck because the player wanted them.</summary>
public static class CardRewards
{
    /// <summary>The entry of the run's flags that holds as long as the deck is the one it began with.</summary>
    const int DeckUntouchedFlag = 2;

    /// <summary>The player has had his choice of an offer: these cards go into the deck, and the source goes on.</summary>
    public static void Take(IEnumerable<CardInHandData> cards, ICardRewardManager source)
    {
        foreach (var card in cards) Add(card);
        source.OnSelected();
    }

    public static void Add(CardInHandData card)
    {
        DataAdventureAPI.AddCardToAdventureDeck(card);
        MarkDeckChanged();
    }

    public static void MarkDeckChanged() => DataAPIController.SetData(false, DataPath.CACHE_BOOL_FLAG, DeckUntouchedFlag);
}
