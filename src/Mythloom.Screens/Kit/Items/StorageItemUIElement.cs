using System.Numerics;
using Mythloom.Game.App;

namespace Mythloom.Screens.Items;

/// <summary>A selectable item cell. The selected cell glows and its manager shows the details, until the player clicks elsewhere.</summary>
public class StorageItemUIElement(float side = 106) : RewardCell(side), ITooltipShower, ITooltipPointerProcessor
{
    IItemPreviewerManager? _manager;

    public Item Data { get; private set; }
    public bool ShowAmount { get; set; } = true;
    public bool IsEmpty => Data == default;
    [UnusedByGame]
    public int IDConsumableItem => IsEmpty ? -1 : Data.id;

    /// <summary><see cref="TooltipTurnOffType.None"/> keeps the selection until another cell is clicked.</summary>
    public TooltipTurnOffType turnOffType { get; set; } = TooltipTurnOffType.Custom;

    Node ITooltipShower.gameObject => this;
    SpaceType ITooltipShower.spaceType => SpaceType.ScreenSpace;

    /// <param name="manager">Null for a cell that cannot be selected and only shows a tooltip.</param>
    /// <param name="item">The default item leaves an empty frame.</param>
    public void OnSetup(IItemPreviewerManager? manager, Item item, bool isAvailable = true)
    {
        if (IsEmpty || !item.CompareKind(Data)) Deselect();
        _manager = manager;
        Data = item;
        IsDark = !isAvailable;
        if (IsEmpty) Clear();
        else Init(item, ShowAmount);
        if (manager != null) Clicked = OnForceActive;
    }

    /// <summary>Selects the cell, as a click does.</summary>
    public void OnForceActive()
    {
        if (IsEmpty || !GlobalTooltipController.RegisteredTooltip(this, this)) return;
        IsLit = true;
        _manager?.ShowInfoItem(this, Data);
    }

    public void Hide()
    {
        IsLit = false;
        _manager?.HideInfo();
        _manager?.OnHideTooltip();
    }

    bool ITooltipPointerProcessor.IsInPos(ITooltipShower shower, Vector2 position) => Covers(position);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Deselect();
    }

    void Deselect()
    {
        GlobalTooltipController.HideTooltipOf(this);
    }
}
