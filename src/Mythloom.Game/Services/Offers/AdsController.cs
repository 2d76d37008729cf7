using System.Globalization;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>
/// The free offers on the screens. Three of them pay a currency, with a single press for all units left of the day. For the others, this only confirms the
/// request, and the screen grants the reward.
/// </summary>
public sealed class AdsController
{
    public const int DailyQuota = 10, TicketsPerUnit = 2, FeathersPerUnit = 20, SpiritPerUnit = 100;

    readonly Quota _ticket = new("CURRENT_LIMIT_REQUEST_ADS_FOR_TICKET"), _feather = new("CURRENT_LIMIT_REQUEST_ADS_FOR_FEATHER");
    readonly Quota _cardSpirit = new("CURRENT_LIMIT_REQUEST_ADS_FOR_CARD_SPIRIT");

    AdsController() => QuestnAchievementController.OnResetDataDailyEvent += ResetLimitAdsWaitable;

    public static event Action<AdsResultType>? OnWatchAdsToGetTicketResultEvent;

    [UnusedByGame]
    public static event Action<AdsResultType>? OnWatchAdsToGetFeatherResultEvent, OnWatchAdsToGetSpiritResultEvent;

    public static AdsController instance { get; } = new();

    /// <summary>Never has a video before <see cref="StartAdapter"/> is called.</summary>
    public AdsFrameworkAPIBase currentAdsFramworkAPI { get; private set; } = new();

    public int CurrentRestTimeRequestAdsForTicket => _ticket.Left;

    public int CurrentRestTimeRequestAdsForFeather => _feather.Left;

    public int CurrentRestTimeRequestAdsForCardSpirit => _cardSpirit.Left;

    public int MaxTimeRequestAdsForTicket => DailyQuota;

    public DateTime NextTimeCanRequestTicketAds { get; private set; }

    public DateTime NextTimeCanRequestFeatherAds { get; private set; }

    public DateTime NextTimeCanRequestCardSpiritAds { get; private set; } = DateTime.MinValue;

    /// <param name="mediation">Null if the game has no advertising service.</param>
    public void StartAdapter(IAdMediation? mediation, string adUnit)
    {
        currentAdsFramworkAPI = mediation is null ? new AdsFrameworkAPIBase() : new MaxAdsManager(mediation, adUnit);
        currentAdsFramworkAPI.Init(new());
    }

    /// <summary>Called after a save was loaded, to use its quotas.</summary>
    public void SetupTime()
    {
        NextTimeCanRequestTicketAds = ReadTime("KEY_ADS_QUEST_NEXT_TIME");
        NextTimeCanRequestFeatherAds = ReadTime("KEY_FEATHER_ADS_REQUEST_NEXT_TIME");
        _ticket.Load();
        _feather.Load();
        _cardSpirit.Load();
    }

    /// <summary>Resets the quotas for a new day.</summary>
    public void ResetLimitAdsWaitable()
    {
        _ticket.Set(DailyQuota);
        _feather.Set(DailyQuota);
        _cardSpirit.Set(DailyQuota);
    }

    public bool CanRequestAds() => NextTimeCanRequestTicketAds < TimerUtility.GetNow();

    public bool HaveAnyTimeRequestAdsRest(bool isShowPopup) => HasRest(_ticket, isShowPopup);

    [UnusedByGame]
    public bool HaveAnyTimeRequestAdsForFeatherRest(bool isShowPopup) => HasRest(_feather, isShowPopup);

    [UnusedByGame]
    public bool HaveAnyTimeRequestAdsForSpiritRest(bool isShowPopup) => HasRest(_cardSpirit, isShowPopup);

    /// <param name="data">Passed back with the result.</param>
    /// <param name="callback">Called with the number of units taken.</param>
    public void ShowAdsGetMoreTicket(DataGetRewardVieo? data = null, Action<AdsResultType, DataResultRewardVieo?, int>? callback = null)
    {
        if (!HasRest(_ticket, isShowPopup: true)) return;
        int tickets = TicketsPerUnit * _ticket.Left;
        DataInventoryAPI.AddItem(Item.Currency(CurrencyType.PremiumSummonTicket, tickets));
        QuestnAchievementController.instance.Add(TaskType.ClaimFreeSummon, tickets, isTrigger: true);
        UseUp(_ticket, new(data?.data), callback, OnWatchAdsToGetTicketResultEvent);
    }

