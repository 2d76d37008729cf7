using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

// Lists in which the player views and changes the deck.
public partial interface IIngameUI
{
    /// <summary>Raised when the list for removing cards was hidden.</summary>
    event Action? OnHideView;

    /// <summary>Lets the player remove cards. If the list is open already, it is set up again.</summary>
    void ShowRemoveCard(IRemoveCardManager manager);

    void HideRemoveCard();

    /// <summary>Lets the player set gems into these cards or remove them, depending on the service.</summary>
    /// <param name="cards">For gems that the hero owns, pass <see cref="GemService.CardsForOwnedGems"/>.</param>
    /// <param name="isShowGemValue">Shows how many of each gem there are.</param>
    void ShowCardModifyGem(List<CardInHandData> cards, BlackSmithData dataState, ICardModifyGemManager manager, bool isShowGemValue);

    /// <summary>Lets the player choose cards. The caller adds them to the deck and hides the list.</summary>
    void ShowInsertCard(InsertCardParam param, List<CardInHandData> cardData);

    void HideInsertCard();

    /// <summary>Shows the deck of the run.</summary>
    /// <param name="selection">Receives taps on cards; without it, a tap explains the card.</param>
    /// <param name="onHide">Called whenever the list closes.</param>
    void ShowDeck(ICardPreviewSelectedDelegate? selection = null, Action? onHide = null);

    void HideDeck();

    /// <summary>Prevents the deck from being opened; null allows it again.</summary>
    void LockDeck(IDeckLocker? locker);

    /// <summary>Shows one card large with a button to confirm it. Closing it in another way does nothing.</summary>
    void ConfirmCard(CardInHandData card, Action onConfirm);

    /// <summary>Lets the player take cards as a reward. They are in the deck already when the source is notified.</summary>
    void ShowCardReward(IReadOnlyList<CardInHandData> cards, ICardRewardManager source);
}
