using Mythloom.Game.Config;
using Mythloom.Game.Deck;

namespace Mythloom.Game.Effects;

/// <summary>Asks the player to pick cards, or shows some.</summary>
public sealed class DiscardParam
{
    public string titleDisard = "";
    public string btnDiscard = "";

    /// <summary>Gets the cards that are in the panel when it closes.</summary>
    public Action<List<ICardContainer>>? callback;

    public Action? onCancel;
    public Func<bool>? onConfirmDiscard;

    /// <summary>How many cards may be chosen.</summary>
    public int max;

    public ModifyHandType type;
}
