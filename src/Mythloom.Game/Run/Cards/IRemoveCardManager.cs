using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>
/// Whoever lets the player give up cards. The popup only sees that the price can be paid: the manager takes it, removes the cards and hides
/// the popup. The titles are entries of the texts "General".
/// </summary>
public interface IRemoveCardManager
{
    bool IsAllowToRemoveMultipleStack => false;

    bool IsShowBackButton => true;

    string OnHeaderTitle => "removal_card_tip";

    /// <summary>On the button while it costs nothing.</summary>
    string OnFreeBtnTitle => "free";

    string OnBackTitle => "back";

    string OnEmptyTitle => "deck_empty";

    /// <summary>
    /// The list no longer offers cards: it shows what the picked one would be traded for, and the trade can't be confirmed while it is empty.
    /// Asked after every pick.
    /// </summary>
    bool IsShowingExchange => false;

    /// <summary>The cards on offer.</summary>
    List<CardInHandData> GetCardData();

    ICostUIDriven GetCost(int amount);

    /// <summary>All that are picked, after every new pick.</summary>
    void OnSelect(List<CardInHandData> cards)
    {
    }

    /// <summary>The player has confirmed, and the cards have burnt.</summary>
    void OnRemove(List<CardInHandData> cards);

    /// <summary>The player pressed the back button.</summary>
    void OnLeave();
}
