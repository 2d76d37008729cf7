using Mythloom.Game.App;
using Mythloom.Game.Services;

namespace Mythloom.Tests.Services;

public sealed class AdAdapterTests : IDisposable, IAdMediation, IAnalyticsService
{
    readonly Headless _stage = new();
    readonly List<double> _loads = [];
    readonly List<string> _events = [];
    bool _isReady;

    public event Action<AdEvent>? RewardedAdChanged;

    public string ProviderName => "fair";

    public bool IsOnline => true;

    public void Dispose()
    {
        AnalyticsEventManager.Service = null;
        _stage.Dispose();
    }

    [Fact]
    public void Failed_loads_are_retried_ever_later_until_one_succeeds()
    {
        Start();
        for (int i = 0; i < 8; i++)
        {
            if (i == 7) RewardedAdChanged!(new(AdEventKind.Loaded));
            RewardedAdChanged!(new(AdEventKind.LoadFailed));
            _stage.RunUntil(() => _loads.Count == i + 2, atMost: 70);
        }
        Assert.Equal([2, 4, 8, 16, 32, 64, 64, 2], _loads.Zip(_loads.Skip(1), (before, after) => Math.Round(after - before)));
    }

    [Fact]
    public void A_video_stops_and_silences_the_game_which_then_goes_on_at_its_pace()
    {
        var adapter = Start();
        Clock.TimeScale = 2;
        adapter.PauseGame();
        Assert.True(Clock.TimeScale == 0 && Mixer.MasterDecibels <= -80);
        adapter.ResumeGame();
        Assert.True(Clock.TimeScale == 2 && Mixer.MasterDecibels == 0);
    }

    [Theory]
    [InlineData(3500, true, AdsResultType.NOT_ENOUGH_RAM)]
    [InlineData(3501, false, AdsResultType.ADS_UNAVAILABLE)]
    [InlineData(3501, true, AdsResultType.SUCCESS, AdEventKind.RewardReceived, AdEventKind.Hidden)]
    [InlineData(3501, true, AdsResultType.CLOSE, AdEventKind.Clicked, AdEventKind.Hidden)]
    [InlineData(3501, true, AdsResultType.FAILED, AdEventKind.DisplayFailed)]
    public void A_video_is_answered_once_and_the_next_is_loaded(int memory, bool isReady, AdsResultType expected, params AdEventKind[] happening)
    {
        _isReady = isReady;
        List<(AdsResultType, object?)> results = [];
        Start(memory).OnShowRewaredVideo(new("mine"), "", (result, data) => results.Add((result, data?.data)));
        foreach (var kind in happening) RewardedAdChanged!(new(kind));
        Assert.Equal([(expected, expected == AdsResultType.SUCCESS ? "mine" : null)], results);
        Assert.Equal(happening.Length > 0 ? 2 : 1, _loads.Count);
    }

    [Fact]
    public void Revenue_is_reported()
    {
        AnalyticsEventManager.Service = this;
        Start();
        RewardedAdChanged!(new(AdEventKind.RevenuePaid, Network: "net", Format: "video", Revenue: 2));
        Assert.Equal(["ad_impression (ad_platform, fair)(ad_source, net)(ad_unit_name, unit)(ad_format, video)(value, 2)(currency, USD)"], _events);
    }

    void IAnalyticsService.LogEvent(string eventName, params (string Name, object Value)[] parameters) =>
        _events.Add($"{eventName} {string.Concat(parameters)}");

    void IAdMediation.Initialize(Action initialized) => initialized();

    void IAdMediation.LoadRewardedAd(string unit) => _loads.Add(Clock.RealTime);

    bool IAdMediation.IsRewardedAdReady(string unit) => _isReady;

    void IAdMediation.ShowRewardedAd(string unit) => RewardedAdChanged!(new(AdEventKind.Displayed));

    void IAdMediation.ShowMediationDebugger() => throw new NotSupportedException();

    MaxAdsManager Start(int memory = 8000)
    {
        var adapter = new MaxAdsManager(this, "unit") { deviceMem = memory };
        adapter.Init(new());
        return adapter;
    }
}
