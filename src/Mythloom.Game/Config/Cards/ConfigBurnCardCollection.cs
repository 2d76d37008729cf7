namespace Mythloom.Game.Config;

/// <summary>What cards of the collection are worth when they are burnt.</summary>
public sealed class ConfigBurnCardCollection : SingleDataCreator<ConfigBurnCardCollection>
{
    /// <summary>By card rarity; the first entry is for common cards.</summary>
    public List<int> spiritFromCardByRarity = [];

    /// <summary>On top, by the rarity of the gem in the card.</summary>
    public List<int> spiritFromGemByRarity = [];
}
