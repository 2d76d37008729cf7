/*
 * Lets the player pick a stored set of supplies, look into it and take it over into the selection
 * of supplies. Reload is the centre: it reads the presets again, sets the selection and refreshes
 * list, preview and buttons, so it follows after a preset is added, deleted or restocked. Presets
 * are known by their index in the list, and the index after the last one stands for the element
 * that creates a preset. Leaving goes through LeaveFor, which opens the selection of supplies with
 * the old or the loaded items.
 */
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Storage;

/// <summary>Lists the presets with a preview. Presets can be loaded, renamed, deleted and created here.</summary>
public sealed class InventoryPresetPopup : PanelPopup
{
    const float PreviewX = 470;

    const int None = -1;

    readonly ScrollGrid<PresetElement> leftScroller;
    readonly StorageContainConsumableItemManager presetInventory = TrunkFace.Inside(new StorageContainConsumableItemManager(3, 3) { Name = "Packed" });
    readonly InputField presetNameTxt = NameField();
    readonly Label weightTxt = new(Theme.Type.Number(34)) { Anchor = Anchor.Bottom, Place = new(PreviewX, 136), Wraps = false };
    readonly TextButton _load;
    InventoryPresetPopupParam _presetParam = null!;
    List<InventoryPresetData> PresetDatas = [];

    public InventoryPresetPopup() : base(new(1560, 890), "presets")
    {
        Panel.Add(leftScroller = new(PresetElement.TagSize, () => new(OnSelectPreset, OnDeletePreset), FillElement)
        {
            Anchor = Anchor.Left, Place = new(Space.Huge, -Space.Large), Size = new(910, 790), Spacing = new(Space.Huge),
        });
        presetNameTxt.Anchor = Anchor.Top;
        presetNameTxt.Place = new(0, -30);
        presetNameTxt.Input.Ended = SetPresetName;
        Panel.Add(new Node { Anchor = Anchor.Top, Place = new(PreviewX, -76), Size = new(520, 600) }.With(
            new Surface(static size => new SatchelFace(size, false)), presetInventory, presetNameTxt));
        Panel.Add(weightTxt, _load = new("", isCall: true)
        {
            Name = "Load", Anchor = Anchor.Bottom, Place = new(PreviewX, 36), Size = new(440, 88), Clicked = HandleLoadPreset,
        });
        Panel.Add(new LocalizeHelpPopupTrigger("item_preset_guide", 27) { Anchor = Anchor.TopLeft, Pivot = Anchor.Centre, Place = new(12, -12) });
    }

    /// <summary>False after the player has asked not to be reminded, until the game restarts.</summary>
    public bool CanRemindNotice { get; set; } = true;

    /// <summary>Index of the selected preset; -1 for none.</summary>
    public int PresetSelected { get; private set; } = None;

    int MaxWeight => _presetParam.maxWeight;

    /// <summary>
    /// Null for an index outside the list, which covers both None and an empty list.
    /// </summary>
    InventoryPresetData? Selected => PresetDatas.ElementAtOrDefault(PresetSelected);

    public override void OnSetup(IPopupParam? param) => _presetParam = (InventoryPresetPopupParam)param!;

    public override void OnShowPopup()
    {
        base.OnShowPopup();
        Reload(None, keepPlace: false);
        // The index equal to the number of presets is that of the creating element, so the list
        // opens at its end.
        leftScroller.JumpTo(PresetDatas.Count);
    }

    /// <summary>Returns to the selection of supplies without changing it.</summary>
    public override void Hide() => LeaveFor(_presetParam.startInventory);

    /// <summary>
    /// Missing items are checked before weight, so a preset that is both incomplete and too heavy
    /// leads to the purchase first. An overweight preset needs a confirmation only while
    /// CanRemindNotice is true; after that it loads at once.
    /// </summary>
    public void HandleLoadPreset()
    {
        if (Selected is not { } preset) return;
        if (InventoryPresets.Missing(preset.items).Count > 0) GetMoreItems(preset);
        else if (CanRemindNotice && Loadout.WeightOf(preset.items) > MaxWeight)
            InventoryPresetNoticePopup.Show(new(PresetNoticeType.OverWeight)
            {
                presetData = preset, maxWeight = MaxWeight, rightBttCallback = Load, setRemindCallback = () => CanRemindNotice = false,
            });
        else Load();

        // Puts the items into a new collection, so adding or removing items in the selection does
        // not alter the list of the stored preset.
        void Load() => LeaveFor(_presetParam.startInventory with { currentSelecting = [.. preset.items] });
    }

    /// <summary>Angle brackets are not allowed, because they would be interpreted as text styles.</summary>
    internal static InputField NameField() => new(24) { Name = "PresetName", Size = new(340, 54), Input = { Accepts = static letter => letter != '<' } };

