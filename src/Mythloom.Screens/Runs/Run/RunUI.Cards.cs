/*
 * Opens and closes the card screens of a run. Most of them are popups that stay in CardLayer once
 * created, so later calls reuse the same object; Init switches that layer on and Dispose switches
 * it off. The purchase or confirmation of a single card goes through PopupController instead, and
 * card rewards replace the current view. FlyCard ends at the deck button of the header, so it
 * depends on where that button is placed.
 */
using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.App;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Cards;
using Mythloom.Screens.Goods;
using Mythloom.Screens.Hand;

namespace Mythloom.Screens.Run;

// The lists of cards. Each is created on first use.
public sealed partial class RunUI
{
    /// <summary>Initial scale of a card that flies into the deck; it shrinks on the way.</summary>
    const float FlyingScale = 1.4f;

    PilePopupUIManager? _piles;

    public event Action? OnHideView;

    public CardDeckPopupUIManager cardDeckPopupUIManager => field ??= CardLayer.Add(new CardDeckPopupUIManager());

    public RemoveCardPopupUIManager removeCardPopupUIManager => field ??= CardLayer.Add(new RemoveCardPopupUIManager());

    public CardModifyGemPopup CardModifyGem => field ??= CardLayer.Add(new CardModifyGemPopup());

    public SelectCardToInsertToDeckPopup selectCardToInsertPopup => field ??= CardLayer.Add(new SelectCardToInsertToDeckPopup());

    public void ShowRemoveCard(IRemoveCardManager manager) => removeCardPopupUIManager.OnShow(manager);

    /// <summary>
    /// Subscribers of OnHideView run after the popup has been told to hide.
    /// </summary>
    public void HideRemoveCard()
    {
        removeCardPopupUIManager.OnHide();
        OnHideView?.Invoke();
    }

    public void ShowCardModifyGem(List<CardInHandData> cards, BlackSmithData dataState, ICardModifyGemManager manager, bool isShowGemValue) =>
        CardModifyGem.OnShow(cards, dataState, manager, isShowGemValue);

    public void ShowInsertCard(InsertCardParam param, List<CardInHandData> cardData) => selectCardToInsertPopup.OnShow(param, cardData);

    public void HideInsertCard() => selectCardToInsertPopup.OnHide();

    public void ShowDeck(ICardPreviewSelectedDelegate? selection = null, Action? onHide = null) => cardDeckPopupUIManager.OnShow(selection, onHide);

    public void HideDeck() => cardDeckPopupUIManager.OnHide();

    /// <summary>
    /// Creates the deck popup if needed, so a locker can be set before the deck is first shown.
    /// Null takes the locker away.
    /// </summary>
    public void LockDeck(IDeckLocker? locker) => cardDeckPopupUIManager.Locker = locker;

    public void ConfirmCard(CardInHandData card, Action onConfirm) =>
        PopupController.instance.ShowPopup(new IngameCardInfoPopupParam(card, onBuy: onConfirm));

    public void ShowCardReward(IReadOnlyList<CardInHandData> cards, ICardRewardManager source) =>
        IngameViewUIManager.instance.OnSwitchView(CardOffer.Of(cards, source));

    /// <summary>
    /// The battle is read only when the popup is created; later calls pass on just the pile.
    /// </summary>
    public void ShowPile(CombatView battle, DeckIndex pile) => (_piles ??= CardLayer.Add(new PilePopupUIManager(battle))).OnShow(pile);

    /// <summary>Flies a card into the deck icon of the header, above everything else.</summary>
    /// <param name="from">Start position in pixels.</param>
    /// <param name="delay">Seconds for which the card is shown before it flies off.</param>
    public void FlyCard(CardInHandData card, Vector2 from, double delay = 0, Action? onArrived = null)
    {
        var trail = CardTrailControl.Get();
        Add(trail);
        (trail.ScreenPlace, trail.Scale) = (from, new(FlyingScale));
        // The start is given in pixels, but the target is converted to world coordinates for the
        // trail. The sound and onArrived wait for the callback, so they follow the delay and the
        // flight.
        trail.MoveToAndDisable(card.id, Layers.PixelsToWorld(Buttons.btnDecks.ScreenPlace), isNotSameUp: false, delay, callback: () =>
        {
            AudioController.SPlayAudioCue("card_draw");
            onArrived?.Invoke();
        });
    }
}
