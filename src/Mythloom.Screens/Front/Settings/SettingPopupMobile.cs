using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Server;
using Mythloom.Game.Services;
using Mythloom.Screens.Account;
using Mythloom.Screens.Console;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Settings;

/// <summary>
/// Settings for sound, language and window, and buttons for leaving: to the credits from the menus, to the menus from a run.
/// In the menus there are also pages for the account and for gift codes, if the local settings enable them.
/// </summary>
public sealed class SettingPopupMobile : PanelPopup
{
    const float PanelWidth = 920, INGAME_HEIGHT = 585, Edge = 54, FieldLeft = 346, FirstRow = 98, RowStep = 72, ButtonsTop = 462;

    /// <summary>Additional height for the tabs above the pages and for the footer below.</summary>
    const float TabsRoom = 84, FooterRoom = 64;

    const int cheatNumberCount = 4;

    /// <summary>Contains the pages, one of which is visible.</summary>
    readonly Node _pages = new() { Anchor = Anchor.Top, Size = new(PanelWidth, INGAME_HEIGHT) };

    readonly Node settingContent = new() { Fill = true };
    readonly AccountPage _account = new();
    readonly GiftCodePage giftCodeContent = new();
    readonly AccountFooter _footer = new() { Anchor = Anchor.BottomLeft, Place = new(Edge, 36) };
    readonly Tabs? _tabs;
    readonly Label[] _names;
    readonly VolumeRow _music, _sound;
    readonly FieldButton _language;
    readonly Choice _full, _window;
    readonly ToggleGroup _display = new();
    readonly FieldDropdown _resolution;
    readonly TextButton _credits, _abandon, _leave;
    readonly Node _buttonGroup;
    readonly RoundButton _help = new(MaterialIconKind.Help, 26) { Name = "Help pages", Anchor = Anchor.TopLeft, Place = new(22, -18), Clicked = ShowHelp };
    SettingPopupParam _param = SettingPopupParam.PopupSettingMenu();
    IReadOnlyList<SKSizeI> _sizes = [];
    int currentNumberCheat;
    ServerManager? _server;
    IDisposable? _popupHidden;

    public SettingPopupMobile() : base(new(PanelWidth, INGAME_HEIGHT), "settings", titleSize: 44)
    {
        Panel.Add(_pages.With(settingContent, _account, giftCodeContent), _footer, _help);
        _tabs = AddTabs();
        string[] keys = ["music", "sound", "language", "display", "resolution"];
        _names = [.. keys.Select((key, i) => settingContent.Add(new LocalLabel(Theme.Type.Strong with { Size = 27 }, new(GameConfig.GENERAL_LOCALIZE_TABLE, key))
        {
            Anchor = Anchor.TopLeft, Pivot = Anchor.Left, Place = new(Edge, -RowAt(i)), Wraps = false,
        }))];
        PutField(0, _music = new(Volume.Music, MaterialIconKind.Music, MaterialIconKind.MusicOff));
        PutField(1, _sound = new(Volume.Sound, MaterialIconKind.VolumeHigh, MaterialIconKind.VolumeOff));
        PutField(2, _language = new(MaterialIconKind.ChevronRight) { Clicked = OnChangeLanguage });
        PutField(3, new Node().With(
            _full = new() { AnchorMin = Anchor.BottomLeft, AnchorMax = Anchor.Top, SizeOffset = new(-4, 0), Group = _display, Changed = SetFullscreen },
            _window = new() { AnchorMin = Anchor.Bottom, AnchorMax = Anchor.TopRight, SizeOffset = new(-4, 0), Group = _display }));
        PutField(4, _resolution = new() { Changed = SetRes });
        settingContent.Add(_credits = new TextButton("")
        {
            Anchor = Anchor.Top, Place = new(0, -ButtonsTop), Size = new(280, 68), Clicked = OnClickCredit,
        });
        settingContent.Add(_buttonGroup = new Node
        {
            AnchorMin = Anchor.TopLeft, AnchorMax = Anchor.TopRight, Pivot = Anchor.Top, SizeOffset = new(-2 * Edge, 72), Place = new(0, -ButtonsTop),
        });
        _buttonGroup.Add(_abandon = new TextButton("", icon: MaterialIconKind.FlagVariant)
        {
            Anchor = Anchor.Left, Size = new(392, 72), Dye = Colour.Danger, Clicked = OnAbbadon,
        });
        _buttonGroup.Add(_leave = new TextButton("", icon: MaterialIconKind.Home) { Anchor = Anchor.Right, Size = new(392, 72), Clicked = OnExitToMainMenu });
        Panel.Add(new Button { Anchor = Anchor.BottomRight, Place = new(-Edge, 16), Size = new(110, 28), Clicked = CheatClicked }
            .With(new Label(Theme.Type.Note, GameManager.VersionText) { Anchor = Anchor.BottomRight, Wraps = false }));
    }

