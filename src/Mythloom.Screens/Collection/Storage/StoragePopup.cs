/*
 * Shows what the account owns in a trunk with three tabs, next to a note about the selected item.
 * WriteTexts creates the tabs, and OnShowPopup then selects the one used last. A change of tab
 * calls OnChangeToggle, which loads, filters and sorts the items, fills the grid and selects the
 * first item. A click in the grid goes through ShowInfoItem too, so grid and note show the same
 * item.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Home;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.TradeHall;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Storage;

/// <summary>Everything the account owns except heroes and cards: currencies, class items and supplies.</summary>
public sealed class StoragePopup : PanelPopup
{
    const string KEY_CURRENCY = "currency", KEY_CLASS = "class", KEY_CONSUMABLE_ITEM = "consumable_item";

    /// <summary>
    /// The order is that of the tabs: a tab's index is used to look up its key here, and the
    /// reverse.
    /// </summary>
    static readonly string[] Keys = [KEY_CURRENCY, KEY_CLASS, KEY_CONSUMABLE_ITEM];

    readonly Node _trunk = new() { Anchor = Anchor.Left, Place = new(Space.Huge, -Space.Medium), Size = new(920, 722) };
    readonly StorageContainConsumableItemManager _grid;
    readonly StorageUsableItemTooltip usableItemTooltip;
    Tabs? tabToggles;
    /// <summary>
    /// Kept while the popup is hidden, so it opens again on the same tab.
    /// </summary>
    string currentID = KEY_CURRENCY;

    public StoragePopup() : base(new(1460, 830), "storage", closesBeside: true)
    {
        _grid = TrunkFace.Inside(new StorageContainConsumableItemManager(6, 4) { Name = "Stored", Selected = ShowInfoItem });
        Panel.Add(_trunk.With(new Surface(static size => new TrunkFace(size)), _grid));
        Panel.Add(usableItemTooltip = new(OnClickUseItem) { Anchor = Anchor.BottomRight, Place = new(-Space.Huge, 42) });
    }

    public override void OnShowPopup()
    {
        base.OnShowPopup();
        tabToggles!.Select(Array.IndexOf(Keys, currentID));
    }

    /// <summary>Only card packs can be used here; this opens their banner.</summary>
    public void OnClickUseItem(Item item)
    {
        Hide();
        MysteriousMerchantPopup.GoTo(Gates.CardPacks, new(GachaBannerType.PackBanner, item.id));
    }

    protected override void WriteTexts()
    {
        base.WriteTexts();
        // The captions are given to the constructor, so new texts need new tabs. The old ones are
        // destroyed first, or both would be in the trunk.
        tabToggles?.Destroy();
        _trunk.Add(tabToggles = new(232, [.. Keys.Select(static key => Texts.General(key == KEY_CLASS ? "classes" : key))])
        {
            Anchor = Anchor.Top, Pivot = Anchor.Bottom, Place = new(0, -TrunkFace.Lid), Changed = tab => OnChangeToggle(Keys[tab]),
        });
    }

    static IEnumerable<Item> Saved(string path) => DataAPIController.GetData<Dictionary<string, Item>>(path).Values;

    void OnChangeToggle(string key)
    {
        // Also remembers the key for the next opening.
        var owned = (currentID = key) switch
        {
            KEY_CURRENCY => DataInventoryAPI.GetCurrencyItems().Concat(Saved(DataPath.AUTO_MODE_ITEM_DATA)),
            KEY_CLASS => DataInventoryAPI.GetClassItems(),
            _ => Saved(DataPath.CONSUMABLE_ITEM_DATA),
        };
        // Used-up items with an amount of 0 are left out. The sort is stable, so items that
        // compare as equal keep the order of their source.
        List<Item> items = [.. owned.Where(static item => item.amount > 0).Order(Comparer<Item>.Create(Item.SortItemByRarity))];
        _grid.Show(items);
        if (items.Count > 0) ShowInfoItem(items[0]);
        else usableItemTooltip.ShowHint(Texts.General($"storage_empty_{key}"));
    }

    void ShowInfoItem(Item item)
    {
        // Must come after the grid's Show, which clears the selection.
        _grid.Light(item);
        usableItemTooltip.Show(item);
    }
}
