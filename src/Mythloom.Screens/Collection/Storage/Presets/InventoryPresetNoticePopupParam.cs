using Mythloom.Game.App;
using Mythloom.Game.Save;

namespace Mythloom.Screens.Storage;

public enum PresetNoticeType { New = 1, OverWeight = 8, UnderItem = 16, Adventure = 32, AdventureOverWeight = 64, DeletePreset = 128 }

public sealed record InventoryPresetNoticePopupParam(PresetNoticeType type) : IPopupParam
{
    public PopupIndex Popup => PopupIndex.InventoryPresetNoticePopup;

    public InventoryPresetData? presetData { get; init; }

    public int maxWeight { get; init; }

    public Action? leftBttCallback { get; init; }

    public Action? rightBttCallback { get; init; }

    /// <summary>Called when the player does not want to be reminded again.</summary>
    public Action? setRemindCallback { get; init; }

    /// <summary>Called when items may have been bought.</summary>
    public Action? Changed { get; init; }
}
