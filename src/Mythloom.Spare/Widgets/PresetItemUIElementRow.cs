using Mythloom.Game.Services;
using Mythloom.Screens.Items;

namespace Mythloom.Spare;

/// <summary>A row of preset items, each compared with the player's storage. Without a manager and without an entry animation.</summary>
public sealed class PresetItemUIElementRow(int cellPerRow = 3, float side = 106) : StorageItemUIElementRow(cellPerRow, () => new PresetItemUIElement(side))
{
    public override void SetData(IItemPreviewerManager? manager, IReadOnlyList<Item> data, int startingIndex, bool isShow)
    {
        base.SetData(null, data, startingIndex, isShow: false);
        foreach (var element in cells.Cast<PresetItemUIElement>()) element.SetAmountOwnedText(Item.GetItemAmount(element.Data));
    }
}
