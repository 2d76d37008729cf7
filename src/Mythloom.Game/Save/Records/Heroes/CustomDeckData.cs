using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>A deck that the player built.</summary>
public sealed class CustomDeckData : SaveRecord<CustomDeckData>
{
    /// <summary>Its index among the decks. For a default deck, which is never saved, it is the root of the hero's main class.</summary>
    public int id;

    public string name = "";

    /// <summary>The main class and the sub classes that it was built for.</summary>
    public int[] classes = [];

    /// <summary>Copies under "card_gem", gem 0 for none.</summary>
    public Dictionary<string, int> cards = [];

    public bool isFavorite;

    /// <summary>Whether cards were taken from it until too few were left.</summary>
    public bool isErrored;

    public bool isDefault;

    public CustomDeckData() { }

    public CustomDeckData(int id, string name, int[] classes, Dictionary<string, int> cards, bool isFavorite, bool isErrored, bool isDefault)
    {
        this.id = id;
        this.name = name;
        this.classes = classes;
        this.cards = cards;
        this.isFavorite = isFavorite;
        this.isErrored = isErrored;
        this.isDefault = isDefault;
    }

    public int GetTotalCards() => cards.Values.Sum();

    /// <summary>Reduces the number of copies of a card; 0 removes it. A number above the current one changes nothing.</summary>
    public void ChangeAmountCardEquipped(string cardKey, int newValue)
    {
        if (!cards.TryGetValue(cardKey, out int old) || newValue != 0 && newValue >= old) return;
        if (newValue == 0) cards.Remove(cardKey);
        else cards[cardKey] = newValue;
        Log.Information($"Deck {name} " + (newValue == 0 ? $"remove card {cardKey}" : $"change value card {cardKey} {old} -> {newValue}"));
        if (GetTotalCards() < ConfigController.ConfigCustomDeck.minCard) isErrored = true;
    }

    /// <summary>Whether it contains any of these cards.</summary>
    public bool ContainCards(List<string> cardKeys) => cardKeys.Exists(cards.ContainsKey);
}
