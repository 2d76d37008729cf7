using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Run;

/// <summary>The relics that can be crafted from a material, each with description and price.</summary>
sealed class RelicCraftingBoard : Node
{
    const float Margin = 56, Top = 130;

    readonly Grid _grid = new(WorldItemShopItemUI.TileSize) { Anchor = Anchor.Top, Place = new(0, -Top), Spacing = new(Space.Wide) };
    readonly Row _having = new() { Anchor = Anchor.Top, Place = new(0, -58), Align = Anchor.Centre, Spacing = Space.Large };
    readonly List<WorldItemShopItemUI> _tiles = [];
    UniqueRelicCrafter _crafter = null!;
    Counter txtCurrentHaving = null!;

    public RelicCraftingBoard()
    {
        Fill = true;
        Add(_having, _grid);
    }

    /// <summary>The panel size required for the displayed relics.</summary>
    public Vector2 PanelSize => new(
        _grid.Columns * (WorldItemShopItemUI.TileSize.X + Space.Wide) - Space.Wide + 2 * Margin,
        Top + 2 * WorldItemShopItemUI.TileSize.Y + Space.Wide + Margin);

    public void Show(UniqueRelicCrafter crafter)
    {
        _crafter = crafter;
        string stuff = InventoryItemUIData.NameOf(_crafter.ItemType);
        _having.DestroyChildren();
        _having.Add(new Label(Theme.Type.Label, stuff) { Wraps = false },
            txtCurrentHaving = new(ResourceLoader.instance.GetConsumableItemSprite(_crafter.ItemType), 54));
        if (_crafter.StillToFind is { } more) _having.Add(new Label(Theme.Type.Note, Texts.General("soul_info_in_run", more, stuff)) { Wraps = false });
        _grid.DestroyChildren();
        _tiles.Clear();
        _grid.Columns = (_crafter.Recipes.Count + 1) / 2;
        for (int i = 0; i < _crafter.Recipes.Count; i++) _tiles.Add(_grid.Add(new WorldItemShopItemUI(_crafter, i, OnClickBuy)));
        Refresh();
    }

    void OnClickBuy(int index)
    {
        if (!_crafter.TryCraft(index))
        {
            FlashNoti.ShowPopup(Texts.General("not_enough_currency_dynamic", InventoryItemUIData.NameOf(_crafter.ItemType)));
            Sounds.Play("refuse");
            return;
        }
        Sounds.Play("unlock");
        IngameUIController.instance.AddConsumableItem(_tiles[index].Celebrate(), _crafter.Recipes[index].Key);
        Refresh();
    }

    void Refresh()
    {
        txtCurrentHaving.Text = $"{_crafter.Having}";
        foreach (var tile in _tiles) tile.Refresh();
    }
}
