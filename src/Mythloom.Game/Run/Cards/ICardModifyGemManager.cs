using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>Implemented by services that let the player set gems into cards or remove them. The popup takes the price and closes by itself.</summary>
public interface ICardModifyGemManager
{
    /// <summary>The price of one use.</summary>
    ICostUIDriven Cost { get; }

    /// <summary>False if every gem that fits the card is offered, even if the hero doesn't own it.</summary>
    bool IsUseGemWithInventory => true;

    bool IsRemoveCardIfAttachFail => false;

    /// <summary>A warning about the risk of a use, shown below the cards; empty if there is none.</summary>
    string Warning => "";

    /// <summary>The entry of the texts "General" on the button that leaves.</summary>
    string KeyLeave => "back";

    /// <summary>Makes the change, which is already paid, and saves it.</summary>
    /// <returns>Whether the service can be used again.</returns>
    bool OnAction(CardModifyGemState state, CardInHandData card, int gemId, out CardModifyGemStatus status);

    /// <summary>Called when the player leaves.</summary>
    void OnReturn();

    /// <summary>Called when the popup has closed after the last use.</summary>
    void OnAutoReturn();
}
