namespace Mythloom.Game.Gacha;

/// <summary>What the result view shows. The results are credited already.</summary>
/// <param name="GachaViewData">Handed to the view that the player goes back to.</param>
public sealed record GachaResultViewData(IGachaManager Manager, List<GachaResultData> ResultData, GachaViewData GachaViewData = default)
{
    public GachaResultViewData(IGachaManager manager, List<GachaResultData> results, GachaBannerType bannerType)
        : this(manager, results, new GachaViewData(bannerType))
    {
    }

    /// <summary>The results are one of the views of a run, and the manager leads on from them.</summary>
    public bool IsInRun { get; init; }
}
