using Mythloom.Game.App;

namespace Mythloom.Screens.Decks;

/// <summary>A view from which the player can open the shop to buy class books.</summary>
public interface ITomeShopShortcut
{
    /// <summary>The data with which the shop opens the view again.</summary>
    ViewParam GetViewParam();
}
