namespace Mythloom.Screens.Items;

/// <summary>The item that is about to be used, shown large. It cannot be selected.</summary>
public sealed class UsingItemLayout(float side = 150) : StorageItemUIElement(side)
{
    public void OnSetup(Item item) => OnSetup(null, item);
}
