using Material.Icons;
using Mythloom.Game.Services;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Home;

/// <summary>The status on the challenge tile: the number of completed levels.</summary>
sealed class ChallengeTileStatus : TileStatus
{
    readonly Tag _solved = FootTag(MaterialIconKind.Trophy);

    public ChallengeTileStatus() => Add(_solved);

    protected override void OnEnabled()
    {
        var (solved, all) = DataChallengeModeAPI.CountLevels();
        _solved.Text = $"{solved}/{all}";
    }
}
