/*
 * Moves supplies between a storage grid and a bag grid, both of which display one Loadout. OnSetup
 * creates the loadout from the parameter and OnShowPopup fills the grids. A click on a stack opens
 * the amount selector, whose Preview callback updates the scale and whose Move callback changes
 * the loadout and then calls Refresh. The parameter's type decides whether the popup serves a run
 * or a new preset, which changes the texts, the visible buttons and what confirming and leaving
 * do.
 */
using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Storage;

/// <summary>Moves supplies between the storage and the hero's bag, for a run or for a new preset.</summary>
public sealed class SelectStartInventoryPopup : PanelPopup
{
    static readonly Vector2 SideSize = new(520, 712);

    readonly StorageContainConsumableItemManager playerInventory, adventureInventory;
    readonly SelectConsumableItemUIContainer itemSelector = new() { Anchor = Anchor.Top, Place = new(0, -378) };
    readonly WeightScale _scale = new() { Anchor = Anchor.Top, Place = new(0, -110) };
    readonly Node _bag = new() { Anchor = Anchor.TopRight, Place = new(-Space.Huge, -56), Size = SideSize };
    /// <summary>
    /// This face is only the initial one; Refresh replaces it with one that knows whether the bag
    /// is overweight.
    /// </summary>
    readonly Surface _bagFace = new(static size => new SatchelFace(size, false));
    readonly Label _trunkName = LidLabel(), godNameTxt = LidLabel();
    readonly TextButton bttLoad, _reset, _save;
    SelectStartInventoryPopupParam popupParam = null!;
    Loadout _loadout = null!;

