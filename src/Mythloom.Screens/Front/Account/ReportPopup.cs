using System.Globalization;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Server;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Account;

/// <summary>Sends a problem report or a suggestion to the server, at most once per minute.</summary>
public sealed class ReportPopup : PanelPopup
{
    const string LastSubmitKey = "LAST_TIME_SUBMIT_REPORT";
    const double DELAY_INTERVAL = 60;
    const int Bug = 0;
    const float FieldLeft = 290, FieldWidth = 736;

    readonly Tabs _tabs = new(280, Texts.General("report_bug"), Texts.General("report_suggestion")) { Anchor = Anchor.Top, Place = new(0, -66) };
    readonly Emblem _emblem = new(MaterialIconKind.Bug, Soul.Red.Key, 196) { Anchor = Anchor.TopLeft, Place = new(54, -164) };
    readonly Label _note = new(Theme.Type.Note) { Anchor = Anchor.TopLeft, Place = new(44, -382), Size = new(216, 160), Align = Anchor.Top };
    readonly InputField descriptionField = new(2000, 22, wraps: true)
    {
        Name = "Description", Anchor = Anchor.TopLeft, Place = new(FieldLeft, -156), Size = new(FieldWidth, 290),
    };
    readonly InputField infoField = new(254, 22) { Name = "Email", Anchor = Anchor.TopLeft, Place = new(FieldLeft, -464), Size = new(FieldWidth, 58) };
    readonly TextButton btnSubmit = new("", isCall: true, MaterialIconKind.Send) { Anchor = Anchor.Bottom, Place = new(0, 46), Size = new(320, 76) };

    /// <summary>A text that could not be sent, restored when the popup opens again.</summary>
    (int Type, string Description) _unsent = (Bug, "");

    public ReportPopup() : base(new(1080, 676), "report")
    {
        Panel.Add(_tabs, _emblem, _note, descriptionField, infoField, btnSubmit);
        _tabs.Changed = SwitchTo;
        descriptionField.Input.Changed = OnDesChanged;
        btnSubmit.Clicked = Submit;
    }

    public override void OnSetup(IPopupParam? param)
    {
        _tabs.Select(_unsent.Type);
        OnDesChanged(descriptionField.Text = _unsent.Description);
        _unsent = (Bug, "");
        (infoField.Input.Hint, btnSubmit.Caption.Text) = (Texts.General("report_email_placeholder"), Texts.General("submit"));
    }

    /// <summary>Returns whether a request was sent.</summary>
    /// <param name="type">0 for a problem report, 1 for a suggestion.</param>
    public bool TrySubmit(string description, string email, int type)
    {
        if (string.IsNullOrWhiteSpace(description) || !ServerManager.instance.CheckCanRequest()) return false;
        if (SecondsToWait() is > 0 and double seconds)
        {
            Message.Show(new("notice", Texts.General("wait_for_next_bug_submit", (int)Math.Round(seconds)), new ButtonData("confirm", ButtonType.Tier1))
            {
                isRawContent = true,
            });
            return false;
        }
        _unsent = (type, description);
        Message.ShowLoading();
        ServerManager.instance.SubmitReport(new(email, description), type, answer => OnAnswer(answer, type));
        return true;
    }

    static double SecondsToWait()
    {
        const DateTimeStyles utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        if (!DateTime.TryParse(Preferences.GetText(LastSubmitKey), CultureInfo.InvariantCulture, utc, out var last)) return 0;
        double elapsed = (TimerUtility.GetNow() - last).TotalSeconds;
        // The system clock was set back.
        if (elapsed < 0) StoreSubmitTime();
        return DELAY_INTERVAL - Math.Max(0, elapsed);
    }

    static void StoreSubmitTime() => Preferences.SetText(LastSubmitKey, TimerUtility.GetNow().ToString(CultureInfo.InvariantCulture));

    void OnAnswer(ServerHTTPDataReponse answer, int type)
    {
        const int longestError = 80;
        Message.HideLoading();
        if (answer.error != "")
        {
            // The server's answer is shown without markup and shortened.
            string error = string.Concat(answer.error.Where(letter => letter is not ('<' or '>') && !char.IsControl(letter)).Take(longestError));
            FlashNoti.ShowPopup(Texts.General("report_error", answer.error == HTTPControl.GeneralError ? Texts.General("server_no_answer") : error));
            return;
        }
        _unsent = (Bug, "");
        StoreSubmitTime();
        Message.Show(CommonPopupParam.ConfirmInformationPopup(null, "thanks_for_submit", type == Bug ? "report_bug_response" : "submit_suggestion_response"));
    }

    void Submit()
    {
        if (TrySubmit(descriptionField.Text, infoField.Text, _tabs.Selected)) Hide();
    }

    void SwitchTo(int type)
    {
        bool isBug = type == Bug;
        descriptionField.Input.Hint = Texts.General(isBug ? "bug_description_placeholder" : "suggestion_description_placeholder");
        _note.Text = Texts.General(isBug ? "report_bug_note" : "report_suggestion_note");
        _emblem.Show(isBug ? MaterialIconKind.Bug : MaterialIconKind.Feather, isBug ? Soul.Red.Key : Soul.Blue.Key);
        OnDesChanged(descriptionField.Text = "");
    }

    void OnDesChanged(string text) => btnSubmit.Interactable = !string.IsNullOrWhiteSpace(text);
}
