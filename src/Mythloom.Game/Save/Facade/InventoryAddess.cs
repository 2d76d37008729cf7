namespace Mythloom.Game.Save;

/// <summary>From what a price is paid.</summary>
public enum InventoryAddess
{
    /// <summary>The account.</summary>
    General = 0,

    /// <summary>The run being played.</summary>
    Adventure = 1,
}
