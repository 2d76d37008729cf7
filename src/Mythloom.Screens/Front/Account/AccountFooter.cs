/*
 * Shows a report button and the player's id with a button that copies it. The constructor only
 * arranges the parts; Show fills in the texts and must be called again when the id or the language
 * changes.
 */
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Server;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Account;

/// <summary>The last line of the settings: a button for the report form, and the player's id, which can be copied for support.</summary>
sealed class AccountFooter : Row
{
    readonly TextButton _report = new("", icon: MaterialIconKind.Bug) { Size = new(160, 48), Clicked = OnClickReportBug };
    readonly RoundButton _copy = new(MaterialIconKind.ContentCopy, 20) { Name = "Copy UUID", Clicked = OnClickCopyUUID };
    readonly Label _uuid = new(Theme.Type.Note) { IsPlain = true, Wraps = false };

    public AccountFooter()
    {
        (Spacing, Align) = (Space.Large, Anchor.Left);
        Add(_report, _copy, _uuid);
    }

    public void Show()
    {
        _report.Caption.Text = Texts.General("report");
        // Without an id there is nothing to copy, so the button and the label are both off.
        _copy.On = _uuid.On = GameManager.UUID != "";
        _uuid.Text = Texts.General(HTTPControl.Instance.IsTestServer ? "uuid_label_test" : "uuid_label", GameManager.UUID);
    }

    static void OnClickReportBug() => PopupController.instance.ShowPopup(PopupIndex.ReportPopup);

    static void OnClickCopyUUID()
    {
        // Copies the bare id, without the words that the label puts around it.
        Device.Clipboard = GameManager.UUID;
        FlashNoti.OnShow("uuid_copied");
    }
}
