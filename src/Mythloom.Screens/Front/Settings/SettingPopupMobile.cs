using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Server;
using Mythloom.Game.Services;
using Mythloom.Screens.Account;
using Mythloom.Screens.Console;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Settings;

/// <summary>
/// Settings for sound, language and window, and buttons for leaving: to the credits from the menus, to the menus from a run.
/// In the menus there are also pages for the account and for gift codes, if the local settings enable them.
/// </summary>
public sealed class SettingPopupMobile : PanelPopup
{
    const float PanelWidth = 920, INGAME_HEIGHT = 585, Edge = 54;

    const int cheatNumberCount = 4;

    /// <summary>Contains the pages, one of which is visible.</summary>
    readonly Node _pages = new() { Size = new(PanelWidth, INGAME_HEIGHT) };

    /// <summary>The tabs, the pages and the footer, as far as they are shown. The panel is as high as they are.</summary>
    readonly Column _parts = new() { Anchor = Anchor.Top };

    readonly Node _head = new() { Size = new(PanelWidth, 84) }, _foot = new() { Size = new(PanelWidth, 64) };

    readonly Column settingContent = new() { Anchor = Anchor.Top, Padding = new(Edge, 72), Spacing = 20, Align = Anchor.Top };
    readonly AccountPage _account = new();
    readonly GiftCodePage giftCodeContent = new();
    readonly AccountFooter _footer = new() { Anchor = Anchor.BottomLeft, Place = new(Edge, 36) };
    readonly Tabs? _tabs;
    readonly VolumeRow _music, _sound;
    readonly FieldButton _language;
    readonly DisplaySettings _display = new();
    readonly TextButton _credits;
    readonly LeaveRunButtons _buttonGroup;
    readonly RoundButton _help = new(MaterialIconKind.Help, 26) { Name = "Help pages", Anchor = Anchor.TopLeft, Place = new(22, -18), Clicked = ShowHelp };
    int currentNumberCheat;
    ServerManager? _server;
    IDisposable? _popupHidden;

    public SettingPopupMobile() : base(new(PanelWidth, INGAME_HEIGHT), "settings", titleSize: 44)
    {
        Panel.Add(_parts.With(_head, _pages.With(settingContent, _account, giftCodeContent), _foot.With(_footer)), _help);
        _tabs = AddTabs();
        settingContent.Add(
            new SettingRow("music", _music = new(Volume.Music, MaterialIconKind.Music, MaterialIconKind.MusicOff)),
            new SettingRow("sound", _sound = new(Volume.Sound, MaterialIconKind.VolumeHigh, MaterialIconKind.VolumeOff)),
            new SettingRow("language", _language = new(MaterialIconKind.ChevronRight) { Clicked = OnChangeLanguage }),
            new SettingRow("display", _display.Mode),
            new SettingRow("resolution", _display.Resolution),
            _credits = new TextButton("") { Size = new(280, 68), Clicked = OnClickCredit },
            _buttonGroup = new LeaveRunButtons(leave => PopupController.instance.HidePopup(index, leave)));
        Panel.Add(new Button { Anchor = Anchor.BottomRight, Place = new(-Edge, 16), Size = new(110, 28), Clicked = CheatClicked }
            .With(new Label(Theme.Type.Note, GameManager.VersionText) { Anchor = Anchor.BottomRight, Wraps = false }));
    }

    public override void OnSetup(IPopupParam? param)
    {
        var settings = param as SettingPopupParam ?? SettingPopupParam.PopupSettingMenu();
        bool isInRun = settings.parent != null, isPractice = GameMode.Tutorial == (settings.parent?.gameMode ?? GameManager.CurrentGameMode);
        bool isAuthen = settings.isAuthenSetting;
        _buttonGroup.On = isInRun && !isPractice && !isAuthen;
        _credits.On = !isInRun && !isPractice && !isAuthen;
        _help.On = isInRun;
        // No save is loaded on the title screen.
        bool hasTabs = _tabs != null && (isAuthen ? ServerManager.HasAccounts : !isInRun) && index != PopupIndex.LoginSettingMobile;
        _head.On = hasTabs;
        if (GiftCodePage.IsOffered) _tabs?.SetShown(_tabs.Count - 1, !isAuthen);
        _account.ShowCloudSave(!isAuthen);
        _foot.On = ServerManager.HasServer;
        settingContent.Rebuild();
        _pages.Height = MathF.Max(INGAME_HEIGHT, settingContent.Height);
        _parts.Rebuild();
        Panel.Height = _parts.Height;
        currentNumberCheat = 0;
        giftCodeContent.Clear();
        ShowPage(settingContent);
        _tabs?.Select(0);
        _music.Show();
        _sound.Show();
        _display.Show();
        _buttonGroup.Setup(settings);
        WriteTexts();
    }

