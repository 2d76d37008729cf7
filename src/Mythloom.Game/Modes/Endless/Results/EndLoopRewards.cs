using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>The two rewards after the final boss. The win is recorded when the player leaves them.</summary>
public sealed class EndLoopRewards(EndlessGameplayMode mode) : TwoRewards
{
    /// <summary>Saved as the number of claims once the player has left.</summary>
    const int Left = -1;

    public override ConfigEndlessDifficultyLevelRecord Difficulty => mode.Difficulty;

    public override List<int> Heroes => SpecialSummonReward.Pool;

    public override List<EndloopRewardType> Open => DataAPIController.GetData<List<EndloopRewardType>>(DataPath.CURRENT_END_LOOP_REWARD);

    public override int Claimed => DataAPIController.GetData<int>(DataPath.END_LOOP_REWARD_CLAIMED);

    /// <summary>True if the win is recorded and its rewards are given; only <see cref="Finish"/> remains.</summary>
    public bool HasLeft => Claimed == Left;

    public override bool TryClaim(EndloopRewardType type, Action? onSeen = null) => !mode.IsOver && !HasLeft && base.TryClaim(type, onSeen);

    /// <summary>Drops the unclaimed rewards and records the win.</summary>
    /// <returns>The rewards of the hero's first clear, which are granted; null for any later one.</returns>
    public List<Item>? Leave() => mode.IsOver ? null : RecordClear();

    /// <summary>Ends the run as won.</summary>
    public void Finish() => mode.OnWin();

    /// <inheritdoc cref="Leave"/>
    internal List<Item>? RecordClear()
    {
        if (HasLeft) return null;
        DataAPIController.SetData(Left, DataPath.END_LOOP_REWARD_CLAIMED);
        return DataEndlessModeAPI.OnCompletedEndlessDiff(mode.Provider.WorldInformation.IdCharacter, Difficulty.id);
    }

    protected override IRewardHandler Summon(Action? onSeen) => new SpecialSummonReward(Difficulty.gachaAmount, Price);

    protected override void Record(EndloopRewardType type)
    {
        DataAPIController.SetData(Open.FindAll(other => other != type), DataPath.CURRENT_END_LOOP_REWARD);
        DataAPIController.SetData(Claimed + 1, DataPath.END_LOOP_REWARD_CLAIMED);
        KeyEventFlags.Count(KeyEvent.LoopRewards);
    }
}
