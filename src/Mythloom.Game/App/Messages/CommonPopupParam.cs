namespace Mythloom.Game.App;

/// <summary>A message or question. Title and text name entries of the general texts, and each button has its action.</summary>
public class CommonPopupParam(string title, string content, ButtonData[] actions, Action? onCloseByTapOutSide = null) : IPopupParam
{
    public CommonPopupParam(string title, string content, ButtonData button, Action? onCloseByTapOutSide = null)
        : this(title, content, [button], onCloseByTapOutSide) { }

    /// <param name="title">Key of a general text, like <paramref name="content"/>.</param>
    /// <param name="content">The question.</param>
    /// <param name="left">Usually does what the question asks.</param>
    /// <param name="right">The other answer.</param>
    /// <param name="onCloseByTapOutSide">Runs if the popup is closed without an answer.</param>
    public CommonPopupParam(string title, string content, ButtonData left, ButtonData right, Action? onCloseByTapOutSide = null)
        : this(title, content, [left, right], onCloseByTapOutSide) { }

    /// <summary>The second popup of this kind can lie over the first.</summary>
    public PopupIndex Popup { get; init; } = PopupIndex.CommonPopup;

    public string title { get; } = title;

    public string content { get; } = content;

    public ButtonData[] actions { get; } = actions;

    /// <summary>Runs if the popup is closed without a button.</summary>
    public Action? onCloseByTapOutSide { get; } = onCloseByTapOutSide;

    /// <summary>Whether the content is the text itself instead of the name of an entry.</summary>
    public bool isRawContent { get; init; }

    public static CommonPopupParam ConfirmPopup(Action? onConfirm, string content) => ConfirmPopup(onConfirm, null, null, "warning", content);

    public static CommonPopupParam ConfirmPopup(Action? onConfirm, Action? onReject, Action? onClose, string title, string content) =>
        new(title, content, new ButtonData("confirm", ButtonType.Tier1, onConfirm), new ButtonData("no", ButtonType.Tier1, onReject), onClose);

    [UnusedByGame]
    public static CommonPopupParam ConfirmPopup(Action? onConfirm) => ConfirmPopup(onConfirm, "are_you_sure");

    /// <summary>Like <see cref="ConfirmPopup(Action?)"/>, but the button for staying stands out.</summary>
    [UnusedByGame]
    public static CommonPopupParam ConfirmQuitPopup(Action? onConfirm) =>
        new("warning", "are_you_sure", new ButtonData("confirm", ButtonType.Tier1, onConfirm), new ButtonData("no", ButtonType.CTA));

    /// <summary>Asks whether to continue the run that was left.</summary>
    public static CommonPopupParam ContinueRunPopup(Action? onConfirm, Action? onReject) =>
        new("notice", "continue_last_run_notice", new ButtonData("yes", ButtonType.CTA, onConfirm), new ButtonData("no", ButtonType.Tier1, onReject));

    /// <summary>Asks whether to abandon the run that was left.</summary>
    /// <param name="question">Key of the general text that says what is lost.</param>
    public static CommonPopupParam ContinueRunPopup(Action? onConfirm, string question = "abaddon_last_run_warning") =>
        new("notice", question, new ButtonData("confirm", ButtonType.Tier1, onConfirm), new ButtonData("no", ButtonType.CTA));

    /// <summary>Shows a message. The action runs once, however it is closed.</summary>
    public static CommonPopupParam ConfirmInformationPopup(Action? onConfirm, string title, string content) =>
        ConfirmInformationPopup(onConfirm, onConfirm, title, content);

    public static CommonPopupParam ConfirmInformationPopup(Action? onConfirm, Action? onClose, string title, string content) =>
        new(title, content, new ButtonData("confirm", ButtonType.Tier1, onConfirm), onClose);
}
