/*
 * Offers one consumable of the merchant's shop for sale. The constructor looks up picture, tooltip
 * and price once, and Refresh switches between the priced and the sold look according to the
 * shared offer data.
 */
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Goods;

/// <summary>A gem or a thing for the bag on the merchant's shelf. A click buys it.</summary>
sealed class ConsumableItemUIMerchantContainer : Node
{
    const float Side = 184;

    readonly MerchantShopConsumableData data;
    readonly Cell _cell = new(Side, .2f) { HoverSound = "hover" };
    readonly LinkKeywordTooltipTrigger _tooltip = new() { delay = .1f };
    readonly PriceTagUI priceTagUI = new() { Place = new(0, -144) };
    readonly Label _sold = new(Theme.Type.Carved(36, Colour.Muted), Texts.General("sold")) { Wraps = false };

    public ConsumableItemUIMerchantContainer(MerchantShop shop, int place)
    {
        (data, Size, _cell.Name) = (shop.Offer.lsAttachmentGem[place], new(Side), $"Goods for sale {place}");
        Add(_cell.With(_tooltip), _sold, priceTagUI);
        // Buy reports whether the purchase went through, and that picks the sound. The click
        // doesn't redraw the place itself; Refresh does.
        _cell.Clicked = () => AudioController.SPlayAudioCue(shop.Buy(data, ScreenPlace) ? "buy" : "refuse");
        // A place that is already gone may have no valid item id, so nothing is looked up for it.
        if (!IsGone)
        {
            bool isGem = data.type == ConsumableItemType.AttachmentGem;
            var look = isGem ? TreasureLook.OfGem(data.idItem) : TreasureLook.Of(Item.Consumable(data.idItem, data.amount));
            _cell.Show(look.Picture, (int)look.Rarity, isGem ? "" : $"x{data.amount}");
            _tooltip.InitData(look.Tooltip);
            priceTagUI.Init((int)CurrencyType.Coin, shop.PriceOf(data), shop.IsFree);
        }
        Refresh();
    }

    /// <summary>
    /// Bought goods and places with an id below 1 are treated alike, so an empty place also reads
    /// as sold.
    /// </summary>
    bool IsGone => data.isBought || data.idItem < 1;

    public void Refresh()
    {
        (_sold.On, priceTagUI.On, _tooltip.On, _cell.Interactable) = (IsGone, !IsGone, !IsGone, !IsGone);
        // Clears the picture, which the constructor sets only once.
        if (IsGone) _cell.Show(null);
    }
}
