using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

// The best score of the period, and its rewards.
public static partial class DataMirageModeAPI
{
    /// <summary>The best score while no battle has been scored.</summary>
    public const int NoScore = int.MinValue;

    public static int HighestPoint => Stored?.highestPoint ?? NoScore;

    /// <summary>
    /// The best rating that was earned in the period; an update of the table doesn't take it away. Null while no battle has been scored.
    /// </summary>
    public static RatingType? BestRating => HighestPoint == NoScore || Current is not { } mirage ? null : mirage.ratings
        .Where(static rating => StateOf(rating) != MirageRatingRewardState.Locked).Select(static rating => rating.ratingType)
        .Append(GetRatingType(mirage, HighestPoint)).Min();

    /// <summary>A copy of the states.</summary>
    public static Dictionary<RatingType, MirageRatingRewardState> ClaimedRatings =>
        DataAPIController.GetData<Dictionary<RatingType, MirageRatingRewardState>>(DataPath.MirageMode.CLAIMED_RATINGS);

    public static bool HasRewardToClaim => Claimable.Count > 0;

    /// <summary>An unlocked rating stays claimable even if an update of the table raises its threshold.</summary>
    static List<MirageModeRatingReward> Claimable => Current?.ratings.FindAll(static rating =>
        StateOf(rating) == MirageRatingRewardState.Locked ? rating.point <= HighestPoint : StateOf(rating) == MirageRatingRewardState.Unlocked) ?? [];

    /// <summary>True if the score is the best of the period.</summary>
    public static bool TryUpdateHighestPoint(int idMirageMode, int point)
    {
        if (HighestPoint >= point) return false;
        AnalyticsEventManager.PushEvent($"mirage_highest_point_{idMirageMode}_v{CURRENT_MODE_VERSION}", "point", $"{point}");
        DataAPIController.SetData(point, DataPath.MirageMode.HIGHEST_POINT);
        return true;
    }

    /// <summary>Unlocks the ratings that a score reaches. True if any of them was still locked.</summary>
    public static bool TryUpdateClaimedRatings(ConfigMirageModeRecord record, int point)
    {
        var locked = record.ratings.FindAll(static rating => StateOf(rating) == MirageRatingRewardState.Locked);
        if (locked.Count == 0) return false;
        SetStates(locked, rating => point >= rating.point ? MirageRatingRewardState.Unlocked : MirageRatingRewardState.Locked);
        return true;
    }

    /// <summary>Pays every rating that the best score has reached. False if there was none left.</summary>
    public static bool TryClaimAllRewards()
    {
        var ratings = Claimable;
        if (ratings.Count == 0) return false;
        SetStates(ratings, static _ => MirageRatingRewardState.Claimed);
        RewardGiver.Give([.. ratings.SelectMany(rating => rating.rewardItems)]);
        return true;
    }

    /// <summary>Shows the player, once, the rewards that were granted when the last mirage ended. False if there were none.</summary>
    public static bool TryClaimPendingRewards()
    {
        if (Stored is not { unshownRewards.items.Count: > 0 }) return false;
        Message.Notice("unclaim_mirage_noti", static () =>
        {
            if (TakePendingRewards() is not (true, { } items, { } results)) return;
            AudioController.SPlayAudioCue(AudioController.instance.ClaimRewardAudioCue);
            IServicePresenter.Current.ShowRewards(items, results);
        });
        return true;
    }

    public static (bool HasAny, List<Item>? Items, List<GachaResultData>? Results) TakePendingRewards()
    {
        if (Stored is not { unshownRewards: { items.Count: > 0 } pending }) return (false, null, null);
        DataAPIController.SetData(new UnshownRewards(), DataPath.MirageMode.UNSHOWN_REWARDS);
        return (true, pending.items, pending.results);
    }

    /// <summary>Grants unlocked rewards that were not claimed. Returns what the record of the next mirage has to keep for the player to see.</summary>
    static UnshownRewards CollectUnclaimedRatingsFromLastMirage()
    {
        List<Item> unclaimed =
        [
            .. Claimable.Where(static rating => StateOf(rating) == MirageRatingRewardState.Unlocked).OrderBy(rating => rating.point)
                .SelectMany(rating => rating.rewardItems),
        ];
        var unshown = Stored?.unshownRewards ?? new();
        if (unclaimed.Count == 0) return unshown;
        var granted = ItemCollectionExtensions.FullConvertThenAdd(unclaimed);
        DataInventoryAPI.AddItems(granted.Items);
        return unshown.With(granted);
    }

    static MirageRatingRewardState StateOf(MirageModeRatingReward rating) =>
        Stored!.claimedRatings.GetValueOrDefault(rating.ratingType, MirageRatingRewardState.Locked);

    static void SetStates(List<MirageModeRatingReward> ratings, Func<MirageModeRatingReward, MirageRatingRewardState> stateOf)
    {
        var states = ClaimedRatings;
        foreach (var rating in ratings) states[rating.ratingType] = stateOf(rating);
        DataAPIController.SetData(states, DataPath.MirageMode.CLAIMED_RATINGS);
    }
}
