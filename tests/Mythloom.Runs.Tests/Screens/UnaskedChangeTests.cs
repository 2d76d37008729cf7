using Mythloom.Screens.Battle;
using Mythloom.Screens.Run;

namespace Mythloom.Tests.Screens;

public sealed class UnaskedChangeTests
{
    [Fact]
    public void Everything_that_moves_on_the_way_into_a_battle_asks_to_be_painted_and_a_battle_at_rest_seldom_does()
    {
        using StartedGame game = new(960, 540);
        using UnaskedChanges changes = new(game.Stage);
        PointerPlayer player = new(game);

        player.PlayUntil(() => player.Deeds.Count(static deed => deed == "End turn") == 2);
        game.Stage.RunUntil(() => RunScene.Current?.Views.currentView is CombatView { playerDeck.IsPlayable: true });
        game.Stage.Run(3);
        var (frames, painted) = (changes.Frames, changes.Painted);
        game.Stage.Run(2);

        Assert.Equal("", string.Join("\n", changes.Found));
        // Flames, dust and breathing move in every fourth frame.
        Assert.InRange(changes.Painted - painted, 1, (changes.Frames - frames) / 3);
    }
}
