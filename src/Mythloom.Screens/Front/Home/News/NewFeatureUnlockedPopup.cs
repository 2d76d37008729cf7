using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.TradeHall;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Home;

/// <summary>Announces newly unlocked features, with a button that opens them.</summary>
public sealed class NewFeatureUnlockedPopup : PanelPopup
{
    const float CloudsApart = 305, CloudsClosed = 130, HighestPlate = 140;
    const double Parting = .6;

    /// <summary>More texts don't fit below the picture.</summary>
    const int MostExplained = 2;

    static readonly Vector2 Window = new(1120, 520), Plates = new(540, 290);

    /// <summary>The modes, the most important first. Each is explained by the text with this key.</summary>
    static readonly (string Name, string About, Tableau Scene)[] Modes =
    [
        ("endless", "help_modes_2_des", Scene("ragged_coast", "atalanta", "fray_last")),
        ("dungeon", "new_feature_dungeon", Scene("root_hall", "gilgamesh", "minotaur")),
        ("memory_mirage", "help_modes_4_des", Scene("mirror_lake", "isis", "isis")),
        ("expedition", "new_feature_expedition", Scene("coast_noon", "momotaro", "nezha")),
        ("challenge_mode", "help_modes_3_des", Scene("sands", "chiron", "bronzeguard")),
    ];

    /// <summary>Modes announced since the game started. Their saved flags are kept until the mode popup has been seen.</summary>
    readonly HashSet<string> _announcedModes = [];

