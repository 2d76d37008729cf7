namespace Mythloom.Screens.Items;

/// <summary>Manages item cells and shows the details of the selected one.</summary>
public interface IItemPreviewerManager
{
    /// <param name="pivot">The selected cell.</param>
    void ShowInfoItem(Node pivot, Item data);

    void HideInfo();

    void OnHideTooltip();
}

/// <summary>A storage screen in which code can select an item.</summary>
[UnusedByGame]
public interface IStorageItemManager : IItemPreviewerManager
{
    /// <returns>False when the item is not listed.</returns>
    bool OnForceActive(Item data);
}
