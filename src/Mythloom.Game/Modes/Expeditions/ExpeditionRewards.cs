using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>The two rewards after a successful expedition. They are not saved.</summary>
/// <param name="pool">The characters that it has met.</param>
public sealed class ExpeditionRewards(int diff, IReadOnlyList<int> pool) : TwoRewards
{
    int _claimed;

    public override ConfigEndlessDifficultyLevelRecord Difficulty => AutoModeDataAPI.DifficultyOf(diff);

    public override List<int> Heroes => EndlessGachaPuller.HeroesAmong(pool);

    public override List<EndloopRewardType> Open { get; } = [EndloopRewardType.SpecialSummon, EndloopRewardType.ConsumableItem];

    public override int Claimed => _claimed;

    protected override IRewardHandler Summon(Action? onSeen) =>
        new FixPoolSummonReward(Difficulty.gachaAmount, pool, diff * DataEndlessModeAPI.STAGE_EACH_DIFF - 1, onSeen);

    protected override void Record(EndloopRewardType type)
    {
        Open.Remove(type);
        _claimed++;
    }
}
