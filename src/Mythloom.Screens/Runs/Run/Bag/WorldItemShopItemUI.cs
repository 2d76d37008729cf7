using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Run;

/// <summary>A relic that can be crafted.</summary>
sealed class WorldItemShopItemUI : Node
{
    public static readonly Vector2 TileSize = new(340, 370);

    readonly UniqueRelicCrafter _crafter;
    readonly int _index;
    readonly Cell _cell = new(96) { Anchor = Anchor.Top, Place = new(0, -16), Blocks = false };
    readonly Sparks _sparks = new(14) { Size = new(300) };
    readonly TextButton _make;

    public WorldItemShopItemUI(UniqueRelicCrafter crafter, int index, Action<int> onBuy)
    {
        _crafter = crafter;
        _index = index;
        Size = TileSize;
        var relic = InventoryItemUIData.FromWorldItem(crafter.RelicOf(index), 1);
        _cell.Show(relic.Picture, (int)relic.Rarity);
        Label text = new(Theme.Type.Body, relic.Description)
        {
            Anchor = Anchor.Top, Place = new(0, -190), Size = new(Width - 36, 94), Align = Anchor.Centre,
            AutoSize = (Theme.Type.Smallest, Theme.Type.Body.Size),
        };
        Add(new Surface(static size => new TagFace(size, CornerRadius.Card)), _cell.With(_sparks));
        Add(text).Add(new LinkKeywordTooltipTrigger(text) { seeksQuietPlace = true });
        Add(new Label(Theme.Type.Carved(30), relic.Title)
        {
            Anchor = Anchor.Top, Place = new(0, -122), Size = new(Width - 28, 68), Align = Anchor.Centre, Wraps = false, AutoSize = (Theme.Type.Smallest, 30),
        });
        Add(_make = new TextButton("")
        {
            Name = $"Make {relic.Name}", Anchor = Anchor.Bottom, Place = new(0, 20), Size = new(240, 60), Clicked = () => onBuy(index),
        });
    }

    public void Refresh()
    {
        int price = _crafter.Recipes[_index].Price;
        _make.Interactable = _crafter.StockOf(_index) > 0;
        _make.Caption.Text = _make.Interactable ? Texts.General("make_for", price) : Texts.General("relic_made");
        _make.Dye = _crafter.Having >= price ? Colour.Deed : Colour.Plum;
    }

    /// <summary>Plays an animation and returns the position of the relic in pixels.</summary>
    public Vector2 Celebrate()
    {
        _sparks.Burst();
        _cell.PunchScale(new(.15f), Timing.Panel.Seconds, 1).OnRealTime();
        return _sparks.ScreenPlace;
    }
}
