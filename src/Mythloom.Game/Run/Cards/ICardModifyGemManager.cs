using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>Whoever lets the player set gems into cards or take them out. The popup takes the price and closes by itself.</summary>
public interface ICardModifyGemManager
{
    /// <summary>Of one use.</summary>
    ICostUIDriven Cost { get; }

    /// <summary>False where every gem that a card takes is on offer, whatever the hero owns.</summary>
    bool IsUseGemWithInventory => true;

    bool IsRemoveCardIfAttachFail => false;

    /// <summary>What a use risks, shown below the cards; empty where it is safe.</summary>
    string Warning => "";

    /// <summary>The entry of the texts "General" on the button that leaves.</summary>
    string KeyLeave => "back";

    /// <summary>Makes the change, which is paid already, and saves it.</summary>
    /// <returns>Whether the service can be used again.</returns>
    bool OnAction(CardModifyGemState state, CardInHandData card, int gemId, out CardModifyGemStatus status);

    /// <summary>The player left.</summary>
    void OnReturn();

    /// <summary>The popup has closed after the last use.</summary>
    void OnAutoReturn();
}
