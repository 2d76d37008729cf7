using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Shops;

/// <summary>A currency that is given for free every day in two parts: a small gift, and a larger quota.</summary>
public sealed class DailyGift
{
    public static readonly DailyGift Feathers = new(Item.Currency(CurrencyType.PhoenixFeather, 40), "CLAIMED_DAILY_FEATHER_SUPPLY_NEW");
    public static readonly DailyGift CardSpirit = new(Item.Currency(CurrencyType.CardSpirit, 100), "CLAIMED_DAILY_CARD_SPIRIT_NEW");

    readonly string _claimedKey;

    DailyGift(Item gift, string claimedKey) => (Gift, _claimedKey) = (gift, claimedKey);

    public Item Gift { get; }

    public bool IsReady => DataAPIController.GetValueCollection(_claimedKey) == 0;

    /// <summary>Units of today's quota that are left. They are claimed all at once.</summary>
    public int UnitsLeft => this == Feathers ? Ads.CurrentRestTimeRequestAdsForFeather : Ads.CurrentRestTimeRequestAdsForCardSpirit;

    /// <summary>The quota can't be claimed before this time.</summary>
    public DateTime QuotaOpens => this == Feathers ? Ads.NextTimeCanRequestFeatherAds : Ads.NextTimeCanRequestCardSpiritAds;

    static AdsController Ads => AdsController.instance;

    public Item WorthOf(int units) => Item.Currency(Gift.id, units * (this == Feathers ? AdsController.FeathersPerUnit : AdsController.SpiritPerUnit));

    /// <summary>Returns false if today's gift was claimed already.</summary>
    public bool TryClaim()
    {
        if (!IsReady) return false;
        DataAPIController.SetValueCollection(_claimedKey, 1);
        OnClaimed();
        RewardGiver.Give(Gift);
        return true;
    }

    /// <summary>Claims the quota. If that isn't possible, the player is told why.</summary>
    public bool TryClaimQuota()
    {
        int taken = 0;
        if (this == Feathers) Ads.ShowAdsGetFeather(OnResult);
        else Ads.ShowAdsGetCardSpirit(OnResult);
        if (taken == 0) return false;
        OnClaimed();
        IServicePresenter.Current.ShowRewards([WorthOf(taken)], []);
        return true;

        void OnResult(AdsResultType result, DataResultRewardVieo? data, int units) => taken = result == AdsResultType.SUCCESS ? units : 0;
    }

    internal void ResetFreeDailyData()
    {
        if (!IsReady) DataAPIController.SetValueCollection(_claimedKey, 0);
    }

    void OnClaimed()
    {
        if (this == Feathers) QuestnAchievementController.instance.Add(TaskType.ClaimFeatherSupply, 1, true);
        ShopDay.RaiseBadges();
    }
}
