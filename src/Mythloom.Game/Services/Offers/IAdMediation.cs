namespace Mythloom.Game.Services;

public enum AdEventKind { Loaded, LoadFailed, Displayed, DisplayFailed, Clicked, RewardReceived, RevenuePaid, Hidden }

/// <summary>An event of a rewarded video. Failures contain an error, the others the data about revenue.</summary>
public sealed record AdEvent(AdEventKind Kind, string Error = "", string Network = "", string Format = "", double Revenue = 0);

/// <summary>The interface to an advertising service. Everything is reported on the main thread.</summary>
public interface IAdMediation
{
    event Action<AdEvent> RewardedAdChanged;

    string ProviderName { get; }

    void Initialize(Action initialized);

    void LoadRewardedAd(string unit);

    bool IsRewardedAdReady(string unit);

    void ShowRewardedAd(string unit);

    void ShowMediationDebugger();
}
