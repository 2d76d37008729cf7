using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

// The lists in which the player reads and changes his deck.
public partial interface IIngameUI
{
    /// <summary>The list for giving up cards was hidden.</summary>
    event Action? OnHideView;

    /// <summary>Lets the player give up cards. Asked again while it is open, it begins anew.</summary>
    void ShowRemoveCard(IRemoveCardManager manager);

    void HideRemoveCard();

    /// <summary>Lets the player set gems into these cards or take them out, as the state says.</summary>
    /// <param name="cards">To set gems that the hero owns: <see cref="GemService.CardsForOwnedGems"/>.</param>
    /// <param name="isShowGemValue">Says how many of each gem there are.</param>
    void ShowCardModifyGem(List<CardInHandData> cards, BlackSmithData dataState, ICardModifyGemManager manager, bool isShowGemValue);

    /// <summary>Lets the player pick cards. Whoever asked adds them to the deck and hides the list.</summary>
    void ShowInsertCard(InsertCardParam param, List<CardInHandData> cardData);

    void HideInsertCard();

    /// <summary>The deck of the run.</summary>
    /// <param name="selection">Hears of taps; without it a tap explains the card.</param>
    /// <param name="onHide">The list has closed, whoever closed it.</param>
    void ShowDeck(ICardPreviewSelectedDelegate? selection = null, Action? onHide = null);

    void HideDeck();

    /// <summary>Null unlocks.</summary>
    void LockDeck(IDeckLocker? locker);

    /// <summary>Shows one card large, with a button that confirms it. Closed otherwise, nothing happens.</summary>
    void ConfirmCard(CardInHandData card, Action onConfirm);

    /// <summary>Lets the player take cards as a reward; they are in the deck when the source hears of it.</summary>
    void ShowCardReward(IReadOnlyList<CardInHandData> cards, ICardRewardManager source);
}
