using Mythloom.Game.App;

namespace Mythloom.Game.Gacha;

/// <summary>The content of the result view. The results were added to the account already.</summary>
/// <param name="GachaViewData">Passed to the view that is opened afterwards.</param>
public sealed record GachaResultViewData(IGachaManager Manager, List<GachaResultData> ResultData, GachaViewData? GachaViewData = null)
    : ViewParam<GachaResultViewData>(ViewIndex.GachaResultView)
{
    [UnusedByGame]
    public GachaResultViewData(IGachaManager manager, List<GachaResultData> results, GachaBannerType bannerType)
        : this(manager, results, new GachaViewData(bannerType)) { }

    public GachaViewData GachaViewData { get; } = GachaViewData ?? new(GachaBannerType.Beginner, 0);

    /// <summary>True during a run: the view is then one of the run's views, and the manager decides what follows.</summary>
    public bool IsInRun { get; init; }
}
