namespace Mythloom.Game.App;

/// <summary>A message or question: title and text name entries of the general texts, and each button says what it does.</summary>
public class CommonPopupParam(string title, string content, ButtonData[] actions, Action? onCloseByTapOutSide = null) : PopupParam
{
    public CommonPopupParam(string title, string content, ButtonData button, Action? onCloseByTapOutSide = null)
        : this(title, content, [button], onCloseByTapOutSide)
    {
    }

    public CommonPopupParam(string title, string content, ButtonData left, ButtonData right, Action? onCloseByTapOutSide = null)
        : this(title, content, [left, right], onCloseByTapOutSide)
    {
    }

    public string title { get; } = title;

    public string content { get; } = content;

    public ButtonData[] actions { get; } = actions;

    /// <summary>Runs when the popup closes without any button.</summary>
    public Action? onCloseByTapOutSide { get; } = onCloseByTapOutSide;

    /// <summary>The content is the text itself.</summary>
    public bool isRawContent { get; init; }

    public static CommonPopupParam ConfirmPopup(Action? onConfirm, string content) => ConfirmPopup(onConfirm, null, null, "warning", content);

    public static CommonPopupParam ConfirmPopup(Action? onConfirm, Action? onReject, Action? onClose, string title, string content) =>
        new(title, content, new ButtonData("confirm", ButtonType.Tier1, onConfirm), new ButtonData("no", ButtonType.Tier1, onReject), onClose);

    public static CommonPopupParam ConfirmPopup(Action? onConfirm) => ConfirmPopup(onConfirm, "are_you_sure");

    /// <summary>As <see cref="ConfirmPopup(Action?)"/>, but staying is the louder answer.</summary>
    public static CommonPopupParam ConfirmQuitPopup(Action? onConfirm) =>
        new("warning", "are_you_sure", new ButtonData("confirm", ButtonType.Tier1, onConfirm), new ButtonData("no", ButtonType.CTA));

    /// <summary>Asks whether to go on with the run that was left.</summary>
    public static CommonPopupParam ContinueRunPopup(Action? onConfirm, Action? onReject) =>
        new("notice", "continue_last_run_notice", new ButtonData("yes", ButtonType.CTA, onConfirm), new ButtonData("no", ButtonType.Tier1, onReject));

    /// <summary>Asks whether to give the run up that was left.</summary>
    public static CommonPopupParam ContinueRunPopup(Action? onConfirm) =>
        new("notice", "abaddon_last_run_warning", new ButtonData("confirm", ButtonType.Tier1, onConfirm), new ButtonData("no", ButtonType.CTA));

    /// <summary>Tells something; however it is closed, the action runs once.</summary>
    public static CommonPopupParam ConfirmInformationPopup(Action? onConfirm, string title, string content) =>
        ConfirmInformationPopup(onConfirm, onConfirm, title, content);

    public static CommonPopupParam ConfirmInformationPopup(Action? onConfirm, Action? onClose, string title, string content) =>
        new(title, content, new ButtonData("confirm", ButtonType.Tier1, onConfirm), onClose);
}
