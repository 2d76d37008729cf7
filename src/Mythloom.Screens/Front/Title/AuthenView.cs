using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Server;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Title;

/// <summary>The title screen: the curtain opens on the heroes, with one button to start.</summary>
public sealed partial class AuthenView : BaseView, IViewWith<AuthenViewParam>
{
    const float FloorHeight = 238;

    static readonly (string Name, float Place, float Scale)[] Cast =
        [("atalanta", -470, .79f), ("enkidu", -160, .81f), ("isis", 160, .79f), ("anansi", 470, .79f)];

    static readonly LogoArt Logo = new(200, 1200);

    /// <summary>A coast in evening colours.</summary>
    static readonly Lazy<Backdrop?> Coast = new(static () =>
        Backdrops.Find("coast_dawn")?.Dyed(.07f, .76f, new(0x6A, 0x2A, 0x8C), new(0xC8, 0x50, 0x8C), new(0xFF, 0xC4, 0x8A), SKColors.White));

    static volatile bool _isRead;

    readonly BackdropView _place;
    readonly List<Figure> _heroes = [];
    readonly Curtain[] _curtains;
    readonly TextButton loginButton, guestLoginBtn;
    readonly RoundButton _report;

    /// <summary>Raised while a save is entered, so that no button opens anything that would stay open over the next screen.</summary>
    readonly PressShield _shield = new() { On = false };

    public AuthenView()
    {
        canTransitionToSelf = true;
        var stage = Add(new Node { AnchorMax = Vector2.One, AnchorMin = Vector2.Zero, SizeOffset = new(0, -FloorHeight), Place = new(0, FloorHeight / 2) });
        stage.Add(_place = new BackdropView { Backdrop = Coast.Value });
        stage.Add(new Picture(Lantern.Beams with { IsBackground = true }) { Place = new(0, 20) }, new Lantern { Place = new(0, 20) });

        Add(new Border(atTop: false, width => new ApronArt(width, FloorHeight, new(0x6A, 0x3F, 0x86))));
        foreach (var (name, place, scale) in Cast)
        {
            var figure = new Figure { Anchor = Anchor.Bottom, Place = new(place, FloorHeight), Scale = new(scale) };
            figure.Show(Puppets.Find(name));
            _heroes.Add(figure);
            Add(new FootShadow { Anchor = Anchor.Bottom, Place = new(place, FloorHeight - 14) }, figure);
        }
        Add(new Dust(130) { Size = new(1900, 900), Place = new(0, 60) });
        Add(new Picture(Logo) { Anchor = Anchor.Top, Place = new(0, -138) });
        _curtains = [Add(new Curtain(isRight: false)), Add(new Curtain(isRight: true))];
        Add(new Border(atTop: true, width => new ValanceArt(width, 60)));

        Add(Play = new TextButton(LocalizeUtility.GetLocalizeString("General", "play"), isCall: true, MaterialIconKind.Play)
        {
            Anchor = Anchor.Bottom,
            Size = new(440, 114),
            Place = new(0, 74),
            Clicked = OnTapToPlay,
        });
        Add(new RoundButton(MaterialIconKind.Cog, 38)
        {
            Name = "Settings",
            Anchor = Anchor.BottomRight,
            Pivot = Anchor.Centre,
            Place = new(-72, 72),
            Clicked = OpenSettingPopup,
        });
        Add(_report = new RoundButton(MaterialIconKind.Bug, 38)
        {
            Name = "Report",
            Anchor = Anchor.BottomRight,
            Pivot = Anchor.Centre,
            Place = new(-168, 72),
            Clicked = OnClickReport,
        });
        Add(loginButton = new TextButton(Texts.General("sign_in"), icon: MaterialIconKind.CloudDownload)
        {
            Anchor = Anchor.Bottom,
            Size = new(300, 76),
            Place = new(410, 93),
            Clicked = Login,
        });
        Add(guestLoginBtn = new TextButton(Texts.General("play_as_guest"))
        {
            Anchor = Anchor.Bottom,
            Size = new(300, 76),
            Place = new(-410, 93),
            On = false,
            Clicked = OnTapToPlay,
        });
        Add(new Label(Theme.Type.Note, GameManager.VersionText) { Anchor = Anchor.BottomLeft, Place = new(40, 32) }, _shield);
    }

