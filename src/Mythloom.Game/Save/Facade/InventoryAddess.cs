namespace Mythloom.Game.Save;

/// <summary>What pays a price.</summary>
public enum InventoryAddess
{
    /// <summary>The account.</summary>
    General = 0,

    /// <summary>The current run.</summary>
    Adventure = 1,
}
