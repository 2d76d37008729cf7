namespace Mythloom.Tests.Screens;

public sealed class UnaskedChangeTests
{
    [Fact]
    public void Everything_that_moves_on_the_way_into_a_battle_asks_to_be_painted()
    {
        using StartedGame game = new(960, 540);
        using UnaskedChanges changes = new(game.Stage);
        PointerPlayer player = new(game);

        player.PlayUntil(() => player.Deeds.Count(static deed => deed == "End turn") == 2);

        Assert.Equal("", string.Join("\n", changes.Found));
        Assert.InRange(changes.Painted, 1, changes.Frames * 3 / 4);
    }
}
