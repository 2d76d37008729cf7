namespace Mythloom.Game.Services;

/// <summary>What became of an offer.</summary>
public enum AdsResultType { NONE = 0, FAILED = 1, SUCCESS = 2, CLOSE = 3, ADS_UNAVAILABLE = 4, NOT_ENOUGH_RAM = 5 }

/// <summary>What a screen passes with an offer.</summary>
public sealed record DataGetRewardVieo(object? data = null, string placementName = "");

/// <summary>What comes back.</summary>
public sealed record DataResultRewardVieo(object? data);

/// <summary>Shows a film for a reward.</summary>
public interface IAdsFrameworkAPIBase
{
    bool IsVideoAvailable(string placement);

    /// <summary>Calls back exactly once.</summary>
    void OnShowRewaredVideo(DataGetRewardVieo data, string placementName, Action<AdsResultType, DataResultRewardVieo?> callback);
}

/// <summary>There are no films here, and nobody waits for one.</summary>
public sealed class AdsFrameworkAPIBase : IAdsFrameworkAPIBase
{
    public bool IsVideoAvailable(string placement) => false;

    public void OnShowRewaredVideo(DataGetRewardVieo data, string placementName, Action<AdsResultType, DataResultRewardVieo?> callback) =>
        callback(AdsResultType.ADS_UNAVAILABLE, null);
}
