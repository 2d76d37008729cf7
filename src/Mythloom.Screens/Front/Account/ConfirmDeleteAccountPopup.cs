using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Server;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Account;

/// <summary>Deletes the account on the server and then the local save, after the player has typed a phrase and confirmed.</summary>
public sealed class ConfirmDeleteAccountPopup : EmblemPopup
{
    public const string KEY = "TEPV GYFDRE";

    readonly InputField input = new(40, 28) { Name = "Phrase", Anchor = Anchor.Top, Place = new(0, -ContentTop), Size = new(520, 64) };

    public ConfirmDeleteAccountPopup()
        : base("delete_account", General("delete_account_des", KEY), MaterialIconKind.ContentCut, Soul.Cursed.Key, "delete_for_good", room: 92, isCall: false)
    {
        Panel.Add(input).Input.Changed = OnInputFieldChanged;
        (Action.Dye, Action.Clicked) = (Colour.Danger, OnConfirm);
    }

    public override void OnSetup(IPopupParam? param) => Clear();

    public void OnConfirm()
    {
        Clear();
        Message.Show(new("warning", "are_you_sure", new ButtonData("yes", ButtonType.Tier1, Delete), new ButtonData("no", ButtonType.Tier1)));
    }

    static void Delete()
    {
        if (!ServerManager.instance.CheckCanRequest()) return;
        Message.ShowLoading();
        ServerManager.instance.DeleteAccount(static isDeleted =>
        {
            Message.HideLoading();
            if (isDeleted) ReturnToLogin();
            else Message.Warn("delete_account_failed");
        });
    }

    static void ReturnToLogin()
    {
        PopupController.instance.HideAllPopup();
        GameManager.UUID = "";
        GameManager.OnLogout();
        // The server may answer so late that the player has started a run in the meantime.
        if (GameManager.CurrentGameMode != GameMode.None) BootLoader.GoToMain(new AuthenViewParam());
        else ViewController.instance.OnSwitchView(new AuthenViewParam());
    }

    void OnInputFieldChanged(string text) => Action.Interactable = text.ToUpperInvariant() == KEY;

    void Clear() => OnInputFieldChanged(input.Text = "");
}
