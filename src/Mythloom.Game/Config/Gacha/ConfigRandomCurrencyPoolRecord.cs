namespace Mythloom.Game.Config;

/// <summary>What is inside a summon item: heroes or classes.</summary>
public sealed class ConfigRandomCurrencyPoolRecord
{
    /// <summary>The id of the item that opens it.</summary>
    public int id;
    [Refers(typeof(ConfigCharacter), typeof(ConfigInitCardDeck))] public List<WeightElement> pool = [];
    public List<Item> lsHighlight = [];
}