    /// <inheritdoc cref="ShowAdsGetMoreTicket"/>
    public void ShowAdsGetFeather(Action<AdsResultType, DataResultRewardVieo?, int>? callback = null) =>
        Pay(_feather, NextTimeCanRequestFeatherAds, CurrencyType.PhoenixFeather, FeathersPerUnit, callback, OnWatchAdsToGetFeatherResultEvent);

    /// <inheritdoc cref="ShowAdsGetMoreTicket"/>
    public void ShowAdsGetCardSpirit(Action<AdsResultType, DataResultRewardVieo?, int>? callback = null) =>
        Pay(_cardSpirit, NextTimeCanRequestCardSpiritAds, CurrencyType.CardSpirit, SpiritPerUnit, callback, OnWatchAdsToGetSpiritResultEvent);

    public void RerollMerchantShop(DataGetRewardVieo? data, Action<AdsResultType, DataResultRewardVieo?>? callback) => RequestAds(data, callback);

    public void GetFreeStamina(DataGetRewardVieo? data, Action<AdsResultType, DataResultRewardVieo?>? callback) => RequestAds(data, callback);

    public void GetTrialEnhance(DataGetRewardVieo? data, Action<AdsResultType, DataResultRewardVieo?>? callback) => RequestAds(data, callback);

    /// <summary>Confirms the request; the caller grants the reward.</summary>
    public AdsResultType RequestAds(DataGetRewardVieo? data, Action<AdsResultType, DataResultRewardVieo?>? callback)
    {
        callback?.Invoke(AdsResultType.SUCCESS, new(data?.data));
        return AdsResultType.SUCCESS;
    }

    static bool HasRest(Quota quota, bool isShowPopup)
    {
        if (quota.Left > 0) return true;
        if (isShowPopup) ShowMessage("reach_time_request_ads");
        return false;
    }

    static void Pay(
        Quota quota, DateTime next, CurrencyType currency, int perUnit,
        Action<AdsResultType, DataResultRewardVieo?, int>? callback, Action<AdsResultType>? told)
    {
        if (!HasRest(quota, isShowPopup: true)) return;
        if (next > TimerUtility.GetNow())
        {
            ShowMessage("wait_ads_countdown");
            return;
        }
        DataInventoryAPI.AddItem(Item.Currency(currency, perUnit * quota.Left));
        UseUp(quota, null, callback, told);
    }

    /// <summary>Uses up the quota before it calls back, so that another request from the callback gets nothing more.</summary>
    static void UseUp(Quota quota, DataResultRewardVieo? result, Action<AdsResultType, DataResultRewardVieo?, int>? callback, Action<AdsResultType>? told)
    {
        int taken = quota.Left;
        quota.Set(0);
        callback?.Invoke(AdsResultType.SUCCESS, result, taken);
        told?.Invoke(AdsResultType.SUCCESS);
    }

    static void ShowMessage(string message) =>
        PopupController.instance.ShowPopup(new CommonPopupParam("confirm", message, new ButtonData("yes", ButtonType.CTA)));

    /// <summary>
    /// The first start stores the current time. Unreadable text counts as no time, and so does one more than a day ahead, stored while the clock ran ahead.
    /// </summary>
    static DateTime ReadTime(string key)
    {
        var now = TimerUtility.GetNow();
        if (DateTime.TryParse(Preferences.GetText(key).Trim('"'), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var next)
            && next <= now.AddDays(1))
            return next;
        next = now;
        Preferences.SetText(key, $"\"{next:O}\"");
        return next;
    }

    /// <summary>The remaining units of an offer for the day.</summary>
    sealed class Quota(string key)
    {
        public int Left { get; private set; } = 5;

        public void Load()
        {
            if (DataAPIController.GetData<Dictionary<string, int>>(DataPath.PLAYER_DATA_COLLECTION).TryGetValue(StringUtility.ToKey(key), out int left))
                Left = left;
            else Set(DailyQuota);
        }

        public void Set(int left)
        {
            Left = left;
            DataAPIController.SetValueCollection(key, left);
        }
    }
}
