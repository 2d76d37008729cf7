using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>The cards that classes bring, in a row under two tabs: those that a run starts with, and those that it can offer.</summary>
sealed class ClassCards : Node
{
    const float TabsHeight = 50, AmountHeight = 34, Gap = 14;

    readonly Tabs _tabs = new(280, Texts.General("starting_cards"), Texts.General("cards_to_find")) { Anchor = Anchor.Top, Height = TabsHeight };
    readonly Row _row = new() { Spacing = Gap };
    readonly ScrollArea _scroll;
    readonly List<Seat> _seats = [];
    readonly float _cardScale;
    List<Int2> _starting = [], _pool = [];

    public ClassCards(float width, float cardScale)
    {
        _cardScale = cardScale;
        float rowHeight = CardFace.FullSize.Y * cardScale + Space.Large + AmountHeight;
        Size = new(width, TabsHeight + rowHeight);
        Add(_tabs, _scroll = new ScrollArea(_row) { Anchor = Anchor.Bottom, Size = new(width, rowHeight), Horizontal = true, Vertical = false });
        _tabs.Select(0);
        _tabs.Changed = _ => Deal();
    }

    public void Show(List<Int2> starting, List<Int2> pool)
    {
        if (starting.SequenceEqual(_starting) && pool.SequenceEqual(_pool)) return;
        (_starting, _pool) = (starting, pool);
        Deal();
    }

    void Deal()
    {
        bool isStart = _tabs.Selected == 0;
        var stacks = (isStart ? _starting : _pool).CountBy(static card => card).OrderBy(static stack => stack.Key).ToList();
        while (_seats.Count < stacks.Count) _seats.Add(_row.Add(new Seat(_cardScale)));
        foreach (var (i, seat) in _seats.Index())
        {
            seat.On = i < stacks.Count;
            if (!seat.On) continue;
            seat.Show(stacks[i].Key, isStart ? $"x{stacks[i].Value}" : "");
            seat.Arrive(i);
        }
        // A short row stands in the middle.
        float margin = Math.Max(Gap, (Width + Gap - stacks.Count * (CardFace.FullSize.X * _cardScale + Gap)) / 2);
        _row.Padding = new(margin, margin, Space.Large, 0);
        _scroll.NormalizedPosition = new(0, 1);
    }

    sealed class Seat : Node
    {
        readonly CardContainerUI _card;
        readonly Label _amount = new(Theme.Type.Number(26)) { Anchor = Anchor.Bottom, Wraps = false };

        public Seat(float scale)
        {
            Size = CardFace.FullSize * scale + new Vector2(0, AmountHeight);
            Add(_card = new() { Anchor = Anchor.Top, Scale = new(scale) }, _amount);
            Add(new CardTooltipTrigger(_card));
        }

        public void Show(Int2 card, string amount)
        {
            _card.Init(new CardInHandData(card), isShowGem: false);
            _amount.Text = amount;
        }
    }
}
