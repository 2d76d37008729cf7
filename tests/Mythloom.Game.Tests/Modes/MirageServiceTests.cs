using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Modes;

public sealed class MirageServiceTests : IDisposable
{
    readonly SavedGame _game = new();

    static ConfigMirageModeRecord Mirage => DataMirageModeAPI.Current!;

    static MirageModeData Stored => DataAPIController.GetData<MirageModeData>(DataPath.MirageMode.DATA);

    static int Gold => DataAPIController.GetData<PlayerInventoryData>("playerInventory").currencyData.currency.GetValueOrDefault("K_Gold");

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(-30, 0)]
    [InlineData(1.99, 0)]
    [InlineData(2, 1)]
    [InlineData(1001, 500)]
    public void The_mirages_take_turns_every_two_days(double days, int period)
    {
        _game.Stage.UtcNow = DataMirageModeAPI.MIRAGE_START_TIME.AddDays(days);
        _game.Stage.Run(.02);
        Clock.ContinueFrom(default, null);
        var data = DataMirageModeAPI.CreateNewMirageModeData();
        Assert.Equal(period % ConfigController.ConfigMirageMode.Records.Count + 1, data.currentMirageID);
        Assert.Equal(DataMirageModeAPI.MIRAGE_START_TIME.AddDays(2 * period), data.currentMirageStartTime);
    }

    [Fact]
    public void A_score_unlocks_its_rating_and_those_below_and_they_are_paid_once()
    {
        int gold = Gold, point = Score(RatingType.S);
        Assert.Equal((RatingType.S, RatingType.A), (DataMirageModeAPI.GetRatingType(Mirage, point), DataMirageModeAPI.GetRatingType(Mirage, point - 1)));
        Assert.Equal(RatingType.F, DataMirageModeAPI.GetRatingType(Mirage, 0));
        Assert.False(DataMirageModeAPI.TryUpdateHighestPoint(Mirage.id, point - 1));
        Assert.Equal([RatingType.EX], Stored.claimedRatings.Where(entry => entry.Value == MirageRatingRewardState.Locked).Select(entry => entry.Key));
        Assert.Equal([0, 1, 1], new[] { 0, 1, 2 }.Select(rating => QuestUltility.Seeds[TaskType.ReachedRankedInMirage]([rating])));

        Assert.True(DataMirageModeAPI.TryClaimAllRewards());
        // Neither an early countdown nor a new score makes the rewards claimable again.
        DataMirageModeAPI.ProcessNextMirageData();
        Score(RatingType.S);
        Assert.False(DataMirageModeAPI.TryClaimAllRewards());
        Assert.Equal(gold + 300, Gold);
    }

    [Fact]
    public void An_unlocked_rating_stays_and_is_paid_even_if_its_threshold_was_raised_since()
    {
        int gold = Gold;
        DataAPIController.SetData(Score(RatingType.C) - 1, DataPath.MirageMode.HIGHEST_POINT);
        Assert.Equal(RatingType.C, DataMirageModeAPI.BestRating);
        Assert.True(DataMirageModeAPI.TryClaimAllRewards());
        Assert.Equal(gold + 300, Gold);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(-1, false)]
    public void A_rating_whose_threshold_was_lowered_since_is_paid_from_that_score_on(int above, bool isPaid)
    {
        DataAPIController.SetData(Mirage.ratings.Min(rating => rating.point) + above, DataPath.MirageMode.HIGHEST_POINT);
        Assert.Equal(isPaid, DataMirageModeAPI.TryClaimAllRewards());
    }

    [Theory]
    [InlineData("countdown", 2)]
    [InlineData("resume", 5)]
    [InlineData("restart", 365)]
    [InlineData("tile", 2)]
    public void Unclaimed_rewards_are_granted_once_when_the_period_ends(string how, int days)
    {
        int gold = Gold;
        Score(RatingType.C);
        var start = Stored.currentMirageStartTime;
        _game.Stage.UtcNow = start.AddDays(days);
        _game.Stage.Run(.02);
        if (how == "countdown") TimerUtility.Tick(days * TimerUtility.SECOND_PER_DAY);
        else if (how == "resume") TimerUtility.ON_RESUME.Raise(1);
        else if (how == "restart") _game.Crash();
        else DataMirageModeAPI.ProcessNextMirageData();
        DataMirageModeAPI.StartTrackingTime();

        Assert.Equal((start.AddDays(days / 2 * 2), DataMirageModeAPI.NoScore, gold + 300), (Stored.currentMirageStartTime, Stored.highestPoint, Gold));
        // The game is closed before the player has seen them.
        _game.Crash();
        Assert.Equal([Item.Currency(CurrencyType.Gold, 300)], DataMirageModeAPI.TakePendingRewards().Items);
        Assert.False(DataMirageModeAPI.TakePendingRewards().HasAny);
    }

    [Fact]
    public void A_period_that_ends_in_a_battle_of_another_mode_pays_after_it()
    {
        int gold = Gold;
        Score(RatingType.C);
        DataAPIController.SwitchToTempData();
        _game.Stage.UtcNow = _game.Stage.UtcNow.AddDays(2);
        _game.Stage.Run(.02);
        TimerUtility.Tick(2 * TimerUtility.SECOND_PER_DAY);
        Assert.Equal(gold, Gold);
        DataAPIController.SwitchToMainData(false);
        TimerUtility.Tick(1);
        Assert.Equal(gold + 300, Gold);
    }

    [Fact]
    public void A_clock_set_back_a_year_neither_opens_the_claims_again_nor_stops_the_rotation()
    {
        Score(RatingType.C);
        DataMirageModeAPI.TryClaimAllRewards();
        int id = Mirage.id;
        _game.StartBackAt(_game.Stage.UtcNow.AddDays(-365));
        Assert.Equal((id, MirageRatingRewardState.Claimed), (Mirage.id, Stored.claimedRatings[RatingType.C]));
        Assert.InRange(DataMirageModeAPI.SecondsLeft, 1, 2 * TimerUtility.SECOND_PER_DAY);
    }

    [Fact]
    public void A_stored_mirage_that_the_table_has_lost_is_replaced_at_the_start()
    {
        DataAPIController.SetData(999, DataPath.MirageMode.CURRENT_MIRAGE_ID);
        DataMirageModeAPI.Initialize();
        Assert.NotNull(DataMirageModeAPI.Current);
    }

    [Fact]
    public void An_older_save_gets_the_roots_that_it_lacks()
    {
        var tree = (PlayerData)DataAPIController.DataClone!;
        tree.mirageModeData = null;
        tree.dungeonDailyTierClearingData = new();
        tree.listUnlockedSkin = [];
        tree.playerInventory.heroDatas["K_17"].listUnlockedSkin = [1701];
        tree.CheckData();
        Assert.Equal((Mirage.id, Clock.UtcNow.AddDays(1)), (tree.mirageModeData!.currentMirageID, tree.dungeonDailyTierClearingData.nextResetTime));
        Assert.Equal([1701], tree.listUnlockedSkin);
    }

    static int Score(RatingType rating)
    {
        int point = Mirage.ratings.Single(row => row.ratingType == rating).point;
        DataMirageModeAPI.TryUpdateHighestPoint(Mirage.id, point);
        DataMirageModeAPI.TryUpdateClaimedRatings(Mirage, point);
        DataAPIController.SaveIntoDeviceIfDirty();
        return point;
    }
}
