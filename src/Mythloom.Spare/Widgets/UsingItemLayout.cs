using Mythloom.Screens.Items;

namespace Mythloom.Spare;

/// <summary>Shows the item to be used in a large cell that cannot be selected.</summary>
public sealed class UsingItemLayout(float side = 150) : StorageItemUIElement(side)
{
    public void OnSetup(Item item) => OnSetup(null, item);
}
