using Material.Icons;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Widgets;

/// <summary>Arrows at both ends of a scroll area, each shown while there is more content in its direction. Place it over the scroll area.</summary>
public sealed class OneAxisScrollRectHasMoreElementIndicator : Node
{
    const float ArrowSize = 44, Tolerance = .000001f;

    readonly ScrollArea _scrollRect;
    readonly Icon _topIndicator, _bottomIndicator;

    public OneAxisScrollRectHasMoreElementIndicator(ScrollArea scrollRect)
    {
        if (scrollRect is { Horizontal: false, Vertical: false }) throw new ArgumentOutOfRangeException(nameof(scrollRect), "It scrolls on neither axis.");
        _scrollRect = scrollRect;
        Fill = true;
        Blocks = false;
        bool isRow = scrollRect.Horizontal;
        _topIndicator = AddArrow(isRow ? MaterialIconKind.ChevronLeft : MaterialIconKind.ChevronUp, isRow ? Anchor.Left : Anchor.Top);
        _bottomIndicator = AddArrow(isRow ? MaterialIconKind.ChevronRight : MaterialIconKind.ChevronDown, isRow ? Anchor.Right : Anchor.Bottom);
    }

    /// <summary>How much longer than the area the content may be and still count as fitting.</summary>
    public float Offset { get; init; }

    public bool IsHasFewerItemThanAvailabilitySize() =>
        (_scrollRect.Horizontal ? _scrollRect.Width - _scrollRect.Content.Width : _scrollRect.Height - _scrollRect.Content.Height) + Offset >= 0;

    protected override void OnLateUpdate()
    {
        // 0 at the start of the content. Vertical scroll areas count from the bottom.
        float position = _scrollRect.Horizontal ? _scrollRect.NormalizedPosition.X : 1 - _scrollRect.NormalizedPosition.Y;
        bool fits = IsHasFewerItemThanAvailabilitySize();
        (_topIndicator.On, _bottomIndicator.On) = (!fits && position >= Tolerance, !fits && position <= 1 - Tolerance);
    }

    Icon AddArrow(MaterialIconKind kind, Anchor side) => Add(new Icon(kind, ArrowSize, Colour.Lamp) { Anchor = side, On = false });
}
