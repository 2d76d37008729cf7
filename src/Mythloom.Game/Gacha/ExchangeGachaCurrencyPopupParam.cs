using Mythloom.Game.App;
using Mythloom.Game.Config;

namespace Mythloom.Game.Gacha;

/// <summary>An offer to exchange generic coins, or the result of an exchange of event tokens.</summary>
/// <param name="ToItems">The result for each element of <paramref name="FromItems"/>, in the same order.</param>
/// <param name="ExchangeAmount">The amount to buy in a fixed exchange.</param>
public sealed record ExchangeGachaCurrencyPopupParam(
    List<Item> FromItems, List<Item> ToItems, ConfigCurrencyExchange? Config, int ContentId, int ExchangeAmount, Action? OnExchangeSuccess, Action? OnHide,
    EventType EventType) : IPopupParam
{
    /// <summary>The values of <see cref="ContentId"/>.</summary>
    public const int Normal = 0, Fixed = 1, Converted = 2, NotEnough = 3, ConvertedIntoGeneric = 4;

    public ExchangeGachaCurrencyPopupParam(int contentId) : this([], [], null, contentId, 0, null, null, default) { }

    public PopupIndex Popup => PopupIndex.ExchangeGachaCurrencyPopup;
}
