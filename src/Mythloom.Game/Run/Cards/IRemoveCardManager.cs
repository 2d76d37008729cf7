using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>
/// Implemented by services that remove cards from the deck. The popup only checks that the price can be paid: the manager takes the price, removes
/// the cards and hides the popup. The titles are keys of the texts "General".
/// </summary>
public interface IRemoveCardManager
{
    bool IsAllowToRemoveMultipleStack => false;

    bool IsShowBackButton => true;

    string OnHeaderTitle => "removal_card_tip";

    /// <summary>Tells the player what happens to the chosen card.</summary>
    string Hint => IsAllowToRemoveMultipleStack ? "remove_cards_hint" : "remove_card_hint";

    /// <summary>The button's text when it costs nothing.</summary>
    string OnFreeBtnTitle => "free";

    string OnBackTitle => "back";

    string OnEmptyTitle => "deck_empty";

    /// <summary>
    /// True while the list shows what the picked card would be traded for instead of cards to pick. An empty list then can't be confirmed. Checked
    /// after every pick.
    /// </summary>
    bool IsShowingExchange => false;

    /// <summary>The cards to choose from.</summary>
    List<CardInHandData> GetCardData();

    ICostUIDriven GetCost(int amount);

    /// <summary>Called with all picked cards after every pick.</summary>
    void OnSelect(List<CardInHandData> cards) { }

    /// <summary>Called when the player has confirmed and the cards' animation is over.</summary>
    void OnRemove(List<CardInHandData> cards);

    /// <summary>Called when the player pressed the back button.</summary>
    void OnLeave();
}
