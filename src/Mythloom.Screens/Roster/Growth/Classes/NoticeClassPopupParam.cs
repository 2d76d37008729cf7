using Mythloom.Game.App;
using Mythloom.Game.Config;

namespace Mythloom.Screens.Growth;

/// <summary>A question about a class.</summary>
/// <param name="dataRecord">The class to reset; null for a question without a price.</param>
public sealed class NoticeClassPopupParam(Action actionCallback, string description, ConfigInitCardDeckRecord? dataRecord = null) : IPopupParam
{
    public PopupIndex Popup => PopupIndex.NoticeClassPopup;

    /// <summary>Called when the player has confirmed and paid.</summary>
    public Action ActionCallback { get; } = actionCallback;

    public string Description { get; } = description;

    public ConfigInitCardDeckRecord? DataRecord { get; } = dataRecord;

    /// <summary>Hides the "don't ask again" option.</summary>
    public bool HideRemind { get; init; }
}
