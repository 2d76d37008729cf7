using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Heroes;
using Mythloom.Screens.Home;
using Mythloom.Screens.Items;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Shop;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Skins;

/// <param name="Skin">The skin that is shown first; null for the one that the hero wears.</param>
public sealed record SelectSkinParam(int Hero, int? Skin = null) : ViewParam<SelectSkinParam>(ViewIndex.SelectSkinView);

/// <summary>The skins of a hero as a row of cards, with the hero in the selected skin.</summary>
public sealed class SelectSkinView : GrowthView, IViewWith<SelectSkinParam>, IShopSeachByIndex
{
    const float HeroX = HeroStage.HeroX, RailX = 440, RailY = 400, Apart = 330, Chosen = 1, Beside = .72f, FigureScale = 1.3f;

    readonly MapScenery _place = new(HeroX);
    readonly Figure _figure = new() { Anchor = Anchor.Bottom, Place = new(HeroX, HeroPreview.FloorHeight), Scale = new(FigureScale) };
    readonly Sparks _sparks = new(30) { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Size = new(900), Place = new(HeroX, 580) };
    readonly Portrait _icon = new(56) { Anchor = Anchor.Bottom, Place = new(HeroX - 290, 84) };
    readonly Label _name = new(Theme.Type.Carved(54))
    {
        Anchor = Anchor.Bottom, Place = new(HeroX + 110, 70), Size = new(640, 140), Align = Anchor.Left, Wraps = false, AutoSize = (28, 54),
    };

    readonly Node _rail = new() { Place = new(RailX, RailY), Size = default };

    /// <summary>The previous, the selected and the next skin.</summary>
    readonly HeroSkinSelectUIElement[] elements = [new(), new(), new()];

    readonly RoundButton _previous, _next;
    readonly Tag equippedBanner = new("", 36, MaterialIconKind.CheckBold) { Name = "Worn", Anchor = Anchor.Bottom, Place = new(RailX, 108) };
    readonly TextButton selectSkinBtn, buyBtn;
    readonly Label lockedByLimitedEvent = new(Theme.Type.Strong with { Size = 28 })
    {
        Anchor = Anchor.Bottom, Place = new(RailX, 80), Size = new(620, 120), Align = Anchor.Centre,
    };

    List<int> skinIds = [];
    int idCharacter, mainCardIndex;

    /// <summary>The shop opens with its skins from here.</summary>
    int IShopSeachByIndex.Index => IAPShopView.SkinPage;

    public SelectSkinView()
    {
        var swipes = new SwipeArea { Fill = true };
        swipes.Swiped += OnSwipe;
        var shadow = new FootShadow { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(HeroX, HeroPreview.FloorHeight - 2), Scale = new(1.4f) };
        Page.Add(_place, shadow, _figure, _sparks, _icon, _name, swipes);
        swipes.Add(_rail).Add(elements[0], elements[2], elements[1], new Node { Size = new(980, 18) }.With(new Surface(static size => new RailFace(size))));
        foreach (var (i, card) in elements.Index()) (card.Clicked, card.Expired) = (() => Walk(i - 1), () => SetupContent(0));
        Page.Add(_previous = Arrow("PreviousSkin", MaterialIconKind.ChevronLeft, -1), _next = Arrow("NextSkin", MaterialIconKind.ChevronRight, 1));
        Page.Add(selectSkinBtn = Call("WearSkin", MaterialIconKind.Hanger, ConfirmSelectSkin), buyBtn = Call("BuySkin", MaterialIconKind.Store, GoToShop));
        Page.Add(equippedBanner, lockedByLimitedEvent);

        RoundButton Arrow(string name, MaterialIconKind sign, int step) =>
            new(sign, 34) { Name = name, Anchor = Anchor.Bottom, Place = new(RailX + step * 380, 106), Clicked = () => Walk(step) };

        static TextButton Call(string name, MaterialIconKind sign, Action clicked) =>
            new("", isCall: true, sign) { Name = name, Anchor = Anchor.Bottom, Place = new(RailX, 86), Size = new(420, 108), Clicked = clicked };
    }

    int Skin => skinIds[mainCardIndex];

    bool IsHeroOwned => OwnedHeroes.Find(idCharacter) != null;

    /// <summary>0 for a hero the player does not own.</summary>
    int WornSkin => IsHeroOwned ? DataAPIController.GetEquippedSkinId(idCharacter) : 0;

    public void OnSetup(SelectSkinParam param)
    {
        idCharacter = param.Hero;
        var record = ConfigController.ConfigCharacter.GetRecordByKeySearch(idCharacter)!;
        if (OwnedHeroes.Find(idCharacter) is { equipedSkin: 0 }) DataAPIController.TrySetCharacterSkin(idCharacter, idCharacter);
        skinIds = SkinsOf(record);
        mainCardIndex = Math.Max(0, skinIds.IndexOf(param.Skin ?? WornSkin));
        Title = Texts.General("skins");
        equippedBanner.Text = Texts.General("skin_worn");
        selectSkinBtn.Caption.Text = Texts.General("wear_skin");
        lockedByLimitedEvent.Text =
            Texts.Compose($"<size=24>{Tinted.Text(Texts.General("limited_skin"), Colour.Lamp)}</size>\n{Texts.General("limited_skin_not_available")}");
        _place.Show(HeroStage.SceneryOf(record.regionalId));
        _rail.SlideIn(new(Space.Huge, 0), new(RailX, RailY));
        SetupContent(0);
    }

