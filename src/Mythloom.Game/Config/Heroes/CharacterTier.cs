namespace Mythloom.Game.Config;

/// <summary>How rare a hero is. It decides how far the hero can grow and what a duplicate is worth.</summary>
public enum CharacterTier
{
    Common = 1,
    Uncommon = 2,
    Rare = 3,
    Epic = 4,
    Legendary = 5,
}
