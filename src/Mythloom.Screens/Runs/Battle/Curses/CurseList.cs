using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Battle;

/// <summary>The curses of a difficulty as icons with tooltips in a horizontally scrolling row.</summary>
public sealed class CurseList : Node
{
    readonly Row _row = new() { Anchor = Anchor.Left, Spacing = Space.Small };
    readonly ScrollArea scrollRect;
    readonly List<PassiveInfoUIElement> _elements = [];
    readonly float _side;

    public CurseList(float width, float side)
    {
        (Size, _side) = (new(width, side + 2 * Space.Small), side);
        Add(scrollRect = new ScrollArea(_row) { Vertical = false, Horizontal = true, Fill = true });
    }

    public void Init(IReadOnlyList<int> curseIndices)
    {
        foreach (var (i, element) in _elements.Use(curseIndices.Count, () => _row.Add(new PassiveInfoUIElement(_side))))
            element.IniDiffCursed(curseIndices[i]);
        scrollRect.NormalizedPosition = new(0, 1);
    }
}
