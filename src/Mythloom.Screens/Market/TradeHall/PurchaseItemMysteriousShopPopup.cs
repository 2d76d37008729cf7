using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;
using Mythloom.Screens.Home;
using Mythloom.Screens.Items;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.TradeHall;

/// <summary>Asks for the quantity to buy. The caller carries out the purchase.</summary>
public sealed class PurchaseItemMysteriousShopPopup : InnerPopup
{
    const float TextLeft = 290;

    readonly ShopItemPicture _picture = new(160, hasTooltip: false) { Anchor = Anchor.TopLeft, Place = new(80, -108) };
    readonly Label _title = new(Theme.Type.Carved(38))
    {
        Anchor = Anchor.TopLeft, Place = new(TextLeft, -70), Size = new(410, 56), Align = Anchor.Left, AutoSize = (Theme.Type.Smallest, 38), Wraps = false,
    };
    readonly Label _owned = new(Theme.Type.Strong with { Colour = Colour.Lamp }) { Anchor = Anchor.TopLeft, Place = new(TextLeft, -130), Wraps = false };
    readonly Label _about = new(Theme.Type.Body)
    {
        Anchor = Anchor.TopLeft, Place = new(TextLeft, -168), Size = new(460, 110), Align = Anchor.TopLeft, AutoSize = (Theme.Type.Smallest, 22),
    };
    readonly RoundButton _info = new(MaterialIconKind.Magnify, 26) { Name = "Contents", Anchor = Anchor.TopLeft, Pivot = Anchor.Centre, Place = new(744, -98) };
    readonly QuantitySlider _quantity = new(640) { Anchor = Anchor.Bottom, Place = new(0, 160) };
    readonly PriceButton _buy = new("", isCall: true) { Name = "Buy", Anchor = Anchor.Bottom, Place = new(0, 44), Width = 420 };
    PackShopElementData _offer = null!;
    Action<int>? _onClickBuy;

    public PurchaseItemMysteriousShopPopup() : base(new(820, 580), "amount", closesBeside: false)
    {
        Panel.Add(_picture, _title, _owned, _about, _info, _quantity, _buy);
        _quantity.UpdateValueEvent = OnValueChange;
        _buy.Clicked = OnClickBuy;
        _info.Clicked = ShowInfoItem;
    }

    /// <param name="onClickBuy">Called with the quantity.</param>
    public void OnSetup(PackShopElementData offer, Action<int> onClickBuy)
    {
        (_offer, _onClickBuy) = (offer, onClickBuy);
        Item goods = new(offer.Record.reward.itemType, offer.Record.reward.id);
        _picture.Show(goods);
        _title.Text = ShopItemPicture.NameOf(goods);
        _about.Text = AboutOf(goods);
        _buy.Caption.Text = Texts.General("buy");
        _owned.Text = OwnedOf(goods) is { } owned ? Texts.General("amount_held", owned) : "";
        _info.On = goods.itemType is ItemType.CardPackCurrency or ItemType.ClassShardSummon or ItemType.CardCollection;
        // At least one unit can be selected, so that the shop can show what is missing.
        _quantity.Init(0, offer.IsSoldOut ? 0 : 1, offer.IsSoldOut ? 0 : Math.Max(offer.MostToBuy, 1));
        Open();
    }

    /// <summary>What the goods are for. If they cannot be used yet, also what the player has to do first.</summary>
    static string AboutOf(Item goods)
    {
        string text = goods.itemType == ItemType.CardCollection ? Texts.General("mileage_card_des") : ItemTexts.AboutOf(goods);
        string? lack = goods.itemType switch
        {
            ItemType.CardCollection => Gates.CardPacks.Unmet,
            ItemType.DungeonKey => Gates.Dungeon.Unmet,
            _ => null,
        };
        return lack == null ? text : Texts.Compose($"{text} {lack}");
    }

    /// <summary>Null for items that are opened at once.</summary>
    static string? OwnedOf(Item goods) => goods.itemType switch
    {
        ItemType.Shard => ItemTexts.ShardsHeld(goods.id),
        ItemType.HeroShardSummon or ItemType.ClassShardSummon or ItemType.ClassCurrencySummon => null,
        ItemType.DungeonKey => $"{DataAPIController.GetData<int>(DataPath.DUNGEON_KEY_DATA, goods.id)}",
        ItemType.CardCollection =>
            $"{DataAPIController.GetDataByRawKey<int, string>(DataPath.CARD_COLLECTION_DATA, StringUtility.ToCardCollectionKey(new(goods)))}",
        _ => $"{Item.GetItemAmount(goods)}",
    };

    void OnValueChange(int quantity)
    {
        _buy.Price.Init(_offer.Cost * quantity, InventoryAddess.General);
        _buy.Interactable = quantity > 0;
    }

    void OnClickBuy()
    {
        Hide();
        _onClickBuy?.Invoke(_quantity.Value);
    }

    void ShowInfoItem()
    {
        var (goods, popups) = (_offer.Record.reward, PopupController.instance);
        if (goods.itemType == ItemType.CardPackCurrency) popups.ShowPopup(new CardPackInfoPopupParam(goods.id));
        else if (goods.itemType == ItemType.ClassShardSummon) popups.ShowPopup(ProbabilityPopupParam.ItemTable(goods));
        else popups.ShowPopup(new CardCollectionInfoPopupParam(new(goods.id / 100, goods.id % 100, 1)));
    }
}
