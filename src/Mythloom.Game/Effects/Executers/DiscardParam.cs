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

    /// <summary>Asked when the panel is about to open, which can be long after the request.</summary>
    public Func<bool> isPossible = static () => true;

    public Action? onCancel;
    public Func<bool>? onConfirmDiscard;

    /// <summary>How many cards may be chosen.</summary>
    public int max;

    public ModifyHandType type;

    /// <summary>Answers an offer that can't be shown as if the player had left all cards, so that none of them is lost.</summary>
    public void Decline(List<CardBehaviorData> offered) => callback?.Invoke(offered.ConvertAll(static ICardContainer (card) => new UnseenCard(card, -1)));
}
