using Mythloom.Game.Config;

namespace Mythloom.Tests.Screens;

public sealed class EveryModeTests
{
    /// <summary>Whole runs of the campaign and the endless mode take longer, and have tests of their own.</summary>
    [Fact]
    public void A_player_who_clicks_twice_leaves_and_closes_the_game_still_gets_from_home_through_each_short_mode_and_back()
    {
        using StartedGame game = new(seed: 3);
        ModesPlayer player = new(game, seed: 3, whims: 40);
        player.Begin();
        foreach (var mode in (GameMode[])[GameMode.Dungeon, GameMode.Mirage, GameMode.Challenge]) player.Play(mode);
        Assert.Contains("Close game", player.Hands.Deeds);
        Assert.Contains("Leave run", player.Hands.Deeds);
        Assert.Empty(game.Complaints);
    }
}