    readonly Surface _scene = new(static size => new LightBoxFace(size, Modes[0].Scene, Metals.Gold, IsLit: true));
    readonly List<NamePlate> _names = [];
    readonly Label _about = new(Theme.Type.Body)
    {
        Anchor = Anchor.Bottom, Place = new(0, 152), Size = new(1080, 144), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 26),
    };
    readonly Node rectGlow = new() { Anchor = Anchor.Centre, Size = Plates };
    readonly Node[] rectCloud;
    readonly Sparks _sparks = new(24) { Fill = true };
    readonly TextButton _go;
    Param? _param;

    public NewFeatureUnlockedPopup() : base(new(1220, 910), "new_feature")
    {
        openAudio = "unlock";
        var window = Panel.Add(new Node { Anchor = Anchor.Top, Place = new(0, -76), Size = Window });
        window.Add(_scene);
        var inside = window.Add(new Mask { Fill = true, SizeOffset = new(-Space.Small) });
        inside.Add(rectGlow, _sparks);
        rectCloud = [.. Enumerable.Range(0, 4).Select(i => inside.Add(Cloud(isNear: i >= 2)))];
        Panel.Add(_about, _go = new("", isCall: true, MaterialIconKind.ArrowRightBold)
        {
            Anchor = Anchor.Bottom, Place = new(0, 40), Size = new(380, 96), Clicked = OnClickGoTo,
        });
    }

    /// <summary>Null if all of these modes were already announced.</summary>
    public static Param? AdventureModeUnlocked(
        bool isUnlockEndless, bool isUnlockAutoMode, bool isUnlockChallenge, bool isUnlockMirage, bool isUnlockDungeon, Action onClickClose)
    {
        (bool IsOpen, string Name)[] modes =
        [
            (isUnlockChallenge, "challenge_mode"), (isUnlockEndless, "endless"), (isUnlockAutoMode, "expedition"), (isUnlockMirage, "memory_mirage"),
            (isUnlockDungeon, "dungeon"),
        ];
        var announced = PopupController.instance.GetPopup<NewFeatureUnlockedPopup>(PopupIndex.NewFeatureUnlockedPopup)!._announcedModes;
        string[] names = [.. modes.Where(mode => mode.IsOpen && announced.Add(mode.Name)).Select(mode => mode.Name)];
        if (names.Length == 0) return null;
        var explained = Modes.Where(mode => names.Contains(mode.Name)).Take(MostExplained).ToList();
        var param = Of(explained[0].About, explained[0].Scene, static () => Gates.Modes.TryEnter(), onClickClose, names);
        if (explained.Count == 1) return param;
        var texts = explained.Select(static mode => Texts.General("name_and_meaning", Texts.General(mode.Name), Texts.General(mode.About)));
        return param with { About = Texts.Join("\n", texts) };
    }

    public static Param SummoningUnlocked(Action onClickClose) =>
        Of("new_feature_summon", Scene("yard_1", "neith", "frigga"), static () => Gates.Summon.TryEnter(new(GachaBannerType.Beginner)), onClickClose, "gacha");

    public static Param ArcanumUnlocked() => Of("arcanum_shop_about", Scene("smoke_sea", "anansi", "thoth"),
        static () => Gates.Merchant.TryEnter(new(null, MysteriousMerchantPopup.ArcanumIndex)), static () => { }, "arcanum_shop");

    public static Param SecretLibraryUnlocked(Action onClickClose) =>
        Of("new_feature_library", Scene("jade", "anansi", "scheherazade"), static () => Gates.Merchant.TryEnter(), onClickClose, "mysterious_shop_name");

    public static Param SecretGodEvent(Action onClickClose) =>
        Of("new_feature_event", Scene("night_river", "ra", "nuwa"), static () => Gates.Event.TryEnter(), onClickClose, "event");

    public static Param CardCollectionUnlocked(Action onClickClose) =>
        Of("new_feature_cards", Scene("isles", "odin", "athena"), static () => Gates.Cards.TryEnter(), onClickClose, "card_collection", "custom_deck");

    public override void OnSetup(IPopupParam? param)
    {
        _param = param as Param;
        ShowNames(_param?.Names ?? []);
        _about.Text = _param?.About ?? "";
        if (_param is { } shown) _scene.ShowOther(size => new LightBoxFace(size, shown.Picture, Metals.Gold, IsLit: true));
        _go.Caption.Text = Texts.General("goto_btn");
    }

    public override void OnShowPopup()
    {
        base.OnShowPopup();
        Tweens.Kill(rectGlow);
        rectGlow.Scale = Vector2.Zero;
        rectGlow.TweenScale(1, Parting).Ease(Eases.OutBack).OnRealTime().OnCompleted(_sparks.Burst);
        foreach (var (i, cloud) in rectCloud.Index())
        {
            float side = i % 2 == 0 ? -1 : 1, depth = i / 2;
            Tweens.Kill(cloud);
            (cloud.Place, cloud.Scale) = (new(side * CloudsClosed, -60 - 60 * depth), new(side, 1));
            cloud.TweenPlace(new(side * (CloudsApart - 170 * depth), -225 - 25 * depth), Parting).Ease(Eases.OutCubic).OnRealTime();
        }
    }

    public override void OnHidePopup(Action callback) => base.OnHidePopup(() =>
    {
        var closed = _param?.OnClickClose;
        _param = null;
        callback();
        closed?.Invoke();
    });

    public void OnClickGoTo()
    {
        var go = _param?.OnClickGoto;
        _param = null;
        Hide();
        go?.Invoke();
    }

    static Tableau Scene(string place, string left, string right) =>
        new(Window, place, .62f, 1, new(left, 170, 508, .78f), new(right, 950, 508, .78f, LooksLeft: true));

    static Param Of(string about, Artwork picture, Action go, Action closed, params string[] names) =>
        new([.. names.Select(static name => Texts.General(name))], Texts.General(about), picture, go, closed);

    static Node Cloud(bool isNear) => new Node { Anchor = Anchor.Centre, Size = new(460, 170) }.With(new Surface(size => new CloudFace(size, isNear)));

    /// <summary>Each name has a plate of its own, so that two of them don't read as one.</summary>
    void ShowNames(string[] names)
    {
        float step = Math.Min((Plates.Y + Space.Medium) / names.Length, HighestPlate + Space.Medium);
        foreach (var (i, plate) in _names.Use(names.Length, () => rectGlow.Add(new NamePlate())))
        {
            (plate.Size, plate.Place) = (new(Plates.X, step - Space.Medium), new(0, ((names.Length - 1) / 2f - i) * step));
            plate.Text = names[i];
        }
    }

    /// <param name="OnClickClose">Called after the popup has closed, unless the player has opened the feature.</param>
    public sealed record Param(string[] Names, string About, Artwork Picture, Action OnClickGoto, Action OnClickClose) : IPopupParam
    {
        public PopupIndex Popup => PopupIndex.NewFeatureUnlockedPopup;
    }

    sealed class NamePlate : Node
    {
        readonly Label _name = new(Theme.Type.Carved(72))
        {
            Fill = true, SizeOffset = new(-60, 0), Align = Anchor.Centre, Wraps = false, AutoSize = (24, 72),
        };

        public NamePlate()
        {
            Anchor = Anchor.Centre;
            Add(new Surface(static size => new PanelFace(size, Math.Min(CornerRadius.Panel, size.Y / 7))), _name);
        }

        public string Text { set => _name.Text = value; }
    }

    /// <summary>A paper cloud made of overlapping discs.</summary>
    sealed record CloudFace(Vector2 Size, bool IsNear) : Ornament(Size)
    {
        static readonly (float X, float Y, float Radius)[] Discs = [(.12f, .7f, .3f), (.3f, .52f, .44f), (.52f, .5f, .5f), (.73f, .6f, .38f),
            (.89f, .74f, .26f)];

        public override void Paint(SKCanvas canvas)
        {
            foreach (var (x, y, radius) in Discs.Reverse())
            {
                using var disc = Outlines.Circle(x * Size.X, y * Size.Y, radius * Size.Y);
                canvas.DrawShadow(disc, 14, 5, .35f);
                canvas.FillPath(disc, IsNear ? Brush.Down(Box, Colour.Glow, Colour.Lamp) : Brush.Down(Box, Colour.Lamp, Colour.Flame));
                canvas.DrawLinen(disc, .3f);
            }
        }
    }
}
