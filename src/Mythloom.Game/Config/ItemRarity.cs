namespace Mythloom.Game.Config;

/// <summary>How rare a thing is. It counts from zero, cards (<see cref="CardRarity"/>) count from one.</summary>
public enum ItemRarity
{
    None = -1,
    Common = 0,
    Rare = 1,
    Epic = 2,
    Legendary = 3,
}
