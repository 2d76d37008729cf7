/*
 * Connects the game's requests for a rewarded video to the events of the mediation service. Init
 * must come first: once the service is initialised, the class subscribes to its events and loads a
 * video. A request stores its callback and shows the video, and Handle later turns the reward,
 * closing or display failure into the answer. Closing and display failure also load the next
 * video.
 */
using Mythloom.Game.App;

namespace Mythloom.Game.Services;

/// <summary>Keeps one rewarded video loaded, shows it, and reports its revenue.</summary>
public sealed class MaxAdsManager(IAdMediation mediation, string adUnit) : AdsFrameworkAPIBase
{
    /// <summary>The minimum memory of the device in megabytes.</summary>
    public const int MINIMUM_DEVICE_RAM = 3500;

    const int LongestRetryExponent = 6;

    int rewardedRetryAttempt;
    DataGetRewardVieo? dataGetRewardVideo;
    /// <summary>
    /// Null while no request is waiting for its answer.
    /// </summary>
    Action<AdsResultType, DataResultRewardVieo?>? requestAdsCallback;

    /// <summary>In megabytes.</summary>
    public int deviceMem { get; init; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    public override void Init(AdsFrameworkAPIBaseParam param)
    {
        // Stores the parameter whose success callback Handle invokes when a reward arrives.
        base.Init(param);
        mediation.Initialize(InitializeRewardedAds);
    }

    /// <summary>
    /// The limit itself is not enough: 3500 fails, 3501 passes.
    /// </summary>
    public override bool IsMatchRamRequire() => deviceMem > MINIMUM_DEVICE_RAM;

    public override bool IsVideoAvailable(string placement) => mediation.IsRewardedAdReady(adUnit);

    public override void OnShowRewaredVideo(DataGetRewardVieo? data, string placementName, Action<AdsResultType, DataResultRewardVieo?> callback)
    {
        // Memory is tested first, so a device below the limit gets NOT_ENOUGH_RAM even if a video
        // is ready.
        if (!IsMatchRamRequire()) callback(AdsResultType.NOT_ENOUGH_RAM, null);
        else if (!IsVideoAvailable(placementName)) callback(AdsResultType.ADS_UNAVAILABLE, null);
        else
        {
            (dataGetRewardVideo, requestAdsCallback) = (data, callback);
            mediation.ShowRewardedAd(adUnit);
        }
    }

    public void ShowDebugAds() => mediation.ShowMediationDebugger();

    void InitializeRewardedAds()
    {
        Log.Information("The advertising service is initialised");
        // Subscribed before the first load, so that its success or failure reaches Handle.
        mediation.RewardedAdChanged += Handle;
        LoadRewardedAd();
    }

    void LoadRewardedAd() => mediation.LoadRewardedAd(adUnit);

    void Handle(AdEvent ad)
    {
        switch (ad.Kind)
        {
            case AdEventKind.Loaded:
                Log.Information("Rewarded ad loaded");
                rewardedRetryAttempt = 0;
                break;
            case AdEventKind.LoadFailed:
                // The delay doubles with each failure in a row: 2, 4, 8, up to 64, where the
                // exponent is capped at 6. A successful load resets the count, so the next failure
                // waits 2 again.
                Tweens.Call(1 << Math.Min(LongestRetryExponent, ++rewardedRetryAttempt), LoadRewardedAd).OnRealTime();
                break;
            case AdEventKind.RewardReceived:
                baseParam.showVideoSuccessCallback?.Invoke();
                Answer(AdsResultType.SUCCESS, new(dataGetRewardVideo?.data));
                break;
            case AdEventKind.Hidden:
                Log.Information("OnRewardedAdHiddenEvent");
                LoadRewardedAd();
                // Does nothing if the reward was already answered, because Answer has cleared the
                // callback by then.
                Answer(AdsResultType.CLOSE, null);
                break;
            case AdEventKind.DisplayFailed:
                Log.Information("Rewarded ad failed to display with error code: " + ad.Error);
                LoadRewardedAd();
                Answer(AdsResultType.FAILED, null);
                break;
            case AdEventKind.RevenuePaid:
                AnalyticsEventManager.Service?.LogEvent("ad_impression", ("ad_platform", mediation.ProviderName), ("ad_source", ad.Network),
                    ("ad_unit_name", adUnit), ("ad_format", ad.Format), ("value", ad.Revenue), ("currency", "USD"));
                break;
            default:
                Log.Information(ad.Kind == AdEventKind.Displayed ? "Rewarded ad displayed" : "Rewarded ad clicked");
                break;
        }
    }

    void Answer(AdsResultType result, DataResultRewardVieo? data)
    {
        var callback = requestAdsCallback;
        // Cleared before the call, so that one request is answered only once and a new request
        // made inside the callback keeps its own.
        requestAdsCallback = null;
        callback?.Invoke(result, data);
    }
}
