/*
 * Starts the game with no started save and requires success, no logged errors and the expected
 * player id in the stored data.
 */
using Mythloom.Game.Save;

namespace Mythloom.Tests.Save;

public class StartTests
{
    [Fact]
    public void A_new_player_starts_with_a_whole_save()
    {
        using var game = new SavedGame(isStarted: false);
        using var log = new LogLines();
        Assert.True(game.Start());
        Assert.Empty(log.Errors);
        Assert.Equal("10True", DataAPIController.GetData<string>(DataPath.PLAYER_UUID));
    }
}
