/*
 * Asks or warns about supplies and presets in one popup whose look and buttons depend on the
 * notice type. OnSetup stores the parameter and chooses between two contents: a text with two
 * buttons, or, for UnderItem, the list of missing items with its purchase. Buttons go through
 * Answer, which hides the popup and then calls the callback of the parameter. The purchase list
 * reports back through OnItemsChanged, OnBought and ShowEnoughItems.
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

/// <summary>Questions and warnings about supplies and presets, including the purchase of missing items.</summary>
public sealed class InventoryPresetNoticePopup : PanelPopup
{
    const double EnoughShown = 2;

    static readonly Vector2 NoticeSize = new(940, 590), PurchaseSize = new(1040, 700), EnoughSize = new(1040, 500);

    readonly Node _notice = new() { Fill = true };
    readonly Emblem _emblem = new(MaterialIconKind.Sack, Colour.Deed, 150) { Anchor = Anchor.Top, Place = new(0, -62) };
    readonly Label desTxt = new(Theme.Type.Body with { Size = 27 })
    {
        Anchor = Anchor.Top, Place = new(0, -222), Size = new(800, 130), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 27),
    };

    readonly InputField presetNameTxt = InventoryPresetPopup.NameField();
    readonly DoNotRemindPopupSelector doNotRemindPopupSelector = new() { Anchor = Anchor.Bottom, Place = new(0, 166) };
    readonly TextButton _left, _right;
    readonly PresetItemContainer itemContainer;
    InventoryPresetNoticePopupParam _noticePopupParam = null!;

    public InventoryPresetNoticePopup() : base(NoticeSize, "notice")
    {
        // The name field takes the same place as the reminder box. They never show together,
        // because the field is for New and the box for OverWeight and Adventure.
        presetNameTxt.Anchor = Anchor.Bottom;
        presetNameTxt.Place = new(0, 166);
        presetNameTxt.Input.Changed = OnChangePresetName;
        _notice.Add(_emblem, desTxt, presetNameTxt, doNotRemindPopupSelector);
        _notice.Add(new Row { Anchor = Anchor.Bottom, Place = new(0, Space.Huge), Spacing = Space.Huge }.With(
            _left = new("") { Name = "Left", Size = new(360, 84), Clicked = OnClickLeftButton },
            _right = new("", isCall: true) { Name = "Right", Size = new(360, 84), Clicked = OnClickRightButton }));
        Panel.Add(_notice, itemContainer = new(this));
    }

    /// <summary>
    /// Read from the current parameter, so it is valid only after OnSetup.
    /// </summary>
    PresetNoticeType Kind => _noticePopupParam.type;

    public static void Show(InventoryPresetNoticePopupParam notice) => PopupController.instance.ShowPopup(notice);

    public override void OnSetup(IPopupParam? param)
    {
        _noticePopupParam = (InventoryPresetNoticePopupParam)param!;
        var preset = _noticePopupParam.presetData;
        bool isPurchase = Kind == PresetNoticeType.UnderItem;
        Panel.Size = isPurchase ? PurchaseSize : NoticeSize;
        _notice.On = !isPurchase;
        itemContainer.On = isPurchase;
        // The purchase list is filled in OnShowPopup; the texts and buttons below belong to the
        // other content, which is off.
        if (isPurchase) return;

        // Each type gives the text key, the caption key of the right button, the icon and its
        // colour. DeletePreset takes the last case.
        var (text, right, sign, dye) = Kind switch
        {
            PresetNoticeType.New => ("save_preset_ask", "save_btn", MaterialIconKind.TagPlus, Colour.Deed),
            PresetNoticeType.OverWeight => ("overweight_warning", "load_btn", MaterialIconKind.Weight, Colour.Danger),
            PresetNoticeType.Adventure => ("bring_consume_remind", "start_without_supplies", MaterialIconKind.Sack, Colour.Deed),
            PresetNoticeType.AdventureOverWeight => ("overweight_error", "edit", MaterialIconKind.Weight, Colour.Danger),
            _ => ("delete_preset_notice", "delete", MaterialIconKind.TrashCan, Colour.Danger),
        };
        _emblem.Show(sign, dye);
        // The text gets the preset name, the weight of its items and the limit; without a preset
        // these are an empty name and the weight of an empty list.
        desTxt.Text = Texts.General(text, preset?.presetName ?? "", Loadout.WeightOf(preset?.items ?? []), _noticePopupParam.maxWeight);
        (_left.On, _right.Interactable) = (Kind != PresetNoticeType.AdventureOverWeight, true);
        (_left.Caption.Text, _right.Caption.Text) = (Texts.General(Kind == PresetNoticeType.Adventure ? "pack_supplies" : "cancel_btn"), Texts.General(right));
        (presetNameTxt.On, presetNameTxt.Text) = (Kind == PresetNoticeType.New, preset?.presetName ?? "");
        doNotRemindPopupSelector.On = Kind is PresetNoticeType.OverWeight or PresetNoticeType.Adventure;
        // Answer looks at the tick without checking that the box is visible, so a tick from an
        // earlier notice has to be removed here.
        doNotRemindPopupSelector.SetIsChecked(false);
    }

    public override void OnShowPopup()
    {
        base.OnShowPopup();
        if (itemContainer.On) itemContainer.Show(_noticePopupParam.presetData!);
    }

    /// <summary>
    /// In an Adventure notice the left button is a real choice, to pack supplies, so the tick
    /// counts. In the other types it only cancels, and the tick is ignored.
    /// </summary>
    public void OnClickLeftButton() => Answer(_noticePopupParam.leftBttCallback, heedsBox: Kind == PresetNoticeType.Adventure);

    public void OnClickRightButton()
    {
        // Writes the name into the preset object that the caller passed in, so the right callback
        // already finds the new name when Answer calls it.
        if (Kind == PresetNoticeType.New) _noticePopupParam.presetData!.presetName = presetNameTxt.Text.Trim();
        Answer(_noticePopupParam.rightBttCallback, heedsBox: true);
    }

    internal void OnItemsChanged() => _noticePopupParam.Changed?.Invoke();

    /// <summary>
    /// Reports the change before hiding, so that the popup that opened this one can show the new
    /// stock.
    /// </summary>
    internal void OnBought()
    {
        OnItemsChanged();
        Hide();
        FlashNoti.OnShow("buy_items_success");
    }

    /// <summary>Shows for a moment that nothing is missing any more, and closes.</summary>
    internal void ShowEnoughItems()
    {
        // The sequence belongs to itemContainer, and OnDisabled kills it by that same target.
        Panel.Size = EnoughSize;
        new Sequence(itemContainer).Interval(EnoughShown).OnCompleted(Hide).OnRealTime();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // Stops a pending Hide from ShowEnoughItems, which could otherwise close a notice opened
        // later.
        Tweens.Kill(itemContainer);
    }

    /// <summary>
    /// A new preset needs a name: an empty text or one of spaces alone disables the save button.
    /// </summary>
    void OnChangePresetName(string text) => _right.Interactable = !string.IsNullOrWhiteSpace(text);

    /// <summary>Closes first, because the answer may open another notice.</summary>
    void Answer(Action? answer, bool heedsBox)
    {
        // The reminder callback runs before the answer, so the setting is already stored when the
        // answer acts on it.
        if (heedsBox && doNotRemindPopupSelector.IsChecked()) _noticePopupParam.setRemindCallback?.Invoke();
        Hide();
        answer?.Invoke();
    }
}
