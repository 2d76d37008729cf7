using Mythloom.Game.Config;

namespace Mythloom.Game.Gacha;

/// <summary>The merchant's bag: various items for feathers.</summary>
public sealed class SpecialBanner() : FeaturedBanner(IdBanner, EventType.RaCharacter)
{
    public const int IdBanner = 1;

    public override ProbabilityPopupParam Rates =>
        WithPityNote(ProbabilityPopupParam.SummonTreasure(ProbabilityAPI.GetTreasureProbabilityData(Record.pool, Record.lsHighlight)));

    protected override void Report(int pulls) => Count(TaskType.SummonBanner, pulls, IdBanner);
}
