using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>
/// The cards of classes in a row with two tabs: starting cards, and cards that can be found during a run. A click shows a card at its full size.
/// </summary>
sealed class ClassCards : Node
{
    const float TabWidth = 280, TabsHeight = 50, AmountHeight = 34, Gap = 14;

    /// <summary>Distance of an arrow's middle from the tabs.</summary>
    const float ArrowGap = 48;

    readonly Tabs _tabs = new(TabWidth, Texts.General("starting_cards"), Texts.General("cards_to_find")) { Anchor = Anchor.Top, Height = TabsHeight };
    readonly Row _row = new() { Spacing = Gap };
    readonly ScrollArea _scroll;
    readonly RoundButton _earlier, _later;
    readonly List<Seat> _seats = [];
    readonly float _cardScale;
    List<Int2> _starting = [], _pool = [];

    public ClassCards(float width, float cardScale)
    {
        _cardScale = cardScale;
        float rowHeight = CardFace.FullSize.Y * cardScale + Space.Large + AmountHeight;
        Size = new(width, TabsHeight + rowHeight);
        Add(_tabs, _scroll = new ScrollArea(_row) { Anchor = Anchor.Bottom, Size = new(width, rowHeight), Horizontal = true, Vertical = false });
        Add(_earlier = Arrow(MaterialIconKind.ChevronLeft, -1), _later = Arrow(MaterialIconKind.ChevronRight, 1));
        _tabs.Select(0);
        _tabs.Changed = _ => Deal();
    }

    /// <summary>Distance between two cards.</summary>
    float Step => CardFace.FullSize.X * _cardScale + Gap;

    /// <summary>Width of the part of the row that does not fit.</summary>
    float Beyond => Math.Max(0, _row.Width - Width);

    /// <param name="pool">The cards of the classes. Those that no run offers are left out.</param>
    public void Show(List<Int2> starting, List<Int2> pool)
    {
        pool = pool.FindAll(static card => ConfigController.ConfigCardData.GetRecordByKeySearch(card) is { IsOffered: true });
        if (starting.SequenceEqual(_starting) && pool.SequenceEqual(_pool)) return;
        (_starting, _pool) = (starting, pool);
        Deal();
    }

    public void ShowPool() => _tabs.Select(1);

    protected override void OnUpdate() => (_earlier.On, _later.On) = (_scroll.Offset.X > Gap, _scroll.Offset.X < Beyond - Gap);

    RoundButton Arrow(MaterialIconKind sign, int way) => new(sign, 25)
    {
        Name = way < 0 ? "EarlierCards" : "LaterCards", Anchor = Anchor.Top, Place = new(way * (TabWidth + ArrowGap), 0),
        Clicked = () => Turn(way),
    };

    void Turn(int way)
    {
        float end = Math.Clamp(_scroll.Offset.X + way * MathF.Floor(Width / Step) * Step, 0, Beyond);
        Tweens.Kill(_scroll);
        _scroll.Stop();
        Tweens.To(_scroll, static area => area.Offset.X, static (area, x) => area.Offset = new(x, 0), end, Timing.Panel.Seconds).OnRealTime();
    }

    void Deal()
    {
        bool isStart = _tabs.Selected == 0;
        var stacks = (isStart ? _starting : _pool).CountBy(static card => card).OrderBy(static stack => stack.Key).ToList();
        foreach (var (i, seat) in _seats.Use(stacks.Count, () => _row.Add(new Seat(_cardScale))))
        {
            seat.Show(stacks[i].Key, isStart ? $"x{stacks[i].Value}" : "");
            seat.Arrive(i);
        }
        // Centres a short row.
        float margin = Math.Max(Gap, (Width + Gap - stacks.Count * Step) / 2);
        _row.Padding = new(margin, margin, Space.Large, 0);
        Tweens.Kill(_scroll);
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
            _card.Clicked = () => PopupController.instance.ShowPopup(new CardInfoPopupParam(_card.data!));
        }

        public void Show(Int2 card, string amount)
        {
            _card.Init(new CardInHandData(card), isShowGem: false);
            _card.Name = $"Class card {card.x}";
            _amount.Text = amount;
        }
    }
}
