using Material.Icons;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;
using Mythloom.Screens.Theme;
using Mythloom.Screens.TradeHall;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shop;

/// <summary>The page with the daily free Card Spirit.</summary>
public sealed class IAPCardSpiritShop : ShopPackcontainer
{
    public const string TAB_KEY = "spirit_tab";

    readonly DailyGiftCards _cards = new(DailyGift.CardSpirit, new(460, 580));

    public IAPCardSpiritShop() : base("card_spirit", MaterialIconKind.CardsDiamond)
    {
        var page = Add(new ShopPage(new(0xFF5C3A9C)));
        page.Explain("card_spirit_tab_des");
        page.Goods.Add(_cards).Claimed = UpdateDot;
    }

    public override Item[] Purses => [DailyGift.CardSpirit.Gift];

    protected override string Key => TAB_KEY;

    protected override bool HasReward => DailyGift.CardSpirit.IsReady;

    public override bool IsOpen() => FeatureUnlockAPI.IS_UNLOCK_DUNGEON;

    public override void OnShow()
    {
        base.OnShow();
        _cards.SlideIn(new(0, -Space.Huge), new(0, Space.Wide));
    }
}
