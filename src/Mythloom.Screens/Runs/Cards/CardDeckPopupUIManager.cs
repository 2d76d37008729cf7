using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Services;

namespace Mythloom.Screens.Cards;

/// <summary>Lists the deck of the run.</summary>
public sealed class CardDeckPopupUIManager() : CardListPanel(columns: 5)
{
    Action? _hideCallback;

    /// <summary>If set, the deck cannot be opened.</summary>
    public IDeckLocker? Locker { get; set; }

    /// <param name="selection">Receives clicks on cards; if null, a click explains the card.</param>
    public void OnShow(ICardPreviewSelectedDelegate? selection, Action? onHide)
    {
        if (Locker != null)
        {
            Locker.OnTryToOpen();
            return;
        }
        Open();
        var deck = DataAdventureAPI.Deck();
        _hideCallback = onHide;
        List.Setup(deck, Texts.General("deck_empty"));
        List.PassTapsTo(selection ?? PreviewInfoCard.instance);
        Hint.Text = selection is null ? Texts.General("deck_list_hint", deck.Count) : Texts.General("deck_pick_hint");
    }

    public void OnHide() => Close(_hideCallback);

    protected override void OnBack() => OnHide();
}
