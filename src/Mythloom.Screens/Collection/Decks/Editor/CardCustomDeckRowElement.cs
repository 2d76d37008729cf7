using Mythloom.Game.Config;
using Mythloom.Screens.Library;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Decks;

/// <summary>An owned stack in the deck editor. It glows while the deck contains copies of it, and is dark when no copy is left.</summary>
sealed class CardCustomDeckRowElement(Action<CardCollectionData> clicked) : CardRowElement(clicked)
{
    public void Init(CardCollectionData stack, int available, int inDeck)
    {
        string held = Tinted.Text(Texts.General("copies_in_deck", inDeck), Colour.Playable);
        Put(stack, inDeck == 0 ? $"x{available}" : available == 0 ? held : Texts.Compose($"{Texts.General("copies_kept", available)} · {held}"),
            isLit: available > 0);
        ShowCard(isSelected: inDeck > 0 && available > 0);
        Card.Darkness = available > 0 ? CardDarkness.None : CardDarkness.All;
    }
}
