using Material.Icons;
using Mythloom.Game.Services;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Home;

/// <summary>What the challenges' tile says: how many of all levels are solved.</summary>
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
