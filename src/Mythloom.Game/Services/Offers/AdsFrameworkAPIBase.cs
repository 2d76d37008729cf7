namespace Mythloom.Game.Services;

/// <summary>Shows a video for a reward.</summary>
public interface IAdsFrameworkAPIBase
{
    void Init(AdsFrameworkAPIBaseParam param);

    /// <summary>Calls back exactly once.</summary>
    [UnusedByGame]
    void OnShowRewaredVideo(DataGetRewardVieo? data, string placementName, Action<AdsResultType, DataResultRewardVieo?> callback);
}

/// <param name="showVideoSuccessCallback">Called whenever the reward of a video was earned.</param>
public sealed record AdsFrameworkAPIBaseParam(Action? showVideoSuccessCallback = null, object? dataInvidual = null);

/// <summary>The base class of the advertising adapters, which never has a video itself.</summary>
public class AdsFrameworkAPIBase : IAdsFrameworkAPIBase
{
    float currentTimeScale = 1;

    protected AdsFrameworkAPIBaseParam baseParam { get; private set; } = new();

    public virtual void Init(AdsFrameworkAPIBaseParam param) => baseParam = param;

    public virtual bool IsMatchRamRequire() => true;

    public virtual bool IsVideoAvailable(string placement) => false;

    public virtual void OnShowRewaredVideo(DataGetRewardVieo? data, string placementName, Action<AdsResultType, DataResultRewardVieo?> callback) =>
        callback(AdsResultType.ADS_UNAVAILABLE, null);

    /// <summary>Stops the game's time and sound while a video plays.</summary>
    [UnusedByGame]
    public void PauseGame() => (currentTimeScale, Clock.TimeScale, Mixer.MasterDecibels) = (Clock.TimeScale, 0, Mixer.ToDecibels(0));

    [UnusedByGame]
    public void ResumeGame() => (Clock.TimeScale, Mixer.MasterDecibels) = (currentTimeScale, 0);
}
