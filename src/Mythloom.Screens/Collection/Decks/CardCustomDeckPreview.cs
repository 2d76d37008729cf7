using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Library;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Decks;

/// <summary>The cards of a deck in a list, with their number and the problems of the deck.</summary>
sealed class CardCustomDeckPreview : Node, IReadAsWhole
{
    const int MAX_CELLS_PER_ROW = 5;
    const float Head = 124;

    static readonly SKColor Red = Soul.Red.Papers[3];

    readonly ScrollGrid<SelectCardCustomDeckElement> _grid;
    readonly Label amountTxt = new(Theme.Type.OnPaper with { Size = 42, Weight = FontWeight.ExtraBold })
    {
        Name = "DeckCount", Anchor = Anchor.Top, Place = new(0, -30), Wraps = false,
    };

    readonly Label warningDesTxt = new(Theme.Type.OnPaper with { Weight = FontWeight.Bold }) { Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 21) };
    readonly Label emptyGO = new(Theme.Type.OnPaper with { Size = 25 }, Texts.General("empty_deck_hint")) { Align = Anchor.Centre, Blocks = false };
    readonly bool _isEditor;
    List<CardCollectionData> _data = [];
    List<SampleCardCollectionData>? _dataSample;

    /// <param name="isEditor">An empty deck says how to fill it.</param>
    public CardCustomDeckPreview(Action<CardCollectionData>? clicked, bool isEditor = false)
    {
        _isEditor = isEditor;
        _grid = new(SelectCardCustomDeckElement.CellSize, () => new(clicked), (cell, i) => cell.Init(_data[i], _dataSample?[i].Owned))
        {
            Spacing = default, MaxColumns = MAX_CELLS_PER_ROW,
        };
        warningDesTxt.AnchorMin = Anchor.TopLeft;
        warningDesTxt.AnchorMax = Anchor.TopRight;
        warningDesTxt.Pivot = Anchor.Top;
        (warningDesTxt.SizeOffset, warningDesTxt.Place) = (new(-2 * Space.Huge, 34), new(0, -86));
        Add(new Surface(static size => new ScrollFace(size)), amountTxt, warningDesTxt, _grid.Inset(18, Head, 10, 30), emptyGO.Inset(60, Head, 60, Head));
    }

    public void OnShow(List<CardCollectionData> deck, bool keepPlace = false)
    {
        var limits = ConfigController.ConfigCustomDeck;
        int total = DataCustomDeckAPI.CardAmount(deck);
        bool isShort = total < limits.minCard;
        _dataSample = null;
        Show(deck, Texts.Compose($"{Tinted.Text(total, isShort ? Red : Colour.Deed)}/{limits.minCard}"), isShort
            ? Tinted.Text(Texts.General("not_enough_card_des", limits.minCard), Red) : "", keepPlace);
    }

    /// <summary>Shows each card with the number of owned and required copies.</summary>
    /// <param name="lines">The cards of the sample deck.</param>
    /// <param name="hasCardNotOwn">Whether the player has no copy at all of one of them.</param>
    public void ShowSample(List<SampleCardCollectionData> lines, bool hasCardNotOwn)
    {
        _dataSample = lines;
        Show(lines.ConvertAll(static line => new CardCollectionData(line.Id, line.GemId, line.Amount)),
            Texts.Compose($"{Tinted.Text(lines.Sum(static line => line.Amount), Colour.Deed)}/{ConfigController.ConfigCustomDeck.minCard}"),
            hasCardNotOwn ? Tinted.Text(Texts.General("lacking_card_noti"), Red) : "");
    }

    /// <summary>Shows cards that would be removed from a deck.</summary>
    public void ShowLoss(List<CardCollectionData> cards) =>
        Show(cards, Tinted.Text(-DataCustomDeckAPI.CardAmount(cards), Red), Texts.General("cards_leave_deck"));

    /// <summary>Scrolls to the element of a stack and returns it.</summary>
    public Node Reveal(CardCollectionData stack)
    {
        int index = _data.IndexOf(stack);
        if (_grid.CellAt(index) is not { } cell || !_grid.Covers(cell.ScreenPlace)) _grid.JumpTo(index);
        return _grid.CellAt(index) ?? (Node)amountTxt;
    }

    /// <summary>Called when the animation of an added card has ended.</summary>
    public void OnAddCardToDeck(CardCollectionData stack)
    {
        amountTxt.Pop(1.2f);
        _grid.CellAt(_data.IndexOf(stack))?.Pop(1.15f);
    }

    void Show(List<CardCollectionData> cards, string amount, string note, bool keepPlace = false)
    {
        _data = [.. cards];
        amountTxt.Text = amount;
        warningDesTxt.Text = note;
        emptyGO.On = _isEditor && cards.Count == 0;
        _grid.Show(cards.Count, keepPlace);
    }

    sealed record ScrollFace(Vector2 Size) : Ornament(Size)
    {
        const float Rod = 24, Overhang = 14;

        protected override float Reach => 46;

        public override void Paint(SKCanvas canvas)
        {
            using var silk = Outlines.Box(SKRect.Inflate(Box, 0, -Rod / 2));
            using var paper = Outlines.Box(SKRect.Inflate(Box, -16, -Rod / 2));
            using var rule = Outlines.Box(SKRect.Create(Space.Huge, Head - 2, Size.X - 2 * Space.Huge, 2));
            canvas.DrawShadow(silk, 26, 8);
            canvas.FillPath(silk, Brush.Down(Box, Colour.Danger, Colour.OnFlame));
            canvas.FillPath(paper, Brush.Ball(Middle.X, Size.Y * .3f, Size.Y * .8f, Colour.Glow, Colour.Paper, Colour.PaperShade));
            canvas.DrawLinen(silk, .3f);
            canvas.StrokePath(paper, Colour.Brass, 2);
            canvas.FillPath(rule, Colour.BrassDark.Fade(.4f));
            foreach (float top in (ReadOnlySpan<float>)[0, Size.Y - Rod]) PaintRod(canvas, SKRect.Create(-Overhang, top, Size.X + 2 * Overhang, Rod));
        }

        static void PaintRod(SKCanvas canvas, SKRect box)
        {
            using var rod = Outlines.Pill(box);
            canvas.DrawShadow(rod, 8, 4);
            canvas.FillPath(rod, Brush.Down(box, Colour.Brass, Colour.BrassDark, Colour.OnFlame));
            canvas.StrokePath(rod, Colour.Ink, 2);
            foreach (float x in (ReadOnlySpan<float>)[box.Left, box.Right])
            {
                using var knob = Outlines.Circle(x, box.MidY, Rod * .62f);
                canvas.FillPath(knob, Brush.Ball(x - 3, box.MidY - 4, Rod, Colour.BrassLight, Colour.Brass, Colour.BrassDark));
                canvas.StrokePath(knob, Colour.Ink, 2);
            }
        }
    }
}
