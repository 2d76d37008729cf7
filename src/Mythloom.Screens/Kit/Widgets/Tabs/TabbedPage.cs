using System.Numerics;
using Material.Icons;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Widgets;

/// <summary>Pages with tabs above or on the left. A page is built when it is first opened, and is switched on only while its tab is selected.</summary>
public class TabbedPage : Node
{
    readonly List<Lazy<Node>> _pages = [];

    public TabbedPage(float tabWidth = 240, bool isColumn = false)
    {
        Tabs = new(tabWidth, isColumn) { Anchor = Anchor.TopLeft, Place = new(isColumn ? 0 : Space.Huge, 0), Changed = Open };
        var taken = isColumn ? new Vector2(tabWidth + Space.Wide, 0) : new(0, Tabs.Height);
        Add(Body = new Node { Fill = true, SizeOffset = -taken, Place = new(taken.X / 2, -taken.Y / 2) }, Tabs);
    }

    public Tabs Tabs { get; }

    /// <summary>The area of the pages. Nodes added here are behind them.</summary>
    public Node Body { get; }

    /// <summary>Called with the index of the opened page.</summary>
    public Action<int>? Changed { get; set; }

    public Node? Current { get; private set; }

    /// <returns>The tab, so that its dot and availability can be set.</returns>
    public AnimatedToggle AddPage(string name, Func<Node> build, MaterialIconKind? icon = null)
    {
        _pages.Add(new(() =>
        {
            var page = build();
            page.Fill = true;
            return Body.Add(page);
        }));
        return Tabs.AddTab(name, icon);
    }

    public void Select(int index) => Tabs.Select(index);

    void Open(int index)
    {
        if (!_pages[index].IsValueCreated || _pages[index].Value != Current)
        {
            Current?.On = false;
            Current = _pages[index].Value;
            (Current.On, Current.Alpha) = (true, 0);
            Current.TweenAlpha(1, Timing.Panel.Seconds).OnRealTime();
        }
        Changed?.Invoke(index);
    }
}
