/*
 * Keeps the items packed for an endless run and checks them before the start. The storage popup
 * gets a copy of the list and hands its result to OnSelectStorageHide, which updates the buttons.
 * OnSelectAdventure passes the rest of the start to CheckSupplies as a callback, which runs at
 * once, after a reminder, or not at all.
 */
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Storage;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Heroes;

/// <summary>The supplies for an endless run, and the notices about them before the start.</summary>
public sealed partial class SelectHeroCampaignContainer
{
    readonly HeroPageButton btnInventory = new(Texts.General("consumable_item"), MaterialIconKind.Sack, Colour.Deed) { Name = "Supplies" };
    readonly Tag _carriedWeight = new(icon: MaterialIconKind.Weight, size: 18) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, 4), On = false };
    List<Item> _consumableItemDatas = [];
    bool _isOverweight;

    static InventoryPresetPopup PresetPopup => PopupController.instance.GetPopup<InventoryPresetPopup>(PopupIndex.InventoryPresetPopup)!;

    public void OnSelectStorage() => PopupController.instance.ShowPopup(new SelectStartInventoryPopupParam(this, idCharacter, [.. _consumableItemDatas],
        SelectStartInventoryPopupParam.InventoryType.Load));

    /// <summary>
    /// Called with the packed items, which are copied so that later changes to the caller's list
    /// have no effect here.
    /// </summary>
    public void OnSelectStorageHide(List<Item> items, bool isOverweight)
    {
        (_consumableItemDatas, _isOverweight) = ([.. items], isOverweight);
        // Greys out the start button if the load is too heavy, and also updates the weight tag
        // through SetupSuppliesButton.
        SetupSelectButton();
    }

    /// <summary>
    /// Leaves the buttons as they are; the selection that follows in the callers updates them.
    /// </summary>
    void DropSupplies() => (_consumableItemDatas, _isOverweight) = ([], false);

    void SetupSuppliesButton()
    {
        btnInventory.On = _currentSelect.isUnlocked && IsEndless;
        if (!btnInventory.On) return;
        _carriedWeight.On = _consumableItemDatas.Count > 0;
        _carriedWeight.Text = WeightScale.Text(Loadout.WeightOf(_consumableItemDatas), Loadout.CapacityOf(idCharacter));
        // Relies on the tag's state set above: the dot appears only with nothing packed and
        // reminders still allowed.
        btnInventory.HasNotice = !_carriedWeight.On && PresetPopup.CanRemindNotice;
    }

    /// <summary>Continues at once, or after a reminder that no supplies are packed. Does not continue if they are too heavy.</summary>
    void CheckSupplies(Action goOn)
    {
        // The order matters: too heavy a load blocks even a free run, while the reminder is only
        // for runs that cost something. The first notice offers the storage on its right button,
        // the second on its left, with goOn on the right.
        if (!IsEndless || TutorialManager.IsTutorialRunning) goOn();
        else if (_isOverweight) InventoryPresetNoticePopup.Show(new(PresetNoticeType.AdventureOverWeight) { rightBttCallback = OnSelectStorage });
        else if (parent.EntryCost != Item.Free && _consumableItemDatas.Count == 0 && PresetPopup.CanRemindNotice)
            InventoryPresetNoticePopup.Show(new(PresetNoticeType.Adventure)
            {
                leftBttCallback = OnSelectStorage, rightBttCallback = goOn, setRemindCallback = static () => PresetPopup.CanRemindNotice = false,
            });
        else goOn();
    }
}
