using Mythloom.Game.App;
using Mythloom.Game.Config;

namespace Mythloom.Screens.Growth;

/// <summary>A question about a class.</summary>
/// <param name="dataRecord">The class that is to be reset; none for a plain question.</param>
public sealed class NoticeClassPopupParam(Action actionCallback, string description, ConfigInitCardDeckRecord? dataRecord = null) : PopupParam
{
    /// <summary>Runs when the player has agreed, and paid.</summary>
    public Action ActionCallback { get; } = actionCallback;

    public string Description { get; } = description;

    public ConfigInitCardDeckRecord? DataRecord { get; } = dataRecord;

    /// <summary>Leaves out the box that switches the question off.</summary>
    public bool HideRemind { get; init; }
}
