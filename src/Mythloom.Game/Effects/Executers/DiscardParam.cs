using Mythloom.Game.Config;
using Mythloom.Game.Deck;

namespace Mythloom.Game.Effects;

/// <summary>Options of the panel in which the player picks cards, or looks at some.</summary>
public sealed class DiscardParam
{
    public string titleDisard = "";
    public string btnDiscard = "";

    /// <summary>Called with the cards that are in the panel when it closes.</summary>
    public Action<List<ICardContainer>>? callback;

    public Action? onCancel;
    public Func<bool>? onConfirmDiscard;

    /// <summary>How many cards may be chosen.</summary>
    public int max;

    public ModifyHandType type;
}
