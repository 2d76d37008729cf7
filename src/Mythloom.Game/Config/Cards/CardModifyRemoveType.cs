namespace Mythloom.Game.Config;

/// <summary>When a modifier is removed from its card.</summary>
public enum CardModifyRemoveType
{
    None = 0,
    OnSwapPile = 1,
    OnExecute = 2,
}
