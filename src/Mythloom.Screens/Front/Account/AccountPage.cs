/*
 * Lays out the account page and passes its clicks on to the server, save and popup classes. The
 * constructor places all buttons with empty captions; SettingUILinkAccount then writes the texts
 * and picks the buttons for a linked or a guest account. ShowCloudSave separately controls the
 * parts for saving and loading. Requests for saving, loading and linking first ask CheckCanRequest
 * and do nothing if it refuses.
 */
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Server;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Account;

/// <summary>The account page of the settings: linking accounts, saving to and loading from the cloud, signing out and deleting the account.</summary>
sealed class AccountPage : Node
{
    const float TextLeft = 276, TextWidth = 590, ButtonWidth = 392, Edge = 54;

    readonly Emblem _emblem = new(MaterialIconKind.Cloud, Soul.Blue.Key, 184) { Anchor = Anchor.TopLeft, Place = new(Edge, -76) };
    readonly Label _state = new(Theme.Type.Heading) { Anchor = Anchor.TopLeft, Place = new(TextLeft, -84), Wraps = false };
    readonly Label _text = new(Theme.Type.Body) { Anchor = Anchor.TopLeft, Place = new(TextLeft, -138), Size = new(TextWidth, 120), Align = Anchor.TopLeft };
    /// <summary>
    /// The pivot is at the top centre, so the label is centred on x = 54 + 196 = 250.
    /// </summary>
    readonly Label _savesLeft = new(Theme.Type.Note) { Anchor = Anchor.TopLeft, Pivot = Anchor.Top, Place = new(Edge + ButtonWidth / 2, -388), Wraps = false };
    readonly TextButton _save, _load, linkGoogleAccount, _signOut, removeAccountBtn;

    public AccountPage()
    {
        Fill = true;
        Add(_emblem, _state, _text, _savesLeft);
        _save = Put(new("", icon: MaterialIconKind.CloudUpload) { Dye = Colour.Deed, Clicked = OnSaveData }, -1, 300);
        _load = Put(new("", icon: MaterialIconKind.CloudDownload) { Clicked = OnLoadData }, 1, 300);
        // Shares its row with the two buttons below and would overlap them; SettingUILinkAccount
        // shows either this one or those two.
        linkGoogleAccount = Put(new("", isCall: true, MaterialIconKind.LinkVariant) { Clicked = LinkAccount }, 0, 446);
        _signOut = Put(new("", icon: MaterialIconKind.Logout) { Clicked = ServerManager.SignOutCurrentPlatform }, -1, 446);
        // OnLogout opens the confirmation for deleting the account; signing out is the button
        // before.
        removeAccountBtn = Put(new("", icon: MaterialIconKind.AccountRemove) { Dye = Colour.Danger, Clicked = OnLogout }, 1, 446);
    }

    static ServerManager Server => ServerManager.instance;

    public static void OnSaveData()
    {
        // A save requested by the player: it is not forced, and it shows a popup.
        if (Server.CheckCanRequest()) GameManager.OnUploadDataUserToServer(isNotCoutSaveTime: false, isForceSave: false, isShowPopup: true);
    }

    /// <summary>
    /// Switches the two buttons and the number of saves left together. SettingUILinkAccount does
    /// not change their visibility, so the owner of the page has to call both.
    /// </summary>
    public void ShowCloudSave(bool isShown) => _save.On = _load.On = _savesLeft.On = isShown;

    /// <summary>
    /// Call it after each change of the account, the language or the number of saves left, since
    /// the page does not update itself.
    /// </summary>
    public void SettingUILinkAccount()
    {
        // This one value decides the buttons, the emblem and the texts, so they agree with each
        // other.
        bool isLinked = Server.IsNotAnonymous;
        linkGoogleAccount.On = !isLinked;
        _signOut.On = isLinked;
        removeAccountBtn.On = isLinked;
        _emblem.Show(isLinked ? MaterialIconKind.CloudCheck : MaterialIconKind.Account, isLinked ? Soul.Blue.Key : Colour.Button);
        (_state.Text, _text.Text) = isLinked
            ? (Texts.General("account_linked"), Texts.General("account_linked_des"))
            : (Texts.General("account_guest"), Texts.General("account_guest_des"));
        _savesLeft.Text = Texts.General("cloud_saves_left", ManualCloudSave.SavesLeft, ManualCloudSave.maxTimeSaveManual);
        (_save.Caption.Text, _load.Caption.Text) = (Texts.General("save_data"), Texts.General("load_data"));
        (linkGoogleAccount.Caption.Text, _signOut.Caption.Text) = (Texts.General("link_account"), Texts.General("sign_out"));
        removeAccountBtn.Caption.Text = Texts.General("delete_account");
    }

    /// <summary>For platforms that support Sign in with Apple.</summary>
    [UnusedByGame]
    public void OnLinkAccountApple() => Server.CheckAccountExist(_ => SettingUILinkAccount(), Server.AppleAuthen);

    static void OnLoadData()
    {
        // CloseSettings is handed over as a callback and is not called here.
        if (Server.CheckCanRequest()) GameManager.OnLoadDataFromServer(isShowPopup: true, ManualCloudSave.CloseSettings);
    }

    [Command("system.log-out")]
    static void OnLogout() => PopupController.instance.ShowPopup(PopupIndex.ConfirmDeleteAccountPopup);

    /// <summary>
    /// Checks in order: whether a request is possible now, then the connection, which gives a
    /// warning if it is missing. After that an anonymous account is converted, while any other
    /// account is linked with Google and its data uploaded.
    /// </summary>
    static void LinkAccount()
    {
        if (!Server.CheckCanRequest()) return;
        if (!HTTPControl.Instance.IsInternetConnected) Message.Warn("need_internet");
        else if (Server.IsAnonymous) Server.HandleConvertAnonAccount();
        else Server.LinkGoogleAndUploadData(ServerManager.CheckLinkAccoutCode);
    }

    /// <param name="side">-1 left, 0 in the middle, 1 right.</param>
    TextButton Put(TextButton button, int side, float top)
    {
        button.Anchor = Anchor.Top;
        button.Size = new(ButtonWidth, 72);
        // Side -1 or 1 moves the centre by 196 + 14 = 210, which leaves a gap of 28 between two
        // buttons in a row. The top is given as a positive distance and negated, because y grows
        // upwards.
        button.Place = new(side * (ButtonWidth / 2 + 14), -top);
        return Add(button);
    }
}
