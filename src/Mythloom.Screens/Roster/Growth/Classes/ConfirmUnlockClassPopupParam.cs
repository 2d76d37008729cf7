using Mythloom.Game.App;

namespace Mythloom.Screens.Growth;

/// <summary>The classes that were just learned.</summary>
public sealed class ConfirmUnlockClassPopupParam(List<int> listClass, Action? onClose = null) : IPopupParam
{
    public PopupIndex Popup => PopupIndex.ConfirmUnlockClassPopup;

    public List<int> ListClass { get; } = listClass;

    public Action? OnClose { get; } = onClose;

    /// <summary>An entry of the general texts.</summary>
    public string Title { get; init; } = "class_unlocked";

    /// <summary>An entry of the general texts that says what the classes are good for; empty for none.</summary>
    public string Explanation { get; init; } = "";

    /// <summary>Whether to say how many cards each class brings.</summary>
    public bool ShowsCards { get; init; }
}
