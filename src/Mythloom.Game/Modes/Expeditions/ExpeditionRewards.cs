using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>The two rewards after a successful expedition. They stay saved until both are claimed or the player leaves.</summary>
public sealed class ExpeditionRewards : TwoRewards
{
    readonly ExpeditionRewardData _saved;

    ExpeditionRewards(ExpeditionRewardData saved) => _saved = saved;

    /// <summary>The oldest rewards that wait for the player; null if there are none.</summary>
    public static ExpeditionRewards? Waiting => AutoModeDataAPI.Data.rewards is [var oldest, ..] ? new(oldest.Clone()) : null;

    public override ConfigEndlessDifficultyLevelRecord Difficulty => AutoModeDataAPI.DifficultyOf(_saved.diffLevel);

    public override List<int> Heroes => EndlessGachaPuller.HeroesAmong(_saved.pool);

    public override List<EndloopRewardType> Open => _saved.open;

    public override int Claimed => _saved.claimed;

    /// <summary>Drops what was not claimed. Does nothing before the free reward is claimed.</summary>
    public void Leave()
    {
        if (Claimed == 0 || Open.Count == 0) return;
        Open.Clear();
        AutoModeDataAPI.SaveOldestReward(_saved);
    }

    protected override IRewardHandler Summon(Action? onSeen) =>
        new FixPoolSummonReward(Difficulty.gachaAmount, _saved.pool, _saved.diffLevel * DataEndlessModeAPI.STAGE_EACH_DIFF - 1, onSeen);

    protected override void Record(EndloopRewardType type)
    {
        Open.Remove(type);
        _saved.claimed++;
        AutoModeDataAPI.SaveOldestReward(_saved);
    }
}
