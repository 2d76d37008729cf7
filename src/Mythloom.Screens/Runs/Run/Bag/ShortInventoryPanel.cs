using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Run;

/// <summary>A small panel with the usable items, or with the relics, next to their buttons. It does not cover the run.</summary>
public sealed class ShortInventoryPanel : ConsumableItemContainer
{
    const float Top = 44, Margin = 40, VeilAlpha = .45f;
    const int MostRows = 3;

    bool _isRelics;

    public ShortInventoryPanel() : base(new(GridWidth + 2 * Margin, 0), "bag")
    {
        Shade.Alpha = VeilAlpha;
        (Panel.Anchor, Panel.Place) = (Anchor.TopRight, new(-124, -150));
        (Scroller.Anchor, Scroller.Place) = (Anchor.Top, new(0, -Top));
        (UseButton.Anchor, UseButton.Place) = (Anchor.Bottom, new(0, -UseButton.Height / 2));
        (Details.Anchor, Details.Place) = (Anchor.Bottom, new(0, Margin + Space.Large));
    }

    protected override (string Name, string Hint) Content => _isRelics ? ("relics", "relics_hint") : base.Content;

    public override void OnSetup(IPopupParam? param)
    {
        _isRelics = param is Relics;
        List<InventoryItemUIData> items = _isRelics ? InventoryItemUIData.WorldItems()
            : [.. InventoryItemUIData.UsableItems().OrderByDescending(item => IsAllowToUse(item.Usable!.Type))];
        int rows = Math.Max((items.Count + Columns - 1) / Columns, 1);
        Show(items, rows, Math.Min(rows, MostRows), _isRelics ? NoRelics() : "no_usable_items");
        Panel.Height = Top + Scroller.Height + Details.Height + Details.Place.Y + Space.Hair;
        MarkSeen(_isRelics);
    }

    protected override void WriteTexts() => Panel.Title = Texts.General(Content.Name);

    /// <summary>Opens the panel with the relics. Without this parameter it shows the bag.</summary>
    public sealed class Relics : IPopupParam
    {
        public PopupIndex Popup => PopupIndex.ShortInventoryPanel;
    }
}
