using Mythloom.Tests.Months;

namespace Mythloom.Tests.Balance;

public class FirstDaysTests
{
    /// <summary>The benchmark "months" plays longer and compares each day with the plan. Unlucky players are still a day earlier than these limits.</summary>
    [Fact]
    public void A_new_player_with_45_minutes_a_day_wins_three_maps_in_five_days_and_has_ten_heroes_in_nine()
    {
        (string What, int Latest)[] meant = [("map 1 won", 3), ("map 2 won", 4), ("map 3 won", 5), ("a hero at level 6", 5), ("10th hero", 9)];
        using MonthsPlayer player = new(minutesADay: 45, seed: 1);
        while (player.Diary.Day < meant[^1].Latest) player.PlayDay();
        Assert.Empty(player.Errors);
        Assert.All(meant, milestone => Assert.InRange(player.Diary.Reached[milestone.What].Day, 1, milestone.Latest));
    }
}
