using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Run;

/// <summary>Adds cards to the deck that the player has chosen.</summary>
public static class CardRewards
{
    /// <summary>Called after the player's choice: adds the cards to the deck and lets the source of the offer continue.</summary>
    public static void AddChosen(IEnumerable<CardInHandData> cards, ICardRewardManager source)
    {
        foreach (var card in cards) Add(card);
        source.OnSelected();
    }

    public static void Add(CardInHandData card)
    {
        DataAdventureAPI.AddCardToAdventureDeck(card);
        MarkDeckChanged();
    }

    public static void MarkDeckChanged() => KeyEventFlags.Set(KeyEvent.LoopWithoutNewCard, false);
}