    /// <summary>Resumes a game that was paused for the settings.</summary>
    public override void OnHidePopup(Action callback) => base.OnHidePopup(() =>
    {
        GameManager.OnContinueGame();
        callback();
    });

    public void OnChangeLanguage() => PopupController.instance.ShowPopup(PopupIndex.SettingLanguagePopup);

    public static void ShowHelp() => PopupController.instance.ShowPopup(PopupIndex.HelpPages);

    public void OnClickCredit() => PopupController.instance.HidePopup(index, static () => ViewController.instance.OnSwitchView(ViewIndex.CreditView));

    /// <summary>A test of the offers.</summary>
    [UnusedByGame]
    public static void RequestAds() =>
        AdsController.instance.RequestAds(new(null, "DefaultRewardedVideo"), static (result, _) => Log.Information($"On show ads: {result}"));

    /// <summary>Applies a typed size without saving it, unless the display does not support it.</summary>
    [UnusedByGame]
    public static void OnSetRes(string width, string height)
    {
        if (!int.TryParse(width, out int across) || !int.TryParse(height, out int down) || across < 1 || down < 1) return;
        if (Window.Sizes.Any(size => across <= size.Width && down <= size.Height)) Window.Resize(new(across, down));
    }

    [UnusedByGame]
    public void OnAbbadon() => _buttonGroup.Abandon();

    [UnusedByGame]
    public void OnExitToMainMenu() => _buttonGroup.Leave();

    protected override void Release() => _buttonGroup.Setup(SettingPopupParam.PopupSettingMenu());

    protected override void WriteTexts()
    {
        base.WriteTexts();
        if (_buttonGroup == null) return;
        _language.Caption.Text = GameSettingConfig.ListSupportedLanguage.GetValueOrDefault(Texts.Language, Texts.Language);
        _display.WriteTexts();
        _credits.Caption.Text = Texts.General("credits");
        _buttonGroup.WriteTexts();
        giftCodeContent.WriteTexts();
        SettingUILinkAccount();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Window.SizeChanged += _display.Follow;
        (_server = ServerManager.instance).AccountChanged += SettingUILinkAccount;
        _popupHidden = PopupController.OnPopupIndexHideEvent.Subscribe(_ => SettingUILinkAccount());
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Window.SizeChanged -= _display.Follow;
        _server?.AccountChanged -= SettingUILinkAccount;
        _popupHidden?.Dispose();
    }

    /// <summary>Null if the settings are the only page.</summary>
    Tabs? AddTabs()
    {
        List<(string Name, Node Page)> pages = [("settings_general", settingContent)];
        if (ServerManager.HasAccounts) pages.Add(("account", _account));
        if (GiftCodePage.IsOffered) pages.Add(("giftcode", giftCodeContent));
        return pages.Count == 1 ? null : _head.Add(new Tabs(250, [.. pages.Select(page => Texts.General(page.Name))])
        {
            Anchor = Anchor.Top, Place = new(0, -66), Changed = tab => ShowPage(pages[tab].Page),
        });
    }

    void ShowPage(Node shown)
    {
        foreach (var page in _pages.Children) page.On = page == shown;
    }

    void SettingUILinkAccount()
    {
        _account.SettingUILinkAccount();
        _footer.Show();
    }

    /// <summary>After the console's access code was entered, every fourth click on the version opens or closes the console.</summary>
    void CheatClicked()
    {
        if (DebugConsole.IsArmed && ++currentNumberCheat % cheatNumberCount == 0) DebugConsole.IsOpen = !DebugConsole.IsOpen;
    }
}
