using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;
using Mythloom.Screens.Theme;
using Mythloom.Screens.TradeHall;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shop;

/// <summary>Packs of Energy Stones with a daily or weekly stock.</summary>
public sealed class IAPEnergyPackageShop : ShopPackcontainer
{
    static readonly Vector2 CardSize = new(296, 540);

    readonly ScrollGrid<OfferCard> packs;
    readonly Label _about = new(Theme.Type.Body with { Size = 24 }) { Fill = true, Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 24) };
    IDisposable[] _listening = [];

    public IAPEnergyPackageShop() : base("energy_pack", MaterialIconKind.Flash)
    {
        var page = Add(new ShopPage(new(0xFF27608C)));
        page.Head.Add(_about);
        page.Goods.Add(packs = new(CardSize + new Vector2(0, 160), () => new(CardSize, null), ShowPack) { Fill = true });
    }

    public override Item[] Purses => [Item.Currency(CurrencyType.EnergyStone, 0), Item.Currency(CurrencyType.Diamonds, 0)];

    /// <summary>The remaining stock and the time until it is refilled.</summary>
    public static string StockLine(IAPRecord pack) => Texts.General(pack.iapLimitType switch
    {
        IAPLimitType.DAILY => "pack_stock_daily",
        IAPLimitType.WEEKLY => "pack_stock_weekly",
        _ => "pack_stock",
    }, IAPPackAPI.StockLeft(pack), pack.maxStack);

    public override bool IsOutOfStock() => IAPPackAPI.EnergyPacks.TrueForAll(static pack => IAPPackAPI.StockLeft(pack) < 1);

    public override void OnShow()
    {
        base.OnShow();
        _about.Text = Texts.General(FeatureUnlockAPI.IS_UNLOCK_ENDLESS ? "energy_pack_tab_des" : "energy_pack_tab_early");
        packs.Show(IAPPackAPI.EnergyPacks.Count);
    }

    protected override void OnEnabled() => _listening =
    [
        DataTrigger.RegisterValueChange(nameof(PlayerData.dailyIAPPackCount), _ => UpdatePackInfo()),
        DataTrigger.RegisterValueChange(nameof(PlayerData.weeklyIAPPackCount), _ => UpdatePackInfo()),
    ];

    protected override void OnDisabled()
    {
        foreach (var handle in _listening) handle.Dispose();
    }

    void UpdatePackInfo()
    {
        packs.Refresh();
        View.UpdateTab(index);
    }

    void ShowPack(OfferCard card, int position)
    {
        var pack = IAPPackAPI.EnergyPacks[position];
        var stones = Item.Currency(CurrencyType.EnergyStone, 0);
        stones += pack.rewardItems.Find(stones.CompareKind).amount;
        bool isLeft = IAPPackAPI.StockLeft(pack) > 0;
        card.Show(Texts.General(pack.productTitle), stones,
            Texts.Compose($"{Texts.General("energy_stones_amount", stones.amount * StaminaExchangeAPI.Rate)}\n{Tinted.Text(StockLine(pack), Colour.Lamp)}"),
            Texts.General(isLeft ? "buy" : "out_of_stock"), isLeft, pack.ingameItemPrice);
        card.Name = pack.productID;
        card.Clicked = () => PopupController.instance.ShowPopup(new IAPPackInfoPopup.Param(pack, UpdatePackInfo));
    }
}
