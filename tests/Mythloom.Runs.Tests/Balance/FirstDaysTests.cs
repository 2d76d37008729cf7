using Mythloom.Tests.Months;

namespace Mythloom.Tests.Balance;

public class FirstDaysTests
{
    /// <summary>The benchmark "months" plays longer and compares each day with the plan.</summary>
    [Fact]
    public void A_new_player_with_45_minutes_a_day_has_ten_heroes_and_the_first_three_maps_within_ten_days()
    {
        const int days = 10;
        using MonthsPlayer player = new(minutesADay: 45, seed: 1);
        while (player.Diary.Day < days) player.PlayDay();
        Assert.Empty(player.Errors);
        string[] meant = ["map 1 won", "map 2 won", "map 3 won", "a hero at level 6", "10th hero"];
        Assert.Empty(meant.Except(player.Diary.Reached.Keys));
    }
}
