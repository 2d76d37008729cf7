using Mythloom.Game.App;
using Mythloom.Screens.Heroes;

namespace Mythloom.Screens.Storage;

/// <param name="manager">Receives the supplies selected for the run.</param>
/// <param name="currentSelecting">The packed items. The popup modifies this list.</param>
public sealed record SelectStartInventoryPopupParam(
    SelectHeroCampaignContainer manager, int idCharacter, List<Item> currentSelecting, SelectStartInventoryPopupParam.InventoryType type) : IPopupParam
{
    public enum InventoryType : byte
    {
        /// <summary>Creates a new preset.</summary>
        Save = 0,

        /// <summary>Selects the supplies for a run.</summary>
        Load = 1,
    }

    public PopupIndex Popup => PopupIndex.SelectStartInventoryPopup;

    /// <summary>Called with the content of the new preset.</summary>
    public Action<List<Item>>? handleCallback { get; init; }

    /// <summary>While a preset is being created: the selection for the run to which the player returns.</summary>
    public SelectStartInventoryPopupParam? Origin { get; init; }
}