    public SelectStartInventoryPopup() : base(new(1640, 910), "consumable_item", canClose: false)
    {
        // The grid that was clicked decides the direction: a stack from the storage is put into
        // the bag, one from the bag is removed.
        playerInventory = TrunkFace.Inside(new StorageContainConsumableItemManager(3, 4) { Name = "Stored", Selected = stack => SelectItem(stack, true) });
        adventureInventory = TrunkFace.Inside(new StorageContainConsumableItemManager(3, 4) { Name = "Carried", Selected = stack => SelectItem(stack, false) });
        Panel.Add(new Node { Anchor = Anchor.TopLeft, Place = new(Space.Huge, -56), Size = SideSize }.With(
            new Surface(static size => new TrunkFace(size)), _trunkName, playerInventory));
        Panel.Add(_bag.With(_bagFace, godNameTxt, adventureInventory), _scale, itemSelector);
        Panel.Add(new LocalizeHelpPopupTrigger("item_transfer_guide", 27) { Anchor = Anchor.TopLeft, Pivot = Anchor.Centre, Place = new(12, -12) });
        Panel.Add(new RoundButton(MaterialIconKind.Close, 27)
        {
            Name = "Close", Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-12, -12), Clicked = OnBack,
        });
        Panel.Add(bttLoad = new("", icon: MaterialIconKind.TagMultiple) { Name = "Presets", Clicked = OnClickLoadPreset });
        Panel.Add(_save = new("", isCall: true) { Name = "Confirm", Clicked = OnClickSavePreset });
        Panel.Add(_reset = new("", icon: MaterialIconKind.Restore) { Name = "Reset", Clicked = OnClickResetPreset });
        foreach (var (i, button) in ((TextButton[])[bttLoad, _save, _reset]).Index())
        {
            button.Anchor = Anchor.Bottom;
            button.Size = button == _save ? new(440, 88) : new(340, 72);
            // The index 0, 1 or 2 gives x = -520, 0 or 520, so the confirm button is in the
            // middle.
            button.Place = new((i - 1) * 520, 32);
        }
    }

    bool IsForRun => popupParam.type == SelectStartInventoryPopupParam.InventoryType.Load;

    public override void OnSetup(IPopupParam? param)
    {
        popupParam = (SelectStartInventoryPopupParam)param!;
        // The loadout is built on the caller's list, and saving later passes on that same list.
        // Only a run also passes the character.
        _loadout = IsForRun ? Loadout.ForRun(popupParam.idCharacter, popupParam.currentSelecting) : Loadout.ForPreset(popupParam.currentSelecting);
        (bttLoad.On, playerInventory.ShowsAmounts) = (IsForRun, IsForRun);
        (bttLoad.Caption.Text, _reset.Caption.Text) = (Texts.General("presets"), Texts.General("unpack_all"));
        (_trunkName.Text, _save.Caption.Text) = (Texts.General(IsForRun ? "storage" : "consumable_item"), Texts.General(IsForRun ? "confirm" : "save_btn"));
        godNameTxt.Text = IsForRun ? CharacterNameLocalizer.GetCharacterNameLocalized(popupParam.idCharacter) : Texts.General("new_preset");
    }

    public override void OnShowPopup()
    {
        base.OnShowPopup();
        Refresh(keepPlace: false);
    }

    /// <summary>Leaving keeps the selection for a run, but discards an unsaved preset.</summary>
    public override void OnBack()
    {
        if (IsForRun) OnClickSavePreset();
        else OnClickLoadPreset();
    }

    public void OnClickSavePreset()
    {
        if (!IsForRun)
        {
            // The callback receives the list itself. This branch returns without hiding the popup.
            popupParam.handleCallback?.Invoke(popupParam.currentSelecting);
            return;
        }
        popupParam.manager.OnSelectStorageHide(popupParam.currentSelecting, _loadout.IsOverweight);
        Hide();
    }

    public void OnClickLoadPreset()
    {
        // Origin is set while a preset is being created, so the list of presets gets the parameter
        // of the run again. In a run Origin may be null, and the current parameter takes its
        // place.
        PopupController.instance.ShowPopup(new InventoryPresetPopupParam(popupParam.Origin ?? popupParam));
        Hide();
    }

    public void OnClickResetPreset()
    {
        _loadout.ResetAll();
        Refresh();
    }

    static Label LidLabel() => new(Theme.Type.Carved(40) with { Outline = 3 })
    {
        Anchor = Anchor.Top, Place = new(0, -28), Size = new(320, 56), Align = Anchor.Centre, Wraps = false, AutoSize = (Theme.Type.Smallest, 40),
    };

    void SelectItem(Item stack, bool isAdd)
    {
        // Lights the stack in its own grid and clears the other one, so the two grids together
        // have one selection.
        playerInventory.Light(isAdd ? stack : default);
        adventureInventory.Light(isAdd ? default : stack);
        // The amount becomes the upper end of the slider: what Largest returns when packing, or
        // the whole carried stack when unpacking.
        itemSelector.Show(isAdd ? Item.Consumable(stack.id, _loadout.Largest(stack)) : stack, Texts.General(isAdd ? "put" : "remove"), Move, Preview);

        // Shows on the scale what the bag would weigh after the move, without changing the
        // loadout. With 5 carried and a chosen weight of 2, packing shows 7 and unpacking shows 3.
        // Unpacking is allowed even if the bag stays too heavy, as it can only help.
        bool Preview(Item chosen)
        {
            int weight = _loadout.Weight + Loadout.WeightOf([chosen]) * (isAdd ? 1 : -1);
            _scale.SetWeightText(weight, _loadout.MaxWeight);
            return !isAdd || weight <= _loadout.MaxWeight;
        }

        void Move(Item chosen)
        {
            // If the loadout refuses the move, nothing is redrawn and the selector stays as it is.
            if (!(isAdd ? _loadout.Put(chosen) : _loadout.Remove(chosen))) return;
            Refresh();
            _bag.Pop(isAdd ? 1.03f : .97f);
        }
    }

    /// <summary>
    /// Brings the whole popup in line with the loadout and must follow each change of it. Showing
    /// the grids also clears their selection, so the selector goes back to a hint.
    /// </summary>
    void Refresh(bool keepPlace = true)
    {
        // Set before Show, because the cells read it while they are filled. In the storage it
        // marks the kinds that are already in the bag.
        playerInventory.Highlighted = adventureInventory.Highlighted = _loadout.Carried;
        playerInventory.Show(_loadout.Stock, keepPlace);
        adventureInventory.Show(_loadout.Carried, keepPlace);
        bool isOverweight = _loadout.IsOverweight, isBare = _loadout.Stock.Count + _loadout.Carried.Count == 0;
        _bagFace.Show(size => new SatchelFace(size, isOverweight));
        // Replaces the weight that a preview may have left on the scale.
        _scale.SetWeightText(_loadout.Weight, _loadout.MaxWeight);
        // Being overweight takes precedence; the hint about missing supplies needs both lists to
        // be empty.
        itemSelector.ShowHint(Texts.General(isOverweight ? "overweight_error" : isBare ? "supplies_none" : "supplies_hint"));
    }
}