    public override void OnBack()
    {
        var views = ViewController.instance;
        if (views.PreviousView.index == ViewIndex.IAPShopView) views.OnSwitchView(ViewIndex.HeroEnhancementView);
        else views.OnPreviousView(null, new HeroReturn(idCharacter, IsChanged: false));
    }

    public void Previous() => Walk(-1);

    public void Next() => Walk(1);

    public void ConfirmSelectSkin()
    {
        if (!IsOwned(Skin) || !IsHeroOwned) return;
        DataAPIController.TrySetCharacterSkin(idCharacter, Skin);
        ViewController.RefreshHeroCollection();
        AudioController.instance.PlayAudioCue("unlock");
        SetupContent(0);
        _figure.Attack();
        _sparks.Burst();
    }

    public void GoToShop()
    {
        if (SkinPack.Of(Skin) is { } pack) ViewController.instance.OnSwitchView(new PreviewShopSkinParam(pack.Record));
        else Gate.Refuse(Texts.General("skin_not_sold"));
    }

    /// <summary>The hero's default skin comes first.</summary>
    static List<int> SkinsOf(ConfigCharacterRecord hero) => [.. hero.skinIds.Prepend(hero.id).Where(static skin => skin > 0).Distinct()];

    bool IsOwned(int skin) => skin == idCharacter ? IsHeroOwned : DataAPIController.GetData<List<int>>(DataPath.LIST_UNLOCKED_SKIN).Contains(skin);

    void OnSwipe(SwipeDirection way)
    {
        if (way == SwipeDirection.Left) Next();
        else if (way == SwipeDirection.Right) Previous();
    }

    void Walk(int step)
    {
        if (step == 0 || skinIds.ElementAtOrDefault(mainCardIndex + step) < 1) return;
        mainCardIndex += step;
        SetupContent(step);
    }

    /// <param name="step">Direction of the last selection change, from which the cards slide in.</param>
    void SetupContent(int step)
    {
        foreach (var (i, card) in elements.Index())
        {
            int side = i - 1, skin = skinIds.ElementAtOrDefault(mainCardIndex + side);
            double? secondsLeft = skin == idCharacter ? null : SkinPack.Of(skin)?.SecondsLeft;
            card.Init(skin, IsOwned(skin), secondsLeft != null, (float)(secondsLeft ?? 0));
            card.IsWorn = skin == WornSkin;
            Tweens.Kill(card);
            (card.Place, card.Scale) = (new((side + step) * Apart, 0), new(side + step == 0 ? Chosen : Beside));
            card.TweenPlaceX(side * Apart, Timing.Panel.Seconds).Ease(Eases.OutCubic);
            card.TweenScale(side == 0 ? Chosen : Beside, Timing.Panel.Seconds);
        }
        (_previous.On, _next.On) = (elements[0].On, elements[2].On);
        SetupFunctionButtons();
        SetupGraphic();
    }

    void SetupFunctionButtons()
    {
        var pack = SkinPack.Of(Skin);
        bool canWear = IsHeroOwned && IsOwned(Skin);
        (equippedBanner.On, selectSkinBtn.On) = (canWear && Skin == WornSkin, canWear && Skin != WornSkin);
        lockedByLimitedEvent.On = IsHeroOwned && !canWear && pack is { IsOver: true };
        buyBtn.On = !canWear && !lockedByLimitedEvent.On && Skin != idCharacter;
        buyBtn.Caption.Text = Texts.General(pack != null ? "purchase" : "get_btn");
    }

    void SetupGraphic()
    {
        _figure.Clear();
        if (_figure.SetupGraphic(Skin)) _figure.Puppet!.PrepareIdle(FigureScale);
        _icon.Picture = ResourceLoader.instance.GetSkinIcon(Skin);
        string hero = CharacterNameLocalizer.GetCharacterNameLocalized(idCharacter);
        _name.Text = Skin == idCharacter ? hero : Texts.Compose($"<size=60%>{hero}</size>\n{ItemTexts.SkinName(Skin)}");
    }

    sealed record RailFace(Vector2 Size) : Ornament(Size)
    {
        public override void Paint(SKCanvas canvas)
        {
            using var rod = Outlines.Plate(Box, Size.Y / 4);
            canvas.DrawShadow(rod, 12, 5);
            canvas.FillPath(rod, Brush.Down(rod.Bounds, Colour.BrassLight, Colour.Brass, Colour.Brass.Deep));
            foreach (float x in new[] { Size.Y, Size.X - Size.Y })
            {
                using var knob = Outlines.Star(x, Middle.Y, Size.Y * 1.3f, 8, .75f);
                canvas.FillPath(knob, Colour.Ember);
                canvas.DrawMetal(knob, Metals.Gold, 3);
            }
        }
    }
}
