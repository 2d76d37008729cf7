using Mythloom.Game.App;
using Mythloom.Screens.Heroes;

namespace Mythloom.Screens.Storage;

/// <param name="manager">Gets the supplies that were chosen for the run.</param>
/// <param name="currentSelecting">The carried list, which the popup edits in place.</param>
public sealed record SelectStartInventoryPopupParam(
    SelectHeroCampaignContainer manager, int idCharacter, List<Item> currentSelecting, SelectStartInventoryPopupParam.InventoryType type) : IPopupParam
{
    public enum InventoryType : byte
    {
        /// <summary>A new preset is made.</summary>
        Save = 0,

        /// <summary>The supplies of a run are chosen.</summary>
        Load = 1,
    }

    /// <summary>Gets the content of the new preset.</summary>
    public Action<List<Item>>? handleCallback { get; init; }

    /// <summary>While a preset is made: the choice for the run, to which the player returns.</summary>
    public SelectStartInventoryPopupParam? Origin { get; init; }
}
