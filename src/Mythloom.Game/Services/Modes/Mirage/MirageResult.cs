using Mythloom.Game.App;
using Mythloom.Game.Config;

namespace Mythloom.Game.Services;

/// <summary>The score of one mirage battle.</summary>
/// <param name="PointFactor">One for each <see cref="PointFactorType"/>, in its order.</param>
/// <param name="ConfigCharacterRecord">The hero of the mirage.</param>
public sealed record MirageResult(
    ConfigMirageModeRecord? ConfigMirageModeRecord, IReadOnlyList<PointFactor>? PointFactor, int TotalPoint, RatingType RatingType,
    ConfigCharacterRecord? ConfigCharacterRecord) : ViewParam<MirageResult>(ViewIndex.MirageClearedView)
{
    /// <summary>Whether the total is a new best score of the period.</summary>
    public bool IsNewBest { get; init; }
}
