using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Library;

/// <summary>A card in the library. The shelf of one that the player does not own is unlit.</summary>
sealed class CardLibraryElement(Action<CardCollectionData> clicked) : CardRowElement(clicked)
{
    /// <param name="card">Its amount is the number of owned copies with any gem.</param>
    public void Init(CardCollectionData card, bool isMissing)
    {
        Put(card, isMissing ? Tinted.Text(Texts.General("card_not_owned"), Colour.Muted) : card.amount > 0 ? $"x{card.amount}" : "", !isMissing);
        ShowCard(isSelected: false);
    }
}
