using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.TradeHall;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shop;

/// <summary>The tab of a shop page, with a dot for a reward or a mark if the page has never been opened.</summary>
sealed class IAPShopToggle : StandardTextIconToggle
{
    readonly Badge newNotiObject = new("", Colour.Deed) { Anchor = Anchor.TopRight, Place = new(-4, 6), On = false };

    public IAPShopToggle(ShopPackcontainer page) : base("", page.Icon)
    {
        (Name, Size, IsPennant) = ($"Tab {page.Name}", new(ShopScene.TabWidth, 52), true);
        Add(newNotiObject);
    }

    public void CheckState(ShopTabState state) =>
        (HasDot, newNotiObject.On, newNotiObject.Text) = (state == ShopTabState.Reward, state == ShopTabState.New, Texts.General("shop_tab_new"));
}
