using Material.Icons;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Widgets;

/// <summary>A horizontal or vertical row of tabs. The selected one is lit and drawn in front of its neighbours.</summary>
public class Tabs : Node, IToggleManager
{
    const float Overlap = 6, PennantHeight = 72, PennantStep = 86;

    readonly ToggleGroup _group = new();
    readonly List<AnimatedToggle> _tabs = [];
    readonly Picture _line;
    readonly float _tabWidth;
    readonly bool _isColumn;

    public Tabs(float tabWidth, params ReadOnlySpan<string> names) : this(tabWidth, isColumn: false)
    {
        foreach (string name in names) AddTab(name);
    }

    public Tabs(float tabWidth, bool isColumn)
    {
        _tabWidth = tabWidth;
        _isColumn = isColumn;
        Size = isColumn ? new(tabWidth, 0) : new(0, 58);
        _line = Add(new Picture(Colour.Brass)
        {
            AnchorMin = Anchor.BottomLeft, AnchorMax = isColumn ? Anchor.TopLeft : Anchor.BottomRight, SizeOffset = isColumn ? new(5, 20) : new(20, 3),
        });
    }

    /// <summary>Called with the index of the tab selected by the player or by <see cref="Select"/>.</summary>
    public Action<int>? Changed { get; set; }

    /// <summary>Called with the index of an unavailable tab that was clicked.</summary>
    public Action<int>? Refused { get; set; }

    public int Selected => _tabs.FindIndex(static tab => tab.IsOn);
    public int Count => _tabs.Count;

    public AnimatedToggle this[int index] => _tabs[index];

    public AnimatedToggle AddTab(string name, MaterialIconKind? icon = null)
    {
        AnimatedToggle tab = new(name, _group, icon) { IsPennant = _isColumn };
        tab.Init(_tabs.Count, this);
        Insert(tab, _line.Order);
        _tabs.Add(tab);
        Arrange();
        return tab;
    }

    /// <summary>Hides a tab without leaving a gap; the other tabs keep their indices.</summary>
    public void SetShown(int index, bool isShown)
    {
        _tabs[index].On = isShown;
        Arrange();
    }

    public void Select(int index) => _tabs[index].Force(true);

    void IToggleManager.OnSwitchTab(int index, bool isOn)
    {
        if (isOn) _tabs[index].Order = _tabs.Count - 1;
        (isOn ? Changed : Refused)?.Invoke(index);
    }

    void Arrange()
    {
        var shown = _tabs.FindAll(static tab => tab.On);
        if (_isColumn) Height = shown.Count * PennantStep;
        else Width = shown.Count * _tabWidth;
        foreach (var (i, tab) in shown.Index())
        {
            (tab.AnchorMin, tab.AnchorMax) = (_isColumn ? Anchor.TopLeft : Anchor.BottomLeft, Anchor.TopLeft);
            tab.Size = _isColumn ? new(_tabWidth, PennantHeight) : new(_tabWidth + 2 * Overlap, Height);
            tab.Place = _isColumn ? new(_tabWidth / 2, -(i + .5f) * PennantStep) : new((i + .5f) * _tabWidth, 0);
        }
    }
}
