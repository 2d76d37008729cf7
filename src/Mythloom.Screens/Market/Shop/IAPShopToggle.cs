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
        Name = $"Tab {page.Name}";
        Size = new(ShopScene.TabWidth, 52);
        IsPennant = true;
        Add(newNotiObject);
    }

    public void CheckState(ShopTabState state)
    {
        HasDot = state == ShopTabState.Reward;
        newNotiObject.On = state == ShopTabState.New;
        newNotiObject.Text = Texts.General("shop_tab_new");
    }
}
