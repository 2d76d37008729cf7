using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Shops;
using Mythloom.Screens.TradeHall;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shop;

/// <summary>The skins for sale. A click opens a preview, in which the skin can be bought.</summary>
public sealed class IAPSkinPackageShop : ShopPackcontainer
{
    public const string SKIN_TAB_KEY = "skin_tab";

    readonly ScrollGrid<IAPSkinPackContainer> skinPackContainers;
    List<SkinPack> _packs = [];

    public IAPSkinPackageShop() : base("skin", MaterialIconKind.Hanger)
    {
        var page = Add(new ShopPage(new(0xFF8A2F5C)));
        page.Explain("skin_tab_des");
        page.Goods.Add(skinPackContainers = new(IAPSkinPackContainer.CardSize, static () => new(), ShowPack) { Fill = true });
    }

    public override Item[] Purses => [DailyGift.Feathers.Gift];

    public override Action GetMore => static () => FeatherSupplyPopup.Open();

    protected override string Key => SKIN_TAB_KEY;

    protected override bool IsNew => base.IsNew || SkinPack.All.Exists(static pack => !Preferences.Has(SeenKeyOf(pack)));

    public override void OnShow()
    {
        base.OnShow();
        (_packs, skinPackContainers.EmptyText) = (SkinPack.All, Texts.General("shop_is_empty"));
        foreach (var pack in _packs) Preferences.SetInt(SeenKeyOf(pack), 1);
        skinPackContainers.Show(_packs.Count);
        // When returning from the preview, scrolls to the pack that was shown last.
        if (View.CachedParams?.SkinPosition is { } position && position < _packs.Count) skinPackContainers.JumpTo(position);
    }

    static string SeenKeyOf(SkinPack pack) => $"{SKIN_TAB_KEY}_{pack.Record.id}";

    void ShowPack(IAPSkinPackContainer card, int position)
    {
        card.Setup(_packs[position]);
        card.Clicked = () => ViewController.instance.OnSwitchView(new PreviewShopSkinParam(_packs[position].Record, position));
    }
}