    [UnusedByGame]
    public TextButton Play { get; }

    /// <summary>Whether everything is painted and visible.</summary>
    public bool IsLit => _place.IsShown;

    /// <summary>Reads what <see cref="Prepare"/> paints. Can be called on any thread, before there is a window.</summary>
    public static void ReadFiles()
    {
        _ = Coast.Value;
        foreach (var (name, _, _) in Cast) Puppets.Find(name);
        // Measures its letters.
        _ = Logo.Bounds;
        // The first icon would have to wait until the whole set is loaded.
        if (Icons.TryFind(nameof(MaterialIconKind.Play), out var icon)) Icons.Outline(icon);
        _isRead = true;
    }

    /// <summary>Starts painting the slowest parts on other threads.</summary>
    public static async Task Prepare()
    {
        if (!_isRead) await Jobs.Run(ReadFiles);
        PrepareStage(Stage.PixelSize / Layers.CanvasScale);
    }

    /// <summary>In the order of the time that each part takes.</summary>
    static void PrepareStage(Vector2 canvas)
    {
        Coast.Value?.Prepare(canvas - new Vector2(0, FloorHeight));
        Curtain.Cloth(canvas.Y).Prepare();
        Logo.Prepare();
        foreach (var (name, _, scale) in Cast) Puppets.Find(name)?.Prepare(scale);
    }

    public void OnSetup(AuthenViewParam param)
    {
        OnSetup();
        if (param.isPlayAnyway) Enter(param.onEntered).Forget();
    }

    public override void OnSetup()
    {
        GameManager.UUID = "";
        (loginButton.On, _report.On) = (ServerManager.HasAccounts && !DataAPIController.IsHavePlayerData, ServerManager.HasServer);
    }

    /// <summary>Called when the save was replaced while the title screen was open.</summary>
    public override void OnReopen(Action? callBack)
    {
        callBack?.Invoke();
    }

    public override void OnShowView(Action? callBack)
    {
        PlayMusicWhenLit().Forget();
        callBack?.Invoke();
    }

    /// <summary>Asks for confirmation before quitting.</summary>
    public override void OnBack()
    {
        if (!_shield.On) PopupController.instance.ShowPopup(PopupIndex.ExitGamePopup);
    }

    public void OnTapToPlay()
    {
        PlayAttacks();
        InitPlayerData().Forget();
    }

    public void OpenSettingPopup() => PopupController.instance.ShowPopup(PopupIndex.LoginSettingMobile);

    public void OnClickReport() => PopupController.instance.ShowPopup(PopupIndex.ReportPopup);

    protected override void OnEnabled()
    {
        foreach (var curtain in _curtains) curtain.Open();
        // Played when the curtain is visible, because painting may delay the first frame.
        Tweens.Call(Curtain.Pause, () => Sounds.Play("panel_open")).For(this);
    }

    /// <summary>The scenery follows the pointer slightly.</summary>
    protected override void OnUpdate()
    {
        float wanted = (Pointer.Place.X / Stage.PixelSize.X - .5f) * 40;
        float way = wanted - _place.Aside;
        if (MathF.Abs(way) > .1f) _place.Aside += way * MathF.Min(1, Clock.RealDelta * 3);
    }

    /// <summary>Rendering the music takes two seconds of a core, and the scenery needs all of them until it is painted.</summary>
    async Task PlayMusicWhenLit()
    {
        await Wait.Until(() => IsLit).With(Token);
        BootLoader.PlayMenuMusic();
    }

    /// <summary>The heroes show their attack one after the other.</summary>
    void PlayAttacks()
    {
        for (int i = 0; i < _heroes.Count; i++)
        {
            var figure = _heroes[i];
            Tweens.Call(i * .16, () => figure.Attack()).For(figure);
        }
    }
}
