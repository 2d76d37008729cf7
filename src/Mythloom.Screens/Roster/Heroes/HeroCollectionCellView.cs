/*
 * Shows one row of hero cards for a list that reuses its rows. SetData gives the row a slice of
 * the heroes, creating cards when there are too few and switching off those without a hero. A
 * click passes on the hero whom the card shows at that moment.
 */
using Mythloom.Game.Services;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Heroes;

/// <summary>One row of cards in the collection.</summary>
sealed class HeroCollectionCellView : RisingRow
{
    public const float CELL_WIDTH = 254, RowHeight = 435;

    readonly Node _cards;
    readonly List<HeroCollectionElement> _elements = [];
    readonly Action<HeroCollectionData> _opened;

    /// <param name="opened">Called with the hero whose card was clicked.</param>
    public HeroCollectionCellView(Action<HeroCollectionData> opened)
    {
        _opened = opened;
        content.Add(_cards = new Node());
    }

    public IEnumerable<HeroCollectionElement> Elements => _elements.Where(static card => card.On);

    public void SetData(List<HeroCollectionData> datas, int startingIndex, int cellPerRow, float scale)
    {
        _cards.Scale = new(scale);
        while (_elements.Count < cellPerRow) _elements.Add(NewCard());
        var growing = HeroCollection.enhanceSets;
        // Covers all existing cards, so those left from a wider layout are switched off. With 10
        // heroes and 4 per row, the row starting at 8 shows two cards, which stay in line with the
        // columns above because the centring uses cellPerRow.
        foreach (var (i, card) in _elements.Index())
        {
            (card.On, card.Place) = (i < cellPerRow && startingIndex + i < datas.Count, new((i - (cellPerRow - 1) / 2f) * CELL_WIDTH, 0));
            if (card.On) card.Init(datas[startingIndex + i], growing.Contains(datas[startingIndex + i].record.id));
        }
    }

    HeroCollectionElement NewCard()
    {
        var card = _cards.Add(new HeroCollectionElement());
        // Reads Data at the click, since a reused card changes its hero.
        card.Clicked = () => _opened(card.Data!);
        return card;
    }
}
