using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Goods;

/// <summary>A gem or consumable item offered by the merchant, with name and description. A click on it or on its price buys it.</summary>
sealed class ConsumableItemUIMerchantContainer : Node
{
    const float Side = 136, WordsWidth = 272;

    readonly MerchantShopConsumableData data;
    readonly Cell _cell = new(Side, .2f) { HoverSound = "hover" };
    readonly LinkKeywordTooltipTrigger _tooltip = new() { delay = .6f, seeksQuietPlace = true };
    readonly PriceTagUI priceTagUI = new() { Blocks = false };
    readonly Node _label = new() { Size = new(Side) };
    readonly Label _sold = new(Theme.Type.Carved(32, Colour.Muted), Texts.General("sold")) { Wraps = false };

    public ConsumableItemUIMerchantContainer(MerchantShop shop, int place)
    {
        data = shop.Offer.lsAttachmentGem[place];
        Size = new(Side);
        _cell.Name = $"Goods for sale {place}";
        Add(_label, _cell.With(_tooltip), _sold);
        _cell.Clicked = () => AudioController.SPlayAudioCue(shop.Buy(data, ScreenPlace) ? "buy" : "refuse");
        _label.Add(new Button { Name = $"Price {place}", Place = new(0, -282), Size = new(190, 64), Clicked = _cell.Clicked }.With(priceTagUI));
        if (!IsGone)
        {
            bool isGem = data.type == ConsumableItemType.AttachmentGem;
            var look = isGem ? TreasureLook.OfGem(data.idItem) : TreasureLook.Of(Item.Consumable(data.idItem, data.amount));
            _cell.Show(look.Picture, (int)look.Rarity, isGem ? "" : $"x{data.amount}");
            _tooltip.InitData(new TooltipData(GameConfig.GENERAL_LOCALIZE_TABLE, isGem ? "beads" : "usable_items", isGem ? "beads_des" : "usable_items_des"));
            Describe(isGem ? look.Title : LocalizeUtility.ConsumableName(data.idItem), look.Tooltip!.ContentText);
            priceTagUI.Init((int)CurrencyType.Coin, shop.PriceOf(data), shop.IsFree);
        }
        Refresh();
    }

    bool IsGone => data.isBought || data.idItem < 1;

    public void Refresh()
    {
        _sold.On = IsGone;
        _label.On = !IsGone;
        _tooltip.On = !IsGone;
        _cell.Interactable = !IsGone;
        if (IsGone) _cell.Show(null);
    }

    void Describe(string name, string effect)
    {
        Label words = new(Theme.Type.Body, effect)
        {
            Place = new(0, -185), Size = new(WordsWidth, 112), Align = Anchor.Top, AutoSize = (Theme.Type.Smallest, Theme.Type.Body.Size),
        };
        _label.Add(new Label(Theme.Type.Carved(30), name)
        {
            Place = new(0, -106), Size = new(WordsWidth, 42), Align = Anchor.Centre, Wraps = false, AutoSize = (Theme.Type.Smallest, 30),
        }, words.With(new LinkKeywordTooltipTrigger(words) { seeksQuietPlace = true }));
    }
}
