namespace Mythloom.Game.Config;

/// <summary>The move of its card that ends a card modifier.</summary>
public enum CardModifyRemoveType
{
    None = 0,
    OnSwapPile = 1,
    OnExecute = 2,
}
