namespace Mythloom.Game.Config;

/// <summary>The event of a card that removes a modifier from it.</summary>
public enum CardModifyRemoveType
{
    None = 0,
    OnSwapPile = 1,
    OnExecute = 2,
}
