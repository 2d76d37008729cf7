using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Cards;

/// <summary>Cards in scrolling rows. Marked cards are stored by index, so that equal cards can be distinguished.</summary>
public sealed class CardPreviewContainer : Node, IRecyclingListOwner
{
    public const float UsualScale = .8f;

    /// <summary>Space for the glow around a card.</summary>
    const float Margin = 30;

    readonly int _columns;
    readonly float _cardScale;
    readonly RecyclingList scroller = new() { Fill = true };
    readonly Label textEmpty = new(Theme.Type.Carved(38, Colour.Muted)) { Align = Anchor.Centre };
    readonly List<int> cellIDSelecting = [];

    /// <summary>The height is that of the parent without the header and the line at the bottom.</summary>
    public CardPreviewContainer(int columns, float cardScale = UsualScale)
    {
        (_columns, _cardScale) = (columns, cardScale);
        (AnchorMin, AnchorMax) = (new(.5f, 0), new(.5f, 1));
        (SizeOffset, Place) = (new(columns * Step + 2 * Margin, -220), new(0, 28));
        (scroller.Owner, textEmpty.Size) = (this, new(columns * Step - 2 * Margin, 200));
        Add(scroller, textEmpty);
        Add(new ScrollBar(scroller) { AnchorMin = Anchor.BottomRight, AnchorMax = Anchor.TopRight, SizeOffset = new(36, -2 * Margin) });
    }

    public IReadOnlyList<CardInHandData> Cards { get; private set; } = [];

    /// <summary>The marked cards in the order in which they were chosen.</summary>
    public List<CardInHandData> Picked => cellIDSelecting.ConvertAll(place => Cards[place]);

    /// <summary>Called with the index of a clicked card.</summary>
    public Action<int>? Tapped { get; set; }

    float Step => 258 * _cardScale / UsualScale;

    float RowHeight => 362 * _cardScale / UsualScale;

    /// <summary>Shows the cards from the top, without marks.</summary>
    /// <param name="emptyText">Shown if there are no cards.</param>
    public void Setup(IReadOnlyList<CardInHandData> cards, string emptyText = "", bool keepPlace = false)
    {
        Cards = cards;
        cellIDSelecting.Clear();
        (textEmpty.On, textEmpty.Text) = (cards.Count == 0, emptyText);
        // A single row is centred vertically.
        scroller.Insets = new(Margin, cards.Count > _columns ? Margin / 2 : Math.Max(0, (Height - RowHeight) / 2 - 1));
        scroller.Reload(keepPlace);
    }

    /// <summary>Passes clicks on to the delegate. If it allows selection, a click also marks or unmarks the card.</summary>
    public void PassTapsTo(ICardPreviewSelectedDelegate manager) => Tapped = place =>
    {
        if (!manager.IsSelectable)
        {
            manager.OnSelect(Cards[place]);
        }
        else if (IsMarked(place))
        {
            Mark(place, false);
            manager.OnDeselect(Cards[place]);
        }
        else if (manager.MaxCardSelect >= 1 && cellIDSelecting.Count >= manager.MaxCardSelect)
        {
            FlashNoti.OnShow(GameConfig.ADVENTURE_LOCALIZE_TABLE, "reach_max_card_can_be_selected");
        }
        else
        {
            Mark(place, true);
            manager.OnSelect(Cards[place]);
        }
    };

    /// <summary>Null while the row of the card is not visible.</summary>
    public CardPreview? PreviewAt(int place) => (scroller.RowAt(place / _columns) as CardPreviewRow)?.Cells[place % _columns];

    public bool IsMarked(int place) => cellIDSelecting.Contains(place);

    public void Mark(int place, bool isMarked)
    {
        cellIDSelecting.Remove(place);
        if (isMarked)
        {
            cellIDSelecting.Add(place);
            // Its explanations may lie where the screen now shows it.
            PreviewAt(place)?.tooltip.Hide();
        }
        scroller.Refresh();
    }

    public void ClearMarks()
    {
        cellIDSelecting.Clear();
        scroller.Refresh();
    }

    int IRecyclingListOwner.GetNumberOfCells(RecyclingList list) => (Cards.Count + _columns - 1) / _columns;

    float IRecyclingListOwner.GetCellViewSize(RecyclingList list, int dataIndex) => RowHeight;

    CellView IRecyclingListOwner.GetCellView(RecyclingList list, int dataIndex, int cellIndex)
    {
        var row = list.Take(() => new CardPreviewRow(this));
        row.Show(dataIndex);
        return row;
    }

    sealed class CardPreviewRow : CellView
    {
        readonly CardPreviewContainer _list;
        readonly List<CardPreview> cells = [];

        public CardPreviewRow(CardPreviewContainer list)
        {
            _list = list;
            foreach (int column in Enumerable.Range(0, list._columns))
                cells.Add(Add(new CardPreview(list._cardScale) { Clicked = () => list.Tapped?.Invoke(DataIndex * list._columns + column) }));
        }

        public IReadOnlyList<CardPreview> Cells => cells;

        public override void RefreshCellView() => Show(DataIndex);

        public void Show(int row)
        {
            float middle = (Math.Min(cells.Count, _list.Cards.Count) - 1) / 2f;
            foreach (var (column, cell) in cells.Index())
            {
                int place = row * cells.Count + column;
                (cell.Name, cell.Place) = ($"Listed card {place}", new((column - middle) * _list.Step, 0));
                cell.SetData(_list.Cards.ElementAtOrDefault(place), _list.IsMarked(place));
            }
        }
    }
}
