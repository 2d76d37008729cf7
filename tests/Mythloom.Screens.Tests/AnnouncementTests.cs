namespace Mythloom.Tests.Screens;

public class AnnouncementTests
{
    /// <summary>The benchmark "announced" fights more of these battles.</summary>
    [Fact]
    public void What_a_battle_announces_comes_true_and_only_changes_with_a_reason()
    {
        var (tally, faults) = AnnouncedBattles.Fight(battles: 24);
        if (faults.Count > 0) Assert.Fail(string.Join('\n', faults));
        Assert.InRange(tally.Open, 0, (tally.Cards + tally.Turns) / 3);
    }
}
