using System.Globalization;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.TradeHall;

/// <summary>
/// An item for sale: name, picture, remaining stock, and its price or the reason why it cannot be bought. Only the price buys; the picture explains.
/// </summary>
public sealed class MysteriousShopItem : Node
{
    public const float TileHeight = 246;

    const float Side = 112, NameHeight = 46, PriceScale = .78f, ButtonHeight = 52;

    readonly ShopItemPicture _picture = new(Side) { Anchor = Anchor.Top, Place = new(0, -NameHeight - Space.Hair) };
    readonly Label _name, _note;
    readonly PriceTagUI _price = new() { Anchor = Anchor.Centre, Scale = new(PriceScale) };
    readonly Tag _refusal = new() { Anchor = Anchor.Centre };
    readonly Button _buy = new() { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, 30), ClickSound = "press", HoverSound = "hover" };
    readonly Badge _sale = new() { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(Side * .62f, -NameHeight - Space.Large), Scale = new(1.2f) };
    readonly RoundButton _contents = new(MaterialIconKind.Magnify, 18)
    {
        Name = "Contents", Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(-Side / 2, -NameHeight - Space.Large),
    };

    public MysteriousShopItem(float width)
    {
        Size = new(width, TileHeight);
        Add(_name = new(Theme.Type.Strong with { Size = 20 })
        {
            Anchor = Anchor.Top, Size = new(width, NameHeight), Align = Anchor.Bottom, AutoSize = (Theme.Type.Smallest, 20),
        });
        var tag = _buy.Add(new Node { Fill = true }.With(_price, _refusal));
        _buy.Motion = new AdvanceButtonMotion(tag) { scaleAmount = Timing.HoverScale };
        _price.SizeChanged += FitButton;
        _refusal.SizeChanged += FitButton;
        Add(_picture, _buy, _sale, _contents);
        Add(_note = new(Theme.Type.Note with { Size = Theme.Type.Smallest, Colour = Colour.Lamp })
        {
            Anchor = Anchor.Bottom, Place = new(0, 55), Wraps = false,
        });
    }

    /// <summary>Sets what a click on the price does.</summary>
    /// <param name="name">Name of the button.</param>
    public void OnBuy(string name, Action? buy) => (_buy.Name, _buy.Clicked) = (name, buy);

    /// <param name="goods">Null for an empty slot.</param>
    /// <param name="note">Shown above the price.</param>
    /// <param name="refusal">Shown instead of the price; null if the item can be bought.</param>
    /// <param name="discount">0 to 1.</param>
    public void Show(Item? goods, Item price, string note = "", string? refusal = null, float discount = 0)
    {
        _picture.Show(goods, isDark: refusal != null);
        // The name of a card is part of its picture.
        _name.Text = goods is { itemType: not ItemType.CardCollection } item ? ShopItemPicture.NameOf(item) : "";
        (_name.Colour, _note.Text) = (refusal == null ? null : Colour.Muted, note);
        (_refusal.On, _refusal.Text) = (refusal != null, refusal ?? "");
        (_sale.On, _sale.Text) = (discount > 0 && refusal == null, Texts.General("sale_off", discount.ToString("0%", CultureInfo.InvariantCulture)));
        _contents.On = refusal == null && goods is { } box && ProbabilityAPI.IsShowProbability(box);
        _contents.Clicked = () => PopupController.instance.ShowPopup(ProbabilityPopupParam.InfoItem(goods!.Value));
        if (refusal == null) _price.Init(price);
        else _price.OnHide();
        FitButton();
    }

    void FitButton() => _buy.Size = new(_price.On ? _price.Width * PriceScale : _refusal.Width, ButtonHeight);
}