    void LeaveFor(SelectStartInventoryPopupParam inventory)
    {
        // A second call while the popup is already closing would open the selection again.
        if (PopupController.instance.IsHiding(this)) return;
        PopupController.instance.ShowPopup(inventory);
        // Calls the base method, because the override of Hide leads back into LeaveFor.
        base.Hide();
    }

    /// <summary>
    /// Selects the preset with this index, or none for None. Since indices can shift when the list
    /// changes, the caller passes the one that is right for the new list.
    /// </summary>
    void Reload(int select, bool keepPlace = true)
    {
        PresetDatas = InventoryPresets.All;
        PresetSelected = select;
        // One more than the presets, for the creating element: 4 presets give 5 elements, and
        // index 4 creates.
        leftScroller.Show(PresetDatas.Count + 1, keepPlace);
        presetInventory.Show(Selected?.items ?? [], keepPlace: true);
        _load.On = presetNameTxt.On = weightTxt.On = Selected != null;
        // Without a selection the name, weight and load button are hidden, so their old texts can
        // stay.
        if (Selected is not { } preset) return;
        presetNameTxt.Text = preset.presetName;
        weightTxt.Text = Texts.General("preset_weight", WeightScale.Text(Loadout.WeightOf(preset.items), MaxWeight));
        _load.Caption.Text = Texts.General(InventoryPresets.Missing(preset.items).Count > 0 ? "preset_get_more" : "load_btn");
    }

    /// <summary>
    /// For the last index there is no preset, and the element gets null, which makes it the
    /// creating one.
    /// </summary>
    void FillElement(PresetElement element, int index) => element.Setup(PresetDatas.ElementAtOrDefault(index), index, MaxWeight, index == PresetSelected);

    void OnSelectPreset(int presetID)
    {
        if (presetID < PresetDatas.Count) Reload(presetID);
        else HandleCreateNewPreset();
    }

    /// <summary>Does not rebuild the elements, because the click that ended the typing may be on one of them.</summary>
    void SetPresetName(string text)
    {
        InventoryPresets.Rename(PresetSelected, text);
        PresetDatas = InventoryPresets.All;
        // Shows the name as it is stored after the renaming, which need not be the typed text.
        presetNameTxt.Text = Selected?.presetName ?? "";
        leftScroller.Refresh();
    }

    void OnDeletePreset(int presetID) => InventoryPresetNoticePopup.Show(new(PresetNoticeType.DeletePreset)
    {
        presetData = PresetDatas[presetID],
        rightBttCallback = () =>
        {
            InventoryPresets.Delete(presetID);
            // Clears the selection, because the presets behind the deleted one move up and an old
            // index could point to another preset.
            Reload(None);
        },
    });

    /// <summary>
    /// After a purchase or a visit to the shop the same preset stays selected, while its warning
    /// and the caption of the load button are worked out again.
    /// </summary>
    void GetMoreItems(InventoryPresetData preset) => InventoryPresetNoticePopup.Show(new(PresetNoticeType.UnderItem)
    {
        presetData = preset, Changed = () => Reload(PresetSelected),
    });

    /// <summary>
    /// Opens the selection of supplies in its Save mode with nothing selected. The chosen items
    /// come back through handleCallback, which builds a preset and asks for its name; only the
    /// confirmation stores it.
    /// </summary>
    void HandleCreateNewPreset() => LeaveFor(_presetParam.startInventory with
    {
        type = SelectStartInventoryPopupParam.InventoryType.Save,
        currentSelecting = [],
        Origin = _presetParam.startInventory,
        handleCallback = items =>
        {
            // The suggested number is one above the count, so with 4 presets the name gets 5. The
            // player can change it in the notice.
            InventoryPresetData preset = new(Texts.General("new_preset_numbered", PresetDatas.Count + 1), [.. items]);
            InventoryPresetNoticePopup.Show(new(PresetNoticeType.New) { presetData = preset, rightBttCallback = () => HandleCreatePresetSuccess(preset) });
        },
    });

    /// <summary>
    /// Runs after the notice has written the final name into the preset. OnShowPopup selects
    /// nothing, so the new preset is selected and scrolled to after this popup has been requested
    /// again.
    /// </summary>
    void HandleCreatePresetSuccess(InventoryPresetData preset)
    {
        int presetID = InventoryPresets.Add(preset);
        PopupController.instance.ShowPopup(_presetParam);
        PopupController.instance.HidePopup(PopupIndex.SelectStartInventoryPopup);
        Reload(presetID);
        leftScroller.JumpTo(presetID);
        FlashNoti.OnShow("preset_saved");
    }
}
