namespace Mythloom.Game.Config;

/// <summary>What the player gets for burning cards of the collection.</summary>
public sealed class ConfigBurnCardCollection : SingleDataCreator<ConfigBurnCardCollection>
{
    /// <summary>By card rarity; the first entry is for common cards.</summary>
    public List<int> spiritFromCardByRarity = [];

    /// <summary>Added for the gem in the card, by its rarity.</summary>
    public List<int> spiritFromGemByRarity = [];
}
