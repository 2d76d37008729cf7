using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>Class icons in a row that scrolls if it gets too wide, for example the banned classes of a dungeon.</summary>
public sealed class ClassList : ScrollArea
{
    readonly List<ClassIconView> _elements = [];
    readonly float _radius;

    public ClassList(float radius, float widest) : base(new Row { Align = Anchor.Left, Spacing = Space.Large, Padding = new(Space.Large, 0) })
    {
        _radius = radius;
        Horizontal = true;
        Vertical = false;
        Height = radius * 2.8f;
        Content.SizeChanged += () => Width = Math.Min(widest, Content.Width);
    }

    public void Init(IReadOnlyList<int> classIndices)
    {
        foreach (var (i, icon) in _elements.Use(classIndices.Count, () => Content.Add(new ClassIconView(_radius)))) icon.Init(classIndices[i]);
        Offset = default;
    }
}
