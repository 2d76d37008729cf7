using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Shops;
using Mythloom.Screens.Items;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.TradeHall;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shop;

/// <summary>Shows the content and the remaining number of a pack, and sells it.</summary>
public sealed class IAPPackInfoPopup : PanelPopup
{
    readonly Label _about = new(Theme.Type.Body with { Size = 24 }) { Anchor = Anchor.Top, Place = new(0, -60), Size = new(600, 76), Align = Anchor.Centre };
    readonly Row _row = new() { Anchor = Anchor.Top, Place = new(0, -150), Spacing = Space.Wide };
    readonly List<RewardCell> _contents = [];
    readonly Label _stock = new(Theme.Type.Strong with { Colour = Colour.Lamp }) { Anchor = Anchor.Bottom, Place = new(0, 144), Wraps = false };
    readonly PriceButton _buy = new("", isCall: true) { Name = "Buy", Anchor = Anchor.Bottom, Place = new(0, 44) };
    Param _param = null!;

    public IAPPackInfoPopup() : base(new(720, 510), "content")
    {
        Panel.Add(_about, _row, _stock, _buy);
        _buy.Clicked = OnClickBuy;
    }

    public override void OnSetup(IPopupParam? param)
    {
        var pack = (_param = (Param)param!).Record;
        foreach (var (i, cell) in _contents.Use(pack.rewardItems.Count, () => _row.Add(new RewardCell(150, .26f)))) cell.Init(pack.rewardItems[i]);
        _about.Text = Texts.General(pack.productDes);
        _stock.Text = IAPEnergyPackageShop.StockLine(pack);
        _buy.Caption.Text = Texts.General("buy");
        _buy.Price.Init(pack.ingameItemPrice, InventoryAddess.General);
    }

    protected override void WriteTexts() => Panel.Title = Texts.General(_param.Record.productTitle);

    void OnClickBuy()
    {
        if (IAPPackAPI.StockLeft(_param.Record) < 1) FlashNoti.OnShow("cannot_buy_starter_pack_anymore");
        else if (!IAPPackAPI.TryBuy(_param.Record)) ShopScene.Refuse();
        else
        {
            Hide();
            _param.OnBought();
        }
    }

    public sealed record Param(IAPRecord Record, Action OnBought) : IPopupParam
    {
        public PopupIndex Popup => PopupIndex.IAPPackInfoPopup;
    }
}
