using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Items;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Skins;
using Mythloom.Screens.Theme;
using Mythloom.Screens.TradeHall;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shop;

/// <param name="Position">The pack's position in the shop; -1 if the player comes from somewhere else.</param>
public sealed record PreviewShopSkinParam(IAPRecord Record, int Position = -1) : ViewParam<PreviewShopSkinParam>(ViewIndex.PreviewShopSkinView);

/// <summary>A skin in full size with the content and price of its pack. If opened from the shop, arrows and swipes show the others.</summary>
public sealed class PreviewShopSkinView : FadingView, IViewWith<PreviewShopSkinParam>, IViewBackCallback
{
    const float StageX = -400, Floor = 294, TextWidth = 600;

    readonly Figure _figure = new() { Anchor = Anchor.Bottom, Scale = new(1.3f) };
    readonly BackdropView _scenery = new();
    readonly Node _arrows = new() { Place = new(StageX, 0) };
    readonly ViewHeader _header;
    readonly CurrencyUIHeader _purse = new() { Anchor = Anchor.TopRight, Pivot = Anchor.Right, Place = new(-Space.Huge, -40) };
    readonly Panel _board = new("") { Place = new(500, -30), Size = new(700, 700) };
    readonly Label _name = new(Theme.Type.Carved(58))
    {
        Anchor = Anchor.Top, Place = new(0, -60), Size = new(TextWidth, 90), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 58), Wraps = false,
    };
    readonly Column _list = new() { Anchor = Anchor.Top, Place = new(0, -186), Spacing = Space.Wide };
    readonly List<SkinRewardItem> _rewards = [];
    readonly Label _status = new(Theme.Type.Strong with { Size = 32, Colour = Colour.Lamp })
    {
        Anchor = Anchor.Bottom, Place = new(0, 44), Size = new(TextWidth, 100), Align = Anchor.Centre,
    };
    readonly Label _absence = new(Theme.Type.Body with { Colour = Colour.Muted }) { Anchor = Anchor.Bottom, Place = new(0, 160), Wraps = false };
    readonly PriceButton _buy = new("", isCall: true, height: 92) { Name = "Buy", Anchor = Anchor.Bottom, Place = new(0, 50) };
    SkinPack _pack = null!;
    int _position;

    public PreviewShopSkinView() : base(darkness: 0)
    {
        // The scenery extends beyond the left edge, so that its light source is behind the figure.
        Add(new Node { Fill = true, SizeOffset = new(-2 * StageX, 0), Place = new(StageX, 0) }.With(_scenery));
        var swipes = Add(new SwipeArea { Fill = true });
        swipes.Swiped += OnSwipe;
        swipes.Add(new Picture(Lantern.Beams with { IsBackground = true }) { Place = new(StageX, 40) }, new Lantern { Place = new(StageX, 40) },
            new Border(atTop: false, static width => new ApronArt(width, Floor, Colour.Danger)));
        swipes.Add(new FootShadow { Anchor = Anchor.Bottom, Place = new(StageX, Floor - 18), Size = new(420, 32) }, _figure, _arrows, _board);
        _arrows.Add(
            new RoundButton(MaterialIconKind.ChevronLeft, 40) { Name = "Previous", Place = new(-450, 0), Clicked = () => OnSwipe(SwipeDirection.Right) },
            new RoundButton(MaterialIconKind.ChevronRight, 40) { Name = "Next", Place = new(450, 0), Clicked = () => OnSwipe(SwipeDirection.Left) });
        _board.Add(_name, _list, _status, _absence, _buy);
        Add(_header = new(OnBack), _purse);
        _buy.Clicked = OnClickBuy;
    }

    public override bool IsIgnoreByStack => true;

    public void OnSetup(PreviewShopSkinParam param)
    {
        (_position, _pack) = (param.Position, new(param.Record));
        (_header.Title, _arrows.On) = (Texts.General("shop_tab_skin"), _position >= 0 && SkinPack.All.Count > 1);
        _scenery.Backdrop = Backdrops.Find("reed_dusk");
        ShowPack(from: -1);
    }

    public override void OnBack()
    {
        var views = ViewController.instance;
        views.OnPreviousView(null, views.PreviousView.index == ViewIndex.SelectSkinView
            ? new SelectSkinParam(_pack.HeroId, _pack.SkinId)
            : new IAPShopParam(IAPSkinPackageShop.SKIN_TAB_KEY) { SkinPosition = Math.Max(_position, 0) });
    }

    public void OnBackFromHeroEnhance() => ViewController.instance.OnSwitchView(ViewIndex.HeroCollectionView);

    void OnSwipe(SwipeDirection direction)
    {
        if (!_arrows.On || direction is not (SwipeDirection.Left or SwipeDirection.Right)) return;
        var packs = SkinPack.All;
        int step = direction == SwipeDirection.Left ? 1 : -1;
        _position = (_position + step + packs.Count) % packs.Count;
        _pack = packs[_position];
        ShowPack(step);
    }

    /// <param name="from">The side from which the figure slides in: -1 left, 1 right.</param>
    void ShowPack(int from)
    {
        _figure.Clear();
        _figure.SetupGraphic(_pack.SkinId);
        _figure.SlideIn(new(from * 200, 0), new(StageX, Floor));
        (_board.Title, _name.Text) = (CharacterNameLocalizer.GetCharacterNameLocalized(_pack.HeroId), ItemTexts.SkinName(_pack.SkinId));
        var items = _pack.Record.rewardItems;
        foreach (var (i, row) in _rewards.Use(items.Count, () => _list.Add(new SkinRewardItem(TextWidth - Space.Huge)))) row.OnSetup(items[i]);
        ShowAvailability();
    }

    void ShowAvailability()
    {
        _buy.On = _pack.IsOnSale;
        _purse.On = _pack.IsOnSale;
        _buy.Caption.Text = Texts.General("buy");
        _absence.Text = _pack.IsOnSale && !DataInventoryAPI.IsUnlockedCharacter(_pack.HeroId) ? Texts.General("start_not_owned") : "";
        _status.Text = _pack.IsOnSale ? ""
            : _pack.IsOwned ? Texts.General("skin_bought")
            : _pack.IsOver ? Texts.Compose($"<size=80%>{Texts.General("limited_skin")}</size>\n{Texts.General("limited_skin_not_available")}")
            : Texts.General("limited_skin_not_available");
        if (_pack.Cost is not { } cost) return;
        _buy.Price.Init(cost, InventoryAddess.General);
        _purse.Init((CurrencyType)cost.id);
        _purse.More = cost.CompareKind(DailyGift.Feathers.Gift) ? static () => FeatherSupplyPopup.Open() : null;
    }

    void OnClickBuy()
    {
        if (!_pack.TryBuy(RecommendWearing) && _pack.IsOnSale) ShopScene.Refuse("not_enough_currency_dynamic", Item.GetItemNameOnly(_pack.Cost!.Value));
        ShowAvailability();
    }

    void RecommendWearing()
    {
        if (!DataInventoryAPI.IsUnlockedCharacter(_pack.HeroId)) return;
        ButtonData wear = new("confirm", ButtonType.Tier1, () => HeroEnhancementView.OnClickSkin(_pack.HeroId, this, _pack.SkinId));
        PopupController.instance.ShowPopup(
            new CommonPopupParam("warning", "recommend_to_change_skin", wear, new ButtonData("no", ButtonType.Tier1)) { Popup = PopupIndex.CommonPopup1 });
    }
}
