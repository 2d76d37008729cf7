using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Mirages;

/// <summary>The provided deck. Equal cards with the same gem are shown once with their number.</summary>
sealed class MirageLobbyCardListView : Node, IMirageView
{
    const float CardSide = 116;

    readonly Grid _container = new(new(CardSide)) { Columns = 4, Spacing = new(Space.Wide, Space.Large), Padding = new(Space.Medium) };
    readonly List<CircleCard> _elements = [];
    readonly ScrollArea _scrollRect;

    public MirageLobbyCardListView(Vector2 size)
    {
        Size = size;
        Add(_scrollRect = new ScrollArea(_container) { Fill = true, Horizontal = false, Vertical = true });
        Add(new OneAxisScrollRectHasMoreElementIndicator(_scrollRect));
    }

    public void Init(ConfigMirageModeRecord config)
    {
        // Not CountBy: over a struct it is compiled at its first call, which costs the lobby's first frame 9 ms.
        List<Int2> groups = [];
        foreach (var card in config.playerCardIDs)
            if (!groups.Exists(other => other == card))
                groups.Add(card);
        foreach (var (i, element) in _elements.Use(groups.Count, () => _container.Add(new CircleCard(CardSide))))
        {
            var card = groups[i];
            int count = config.playerCardIDs.FindAll(other => other == card).Count;
            element.Name = $"Lent card {i}";
            element.Init(new(new Int2(card.x, 0), Math.Max(card.y, 0), count));
        }
        _scrollRect.NormalizedPosition = new(0, 1);
    }
}
