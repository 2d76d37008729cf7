using Material.Icons;
using Mythloom.Game.Services;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Home;

/// <summary>What the challenges' tile says: how many of all levels are solved.</summary>
sealed class ChallengeTileStatus : Node
{
    readonly Tag _solved = new(size: 22, icon: MaterialIconKind.Trophy) { Anchor = Anchor.TopLeft, Pivot = Anchor.Left, Place = new(22, -48) };

    public ChallengeTileStatus()
    {
        (Fill, Blocks, On) = (true, false, false);
        Add(_solved);
    }

    protected override void OnEnabled()
    {
        var (solved, all) = DataChallengeModeAPI.CountLevels();
        _solved.Text = $"{solved}/{all}";
    }
}