    public override void OnSetup(IPopupParam? param)
    {
        _param = param as SettingPopupParam ?? SettingPopupParam.PopupSettingMenu();
        bool isInRun = _param.parent != null, isPractice = GameMode.Tutorial == (_param.parent?.gameMode ?? GameManager.CurrentGameMode);
        bool isAuthen = _param.isAuthenSetting;
        _buttonGroup.On = isInRun && !isPractice && !isAuthen;
        _credits.On = !isInRun && !isPractice && !isAuthen;
        _help.On = isInRun;
        // No save is loaded on the title screen.
        bool hasTabs = _tabs != null && (isAuthen ? ServerManager.HasAccounts : !isInRun) && index != PopupIndex.LoginSettingMobile;
        _tabs?.On = hasTabs;
        if (GiftCodePage.IsOffered) _tabs?.SetShown(_tabs.Count - 1, !isAuthen);
        _account.ShowCloudSave(!isAuthen);
        (_footer.On, currentNumberCheat) = (ServerManager.HasServer, 0);
        Panel.Height = INGAME_HEIGHT + (hasTabs ? TabsRoom : 0) + (_footer.On ? FooterRoom : 0);
        _pages.Place = new(0, hasTabs ? -TabsRoom : 0);
        giftCodeContent.Clear();
        ShowPage(settingContent);
        _tabs?.Select(0);
        _music.Show();
        _sound.Show();
        ShowDisplay();
        _abandon.Sign = SignOf(_param.keyAbaddon, MaterialIconKind.FlagVariant);
        _leave.Sign = SignOf(_param.keyOptional, MaterialIconKind.Home);
        WriteTexts();

        static MaterialIconKind SignOf(string key, MaterialIconKind usual) => key == "retry" ? MaterialIconKind.Restart : usual;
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

    /// <summary>A test of the offers, not used by any button.</summary>
    public static void RequestAds() =>
        AdsController.instance.RequestAds(new(null, "DefaultRewardedVideo"), static (result, _) => Log.Information($"On show ads: {result}"));

    /// <summary>Applies a typed size without saving it, unless the display does not support it. Not used by any button.</summary>
    public static void OnSetRes(string width, string height)
    {
        if (!int.TryParse(width, out int across) || !int.TryParse(height, out int down) || across < 1 || down < 1) return;
        if (Window.Sizes.Any(size => across <= size.Width && down <= size.Height)) Window.Resize(new(across, down));
    }

    public void OnAbbadon()
    {
        if (_param.overrideAbandonAction is { } instead) instead();
        else if (_param.parent is { } mode) Ask(mode.OnAbandon);
    }

    public void OnExitToMainMenu()
    {
        if (_param.parent is not { } mode) return;
        // Only a run that is left for the main menu waits there; a puzzle begins again, and a mirage is over.
        Ask(mode.OnExitToMainMenu, _param.keyOptional == "return_to_main_menu" ? ("leave_run", "leave_run_des") : null);
    }

    protected override void Release() => _param = SettingPopupParam.PopupSettingMenu();

    protected override void WriteTexts()
    {
        base.WriteTexts();
        if (_names == null) return;
        _language.Caption.Text = GameSettingConfig.ListSupportedLanguage.GetValueOrDefault(Texts.Language, Texts.Language);
        _full.Caption.Text = Texts.General("full_screen");
        _window.Caption.Text = Texts.General("window_mode");
        _credits.Caption.Text = Texts.General("credits");
        _abandon.Caption.Text = Texts.General(_param.keyAbaddon);
        _leave.Caption.Text = Texts.General(_param.keyOptional);
        giftCodeContent.WriteTexts();
        SettingUILinkAccount();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // The window can also be changed by the operating system.
        Window.SizeChanged += FollowWindow;
        (_server = ServerManager.instance).AccountChanged += SettingUILinkAccount;
        _popupHidden = PopupController.OnPopupIndexHideEvent.Subscribe(_ => SettingUILinkAccount());
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Window.SizeChanged -= FollowWindow;
        _server?.AccountChanged -= SettingUILinkAccount;
        _popupHidden?.Dispose();
    }

    static float RowAt(int row) => FirstRow + row * RowStep;

    /// <summary>Null if the settings are the only page.</summary>
    Tabs? AddTabs()
    {
        List<(string Name, Node Page)> pages = [("settings_general", settingContent)];
        if (ServerManager.HasAccounts) pages.Add(("account", _account));
        if (GiftCodePage.IsOffered) pages.Add(("giftcode", giftCodeContent));
        return pages.Count == 1 ? null : Panel.Add(new Tabs(250, [.. pages.Select(page => Texts.General(page.Name))])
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

    void PutField(int row, Node field)
    {
        field.Anchor = Anchor.TopLeft;
        field.Pivot = Anchor.Left;
        field.Place = new(FieldLeft, -RowAt(row));
        field.Size = new(PanelWidth - Edge - FieldLeft, 52);
        settingContent.Add(field);
    }

    /// <summary>Asks for confirmation. The run only ends after the settings have closed.</summary>
    void Ask(Action leave, (string Title, string Text)? question = null)
    {
        var (title, text) = question ?? ("warning", "are_you_sure");
        PopupController.instance.ShowPopup(
            PopupIndex.CommonPopup, null, CommonPopupParam.ConfirmPopup(() => PopupController.instance.HidePopup(index, leave), null, null, title, text));
    }

    void FollowWindow(Vector2 size) => ShowDisplay();

    void ShowDisplay()
    {
        (Window.IsFullScreen ? _full : _window).SetSilently(true);
        _sizes = Window.Sizes;
        var (width, height) = ((int)Stage.PixelSize.X, (int)Stage.PixelSize.Y);
        var current = new SKSizeI(width, height);
        // Adds the current size if the window was resized manually.
        if (!_sizes.Contains(current)) _sizes = [current, .. _sizes];
        _resolution.Options = [.. _sizes.Select(size => $"{size.Width} x {size.Height}")];
        _resolution.ShowSilently(_sizes.ToList().IndexOf(current));
    }

    void SetFullscreen(bool isFull)
    {
        if (Window.IsFullScreen == isFull) return;
        Window.IsFullScreen = isFull;
        Preferences.SetInt(GameSettingConfig.FULLSCREEN_MODE, isFull ? 1 : 0);
    }

    void SetRes(int choice)
    {
        var size = _sizes[choice];
        if (Window.Sizes.ToList().IndexOf(size) is >= 0 and var known) Preferences.SetInt(GameSettingConfig.SCREEN_RESOLUTION, known);
        Window.Resize(size);
    }
}
