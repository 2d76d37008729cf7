namespace Mythloom.Screens.Decks;

/// <summary>Does what the buttons of a deck's popup ask for.</summary>
public interface ICustomDeckInfoManager
{
    void UseDeck(int deckId);

    void EditDeck(int deckId);

    void DeleteDeck(int deckId);
}
