namespace Mythloom.Game.App;

/// <summary>Shows the usual forms of the common popup. Titles and texts are entries of the general texts.</summary>
public static class Message
{
    public static void Show(CommonPopupParam message) => PopupController.instance.ShowPopup(message);

    /// <param name="closed">Runs once, however the popup is closed.</param>
    public static void Notice(string text, Action? closed = null) => Show(CommonPopupParam.ConfirmInformationPopup(closed, "notice", text));

    /// <inheritdoc cref="Notice"/>
    public static void Warn(string text, Action? closed = null) => Show(CommonPopupParam.ConfirmInformationPopup(closed, "warning", text));

    /// <param name="dismissed">Runs when the popup is closed without an answer.</param>
    public static void Ask(string text, Action yes, Action? no, Action? dismissed, string title = "confirm") =>
        Show(new(title, text, new ButtonData("yes", ButtonType.CTA, yes), new ButtonData("no", ButtonType.Tier1, no), dismissed));

    /// <summary>Covers the screen until <see cref="HideLoading"/>.</summary>
    public static void ShowLoading()
    {
        if (!PopupController.instance.IsActive(PopupIndex.LoadingPopup)) PopupController.instance.ShowPopup(PopupIndex.LoadingPopup);
    }

    public static void HideLoading() => PopupController.instance.HidePopup(PopupIndex.LoadingPopup);
}
