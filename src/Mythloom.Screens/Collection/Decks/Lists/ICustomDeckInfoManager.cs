namespace Mythloom.Screens.Decks;

/// <summary>Handles the buttons in the details of a deck.</summary>
public interface ICustomDeckInfoManager
{
    void UseDeck(int deckId);

    void EditDeck(int deckId);

    void DeleteDeck(int deckId);
}
