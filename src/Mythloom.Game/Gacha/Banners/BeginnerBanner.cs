using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Gacha;

/// <summary>The hero banner for new players: a limited number of pulls, with three extra rewards on the way. It closes when all three are claimed.</summary>
public sealed class BeginnerBanner() : HeroBanner(ID_CONFIG_BANNER)
{
    public const int ID_CONFIG_BANNER = 4;

    const int IdBanner = 2;
    const string PullsKey = "beginner_banner_pity";

    /// <summary>The heroes that the extra rewards can give.</summary>
    public static IReadOnlyList<int> IDS { get; } = [25, 22, 28, 27, 31];

    /// <summary>The numbers of pulls after which the extra rewards can be claimed; the last is also the limit.</summary>
    public static IReadOnlyList<int> MILESTONE { get; } = [10, 50, 100];

    public static int Pulls => DataAPIController.GetValueCollection(PullsKey);

    public static int PullsLeft => Math.Max(MILESTONE[^1] - Pulls, 0);

    public override bool IsOpen => Record is not null && Claimed.Contains(false);

    public override int MaxPullLeft => Math.Min(PullsLeft, MultiPull);

    /// <summary>The heroes of <see cref="IDS"/> that exist in the tables; if there are none, the banner's own heroes.</summary>
    public List<int> TreasureHeroes =>
        IDS.Where(ConfigController.ConfigCharacter.HasRecord).ToList() is [_, ..] known ? known : [.. Heroes.Take(IDS.Count)];

    public ProbabilityPopupParam Rates
    {
        get
        {
            var (rows, tiers, godRate) = GetOdds(null);
            return ProbabilityPopupParam.BeginnerSummonBanner(rows, tiers, godRate, 1 - godRate);
        }
    }

    /// <summary>One flag for each extra reward. A save holds fewer if it is older than the last of them.</summary>
    static bool[] Claimed
    {
        get
        {
            bool[] claimed = DataAPIController.GetData<bool[]>(DataPath.BEGINNER_BANNER_REWARD);
            if (claimed.Length < MILESTONE.Count) Array.Resize(ref claimed, MILESTONE.Count);
            return claimed;
        }
    }

    public static bool IsClaimed(int milestone) => Claimed[milestone];

    public static bool IsClaimable(int milestone) => Pulls >= MILESTONE[milestone] && !IsClaimed(milestone);

    public static void RaiseBadge() =>
        DataNotiTrigger.TriggerEventData(NotiType.BeginnerBannerRewardNoti, Enumerable.Range(0, MILESTONE.Count).Any(IsClaimable));

    /// <summary>Near the limit a multi-pull is smaller, and its price is calculated per pull.</summary>
    public override SummonPrice PriceOf(bool isMany)
    {
        int pulls = isMany ? MaxPullLeft : 1;
        return new(Tickets(pulls), pulls < MultiPull ? CostOf(false) * pulls : CostOf(true));
    }

    /// <summary>Gives a random hero of the extra reward. Returns false if it isn't reached yet, or already claimed.</summary>
    /// <param name="onSeen">Called when the player has closed the reward popup.</param>
    public bool ClaimTreasure(int milestone, Action? onSeen = null)
    {
        if (!IsClaimable(milestone) || TreasureHeroes is not [_, ..] heroes) return false;

        bool[] claimed = Claimed;
        claimed[milestone] = true;
        DataAPIController.SetData(claimed, DataPath.BEGINNER_BANNER_REWARD);
        RewardGiver.Give(Item.Hero(heroes[Chance.Range(0, heroes.Count)]), onSeen);
        DataAPIController.SaveIntoDeviceIfDirty();
        RaiseBadge();
        return true;
    }

    protected override void Report(int pulls)
    {
        Count(TaskType.SummonBanner, pulls, IdBanner);
        DataAPIController.AddValueCollection(PullsKey, pulls);
        RaiseBadge();
    }
}
