using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Run;

/// <summary>Everything collected during the run, on four tabs. It opens with the last selected tab.</summary>
public sealed class ConsumableItemInventoryPanelManager : ConsumableItemContainer
{
    const float Margin = 56, TabTop = 70, TabWidth = 250;
    const int FewestRows = 5;

    static readonly (string Name, string Hint, Func<List<InventoryItemUIData>> Items, Func<string> EmptyText)[] Pages =
    [
        ("beads", "beads_des", InventoryItemUIData.Gems, static () => "no_beads"),
        ("money", "money_hint", InventoryItemUIData.Currencies, static () => ""),
        ("usable_items", "bag_hint", InventoryItemUIData.UsableItems, static () => "no_usable_items"),
        ("relics", "relics_hint", InventoryItemUIData.WorldItems, NoRelics),
    ];

    Tabs? _tabs;
    int _currentTab;

    public ConsumableItemInventoryPanelManager() : base(new(2 * GridWidth + 3 * Margin, 824), "bag")
    {
        (Scroller.Anchor, Scroller.Place) = (Anchor.TopLeft, new(Margin - Edge, -140));
        (Details.Anchor, Details.Place) = (Anchor.TopRight, new(-Margin, -140 - Edge));
        UseButton.Anchor = Anchor.TopRight;
        UseButton.Pivot = Anchor.Top;
        UseButton.Place = new(-Margin - GridWidth / 2, -386);
    }

    protected override (string Name, string Hint) Content => (Pages[_currentTab].Name, Pages[_currentTab].Hint);

    public override void OnSetup(IPopupParam? param)
    {
        // Created again, because the language may have changed.
        _tabs?.Destroy();
        Panel.Add(_tabs = new Tabs(TabWidth, [.. Pages.Select(page => Texts.General(page.Name))])
        {
            Anchor = Anchor.Top, Place = new(0, -TabTop), Changed = RefreshData,
        });
        _tabs.Select(_currentTab);
    }

    void RefreshData(int tab)
    {
        _currentTab = tab;
        var items = Pages[tab].Items();
        Show(items, items.Count <= FewestRows * Columns ? FewestRows : items.Count / Columns + 1, FewestRows, Pages[tab].EmptyText());
        if (Pages[tab].Name is "usable_items" or "relics") MarkSeen(isRelics: Pages[tab].Name == "relics");
    }
}
