using Material.Icons;
using Mythloom.Game.Services;
using Mythloom.Screens.Dungeons;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Home;

/// <summary>The status on the dungeon tile: the number of keys, and a dot if a completed dungeon has rewards to collect.</summary>
sealed class DungeonTileStatus : TileStatus
{
    readonly Tag _keys = FootTag(MaterialIconKind.KeyVariant);
    readonly NewsMark _dot = CornerDot();

    public DungeonTileStatus() => Add(_keys, _dot);

    protected override void OnEnabled() =>
        (_keys.Text, _dot.On) = (CurrencyDungeonKey.Stock, DungeonModeDataAPI.GetCurrentDungeonModeData().runs.Any(static run => run is { isCleared: true }));
}
