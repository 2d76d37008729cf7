namespace Mythloom.Screens.Items;

/// <summary>Owns cells and shows the details of the one that is selected.</summary>
public interface IItemPreviewerManager
{
    /// <param name="pivot">The selected cell.</param>
    void ShowInfoItem(Node pivot, Item data);

    void HideInfo();

    void OnHideTooltip();
}

/// <summary>A screen of stored items that can select one from code.</summary>
public interface IStorageItemManager : IItemPreviewerManager
{
    /// <returns>False when the item is not listed.</returns>
    bool OnForceActive(Item data);
}
