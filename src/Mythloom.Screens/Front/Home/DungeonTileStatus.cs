using Material.Icons;
using Mythloom.Game.Services;
using Mythloom.Screens.Dungeons;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Home;

/// <summary>What the dungeon's tile says: the keys, and a dot while a cleared dungeon waits to be collected.</summary>
sealed class DungeonTileStatus : Node
{
    readonly Tag _keys = new(size: 22, icon: MaterialIconKind.KeyVariant) { Anchor = Anchor.TopLeft, Pivot = Anchor.Left, Place = new(22, -48) };
    readonly Badge _dot = new() { Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-12) };

    public DungeonTileStatus()
    {
        (Fill, Blocks, On) = (true, false, false);
        Add(_keys, _dot);
    }

    protected override void OnEnabled() =>
        (_keys.Text, _dot.On) = (CurrencyDungeonKey.Stock, DungeonModeDataAPI.GetCurrentDungeonModeData().runs.Any(static run => run is { isCleared: true }));
}
