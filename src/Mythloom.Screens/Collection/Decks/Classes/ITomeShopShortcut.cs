namespace Mythloom.Screens.Decks;

/// <summary>A view that the player can leave for the shop to buy class books.</summary>
public interface ITomeShopShortcut
{
    /// <summary>The parameters with which the shop reopens the view.</summary>
    object[] GetViewParam();
}
