using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Home;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.TradeHall;

/// <summary>The card of a shop at the entrance. A locked one is dark and shows the unlock condition.</summary>
sealed class TradeShopEntranceElement : Button
{
    const float TitleSize = 34;

    static readonly Vector2 Window = new(276, 470);

    readonly TradeShopPopupContent _shop;
    readonly Surface _picture;
    readonly Emblem _sign;
    readonly EqualLabel titleTxt;
    readonly Label _about = new(Theme.Type.Body)
    {
        Anchor = Anchor.Bottom, Size = new(Window.X, 136), Align = Anchor.Top, AutoSize = (Theme.Type.Smallest, 22),
    };

    public TradeShopEntranceElement(TradeShopPopupContent shop)
    {
        _shop = shop;
        Name = $"Enter {shop.Name}";
        Size = new(Window.X, 720);
        ClickSound = "tab";
        HoverSound = "hover";
        var body = Add(new Node { Fill = true });
        Motion = new AdvanceButtonMotion(body) { scaleAmount = 1.03f };
        body.Add(_picture = new Surface(Face) { Anchor = Anchor.Top, Size = Window });
        body.Add(_sign = new Emblem(shop.Look.Sign, shop.Look.Dye, 96) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -Window.Y) });
        body.Add(titleTxt = new EqualLabel(Theme.Type.Carved(TitleSize))
        {
            Neighbours = () => this.Row().Select(static card => card.titleTxt),
            Anchor = Anchor.Top, Place = new(0, -Window.Y - 58), Size = new(Window.X, 50), Align = Anchor.Centre, Wraps = false,
        });
        body.Add(_about);
    }

    public void Refresh()
    {
        bool isOpen = _shop.IsUnlocked;
        _picture.Show(Face);
        _sign.Show(isOpen ? _shop.Look.Sign : MaterialIconKind.Lock, isOpen ? _shop.Look.Dye : Colour.Dusk);
        On = _shop.IsShown;
        titleTxt.Text = _shop.LocalizedName();
        titleTxt.Style = isOpen ? Theme.Type.Carved(TitleSize) : Theme.Type.Carved(TitleSize, Colour.Muted);
        _about.Text = isOpen ? Texts.General($"{_shop.Name}_about") : Tinted.Text(_shop.UnlockConditionKey()!, Colour.Lamp);
    }

    LightBoxFace Face(Vector2 size)
    {
        Tableau scene = new(Window, _shop.Look.Place, .5f, 1, new(_shop.Look.Figure, Window.X / 2, Window.Y - 62, .58f));
        return new(size, scene, Metals.Gold, IsLit: _shop.IsUnlocked, IsLocked: !_shop.IsUnlocked);
    }
}
