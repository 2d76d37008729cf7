/*
 * Offers the items that a preset lacks, with one price for all in the chosen currency. Show must
 * come first, as it stores the preset and creates the currency tabs; CheckBuyItem then works out
 * the missing stacks and the price. A purchase ends through the parent popup, while a visit to the
 * merchant returns to RefreshOnHideMerchantShop, which checks again. If nothing is missing by
 * then, the whole preset is shown for a moment before the parent closes.
 */
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Home;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.TradeHall;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Storage;

/// <summary>Lists the missing items of a preset and sells all of them at once, for gold or diamonds.</summary>
sealed class PresetItemContainer : Node
{
    const float Side = 124;

    /// <summary>
    /// The order is that of the tabs, because a tab's index is used to look up its currency here.
    /// </summary>
    static readonly CurrencyType[] Currencies = [CurrencyType.Gold, CurrencyType.Diamonds];

    readonly InventoryPresetNoticePopup _parent;
    readonly Node _purses = new Row { Anchor = Anchor.Top, Place = new(0, -70), Spacing = Space.Huge }.With(
        [.. Currencies.Select(static type => new CurrencyUIHeader(type))]);

    readonly ScrollGrid<PresetItemUIElement> itemScrollView;
    readonly Label _description = new(Theme.Type.Body with { Size = 26 })
    {
        Anchor = Anchor.Top, Place = new(0, -134), Size = new(900, 76), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 26),
    };

    readonly PriceButton _buyAll = new("", isCall: true, 84) { Name = "BuyAll", Anchor = Anchor.Bottom, Place = new(220, Space.Huge), Width = 440 };
    readonly TextButton _toShop = new("") { Name = "ToShop", Anchor = Anchor.Bottom, Place = new(-260, Space.Huge), Size = new(360, 84) };
    /// <summary>
    /// Null until Show has run for the first time.
    /// </summary>
    Tabs? toggle;
    InventoryPresetData _preset = new();
    List<Item> _items = [];
    CurrencyType _selectType;

    public PresetItemContainer(InventoryPresetNoticePopup parent)
    {
        (Fill, _parent) = (true, parent);
        Add(itemScrollView = new(new(Side), static () => new(Side), FillCell) { Anchor = Anchor.Top, Place = new(Space.Large, -216), Size = new(900, 250) });
        Add(_purses, _description, _buyAll, _toShop);
        (_buyAll.Clicked, _toShop.Clicked) = (OnClickBuyAll, OnClickToMerchant);
    }

    public void Show(InventoryPresetData preset)
    {
        _preset = preset;
        _description.Text = Texts.General("preset_missing_items", preset.presetName);
        (_buyAll.Caption.Text, _toShop.Caption.Text) = (Texts.General("buy_all_missing"), Texts.General("go_to_mode", Texts.General("store")));
        // Removes the tabs of an earlier Show, which would otherwise lie under the new ones.
        toggle?.Destroy();
        Add(toggle = new(214, [.. Currencies.Select(NameOf)])
        {
            Anchor = Anchor.Bottom, Place = new(220, 146), Changed = tab => OnSwapToggle(Currencies[tab]),
        });
        toggle.Select(0);
        // Needed after ShowEnoughItems has been reached before, since that path hides the purse,
        // tabs and buttons.
        SellItems(true);
        CheckBuyItem();
    }

    static string NameOf(CurrencyType currency) => Item.GetItemNameOnly(Item.Currency(currency, 0));

    void FillCell(PresetItemUIElement cell, int index)
    {
        cell.OnSetup(null, _items[index]);
        // The cell is set up with the preset's stack and then told how many of the item the player
        // owns.
        cell.SetAmountOwnedText(Item.GetItemAmount(_items[index]));
    }

    void CheckBuyItem()
    {
        // Tests each stack on its own, so the list holds the stacks of the preset with their full
        // amounts, not just the lacking part.
        ShowItems(_preset.items.FindAll(static stack => InventoryPresets.Missing([stack]).Count > 0));
        OnSwapToggle(_selectType);
    }

    void ShowItems(List<Item> items)
    {
        _items = items;
        // Makes the list as wide as its cells, so that few items stay centred. 3 items give three
        // cells, 9 are limited to six, and an empty list keeps the width of one.
        itemScrollView.Width = Math.Clamp(_items.Count, 1, 6) * (Side + Space.Large) + Space.Huge;
        itemScrollView.Show(_items.Count);
    }

    void SellItems(bool isSelling) => _purses.On = toggle!.On = _buyAll.On = _toShop.On = isSelling;

    /// <summary>
    /// Also stores the currency while working out the price, so OnClickBuyAll pays in the one whose
    /// price is shown.
    /// </summary>
    void OnSwapToggle(CurrencyType type) => _buyAll.Price.Init(InventoryPresets.PriceOfMissing(_preset.items, _selectType = type), InventoryAddess.General);

    void OnClickBuyAll()
    {
        if (InventoryPresets.TryBuyMissing(_preset.items, _selectType)) _parent.OnBought();
        else FlashNoti.ShowPopup(Texts.General("not_enough_currency_dynamic", NameOf(_selectType)));
    }

    /// <summary>
    /// Opens the merchant at the arcanum page if he is unlocked and passes -1 otherwise; the
    /// callback checks the stock when the shop is hidden.
    /// </summary>
    void OnClickToMerchant() =>
        Gates.Merchant.TryEnter(new(RefreshOnHideMerchantShop, FeatureUnlockAPI.IS_UNLOCK_MERCHANT ? MysteriousMerchantPopup.ArcanumIndex : -1));

    void RefreshOnHideMerchantShop()
    {
        // The shop may close after this list has been hidden, and then there is nothing to
        // refresh.
        if (!Active) return;
        CheckBuyItem();
        if (_items.Count == 0)
        {
            SellItems(false);
            // The missing list is empty now, so the complete preset is shown in its place.
            ShowItems(_preset.items);
            _description.Text = Texts.General("buy_enough_items", _preset.presetName);
            _parent.ShowEnoughItems();
        }
        // Reported even if items are still missing, since some may have been bought.
        _parent.OnItemsChanged();
    }
}
