using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Screens.Home;
using Mythloom.Screens.Theme;
using Mythloom.Screens.TradeHall;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

/// <summary>Opens the card pack selected by the player. None is selected at first, and the selection is cleared when the summon screen closes.</summary>
sealed class GachaCardPackBannerContainer : GachaBannerContainer
{
    const float ArrowSwing = 18;

    const double Swinging = .6;

    readonly PityBar _pity = new();
    readonly PackPicture _pack = new(400) { Anchor = Anchor.Centre };

    /// <summary>Shown while no pack is selected.</summary>
    readonly Cell _slot = new(320) { Anchor = Anchor.Centre, Blocks = false };
    readonly TextButton _choose, _shop;
    readonly Icon _hintArrow = new(MaterialIconKind.ArrowDownBold, 96, Colour.Lamp) { Anchor = Anchor.Centre, Blocks = false };
    readonly CardPackBannerMotion _motion;
    SelectCardPackPopup? _selection;

    /// <summary>Kept when the selection is cleared, because the result view can open the same pack again.</summary>
    CardPackBanner _banner = new(0);
    bool _isShow;

    public GachaCardPackBannerContainer() : base(GachaBannerType.PackBanner, Soul.Red.Papers[3], MaterialIconKind.Cards, hasShuttle: false)
    {
        bannerMotion = _motion = new CardPackBannerMotion(Loom);
        var place = Loom.MainFigure.Add(new Button
        {
            Name = "Pack", Anchor = Anchor.Centre, Place = new(BannerLoom.StageX, 44), Size = new(320, 420), ClickSound = "press", Clicked = OnClickEqPack,
        });
        place.Motion = new AdvanceButtonMotion(place.Add(new Node { Fill = true }.With(_slot, _pack)));
        Loom.MainFigure.Add(_hintArrow);
        Loom.Pity.Add(_pity, _shop = new TextButton("", icon: MaterialIconKind.Store)
        {
            Name = "Pack shop", Anchor = Anchor.BottomRight, Place = new(-142, 58), Size = new(290, 72), Clicked = OnClickGoToShop,
        });
        Loom.Extras.Add(_choose = new TextButton("")
        {
            Name = "Choose pack", Anchor = Anchor.Bottom, Size = new(270, 60), Dye = Colour.Deed, Clicked = OnClickEqPack,
        });
    }

    /// <summary>Id of the selected pack; 0 for none.</summary>
    public int CurrentEqPackId { get; private set; }

    public override GachaViewData ViewData => new(Type, _banner.PackId);

    public override bool Opens => true;

    public override bool HasPulls => CurrentEqPackId > 0;

    protected override CardPackBanner Banner => _banner;

    protected override string Title => Texts.General("card_packs");

    public static void ShowCards(int packId) => PopupController.instance.ShowPopup(new CardPackInfoPopupParam(packId));

    public override void OnSetup(int bannerParam)
    {
        int wanted = bannerParam > 0 ? bannerParam : CurrentEqPackId;
        _banner = new(CurrentEqPackId = CardPackBanner.OwnedPacks().Exists(pack => pack.id == wanted) ? wanted : 0);
        _slot.On = !HasPulls;
        _pack.On = HasPulls;
        if (HasPulls) _pack.Show(CurrentEqPackId);
        ShowHint(!HasPulls);
        Loom.RatesButton.On = HasPulls;
        _choose.Caption.Text = Texts.General("choose_pack");
        _shop.Caption.Text = Texts.General("store");
        Loom.Write(HasPulls ? CardPackNameLocalizer.GetPackNameLocalize(CurrentEqPackId) : Title,
            Texts.General(HasPulls ? "pack_banner_des" : CardPackBanner.OwnedPacks().Count > 0 ? "choose_pack_des" : "no_card_pack"));
        _pity.Show(GachaManager.pitySystem, Texts.General("pack_banner_pity_des", GachaManager.pitySystem.pityTrigger));
    }

    public override void OnHideView()
    {
        (CurrentEqPackId, _isShow) = (0, false);
        // Created again on the next visit, because the language may have changed by then.
        if (_selection is not { On: false }) return;
        _selection.Destroy();
        _selection = null;
    }

    public override void OnClickShowRate() => ShowCards(CurrentEqPackId);

    public void OnClickGoToShop()
    {
        Action? reopen = _selection is { On: true } ? OnClickEqPack : null;
        _selection?.Close();
        Gates.Merchant.TryEnter(new(reopen, MysteriousMerchantPopup.CardPackIndex));
    }

    protected override void PlayEntrance(Action? callback)
    {
        if (_isShow) _motion.ShowNormal(() => Blocks = true);
        else _motion.ShowSpecial(() => Blocks = true);
        (_isShow, Blocks) = (true, false);
    }

    void ShowHint(bool isOn)
    {
        _hintArrow.On = isOn;
        Tweens.Kill(_hintArrow);
        _hintArrow.Place = new(BannerLoom.StageX, 250);
        if (isOn) _hintArrow.TweenPlaceY(_hintArrow.Place.Y + ArrowSwing, Swinging).Ease(Eases.InOutSine).Loops(-1, Loop.ThereAndBack);
    }

    void OnClickEqPack()
    {
        if (!Active) return;
        _selection ??= PopupController.instance.anchorParent.Add(new SelectCardPackPopup(OnClickGoToShop));
        PopupController.instance.ShowPopup(_selection, new SelectCardPackPopupParam(CardPackBanner.OwnedPacks(), CurrentEqPackId, OnDoneSelectPack));
    }

    void OnDoneSelectPack(int selectedId)
    {
        if (selectedId != 0 && selectedId != CurrentEqPackId) View?.OnReloadTab(selectedId);
    }
}
