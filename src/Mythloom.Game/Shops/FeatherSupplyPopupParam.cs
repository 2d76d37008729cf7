using Mythloom.Game.App;
using Mythloom.Game.Save;

namespace Mythloom.Game.Shops;

/// <summary>Options of the feather supply popup.</summary>
/// <param name="onHide">Called when the popup has closed, with whether the player got feathers.</param>
/// <param name="needed">The full price that the caller needs; above 0, the popup says that more feathers are needed.</param>
public sealed record FeatherSupplyPopupParam(Action<bool>? onHide = null, int needed = 0) : IPopupParam
{
    public PopupIndex Popup => PopupIndex.FeatherSupplyPopup;

    public static FeatherSupplyPopupParam NonHandling() => new();

    /// <param name="enoughAction">Called if the player got feathers and can pay now.</param>
    public static FeatherSupplyPopupParam NeedMore(int needed, Action? enoughAction, Action? notEnoughAction) =>
        new(gotAny => (gotAny && DataAPIController.IsEnoughFeather(needed) ? enoughAction : notEnoughAction)?.Invoke(), needed);

    /// <inheritdoc cref="NeedMore"/>
    [UnusedByGame]
    public static FeatherSupplyPopupParam NeedMoreNonPending(int needed, Action? enoughAction, Action? notEnoughAction) =>
        NeedMore(needed, enoughAction, notEnoughAction);
}
