using Mythloom.Game.Config;

namespace Mythloom.Game.Events;

/// <summary>A branching point: when selected, it decides whether to run itself, run its fail branch, or wait.</summary>
public sealed class BranchStartSpecialEventDataSO(string key) : SpecialEventDataSO(key)
{
    public readonly List<SpecialEventConditionData> successConditions = [], failConditions = [];

    public SpecialEventDataSO? FailBranch { get; private set; }

    public override IEnumerable<SpecialEventDataSO> FollowUps => FailBranch is null ? base.FollowUps : base.FollowUps.Append(FailBranch);

    public void SetFailBranch(SpecialEventDataSO other) => FailBranch = other;

    [UnusedByGame]
    public void RemoveFailBranch() => FailBranch = null;

    public override SpecialEventDataSO? GetEvent() =>
        successConditions.TrueForAll(WorldCondition.GetConditionValue) ? this
        : failConditions.TrueForAll(WorldCondition.GetConditionValue) ? FailBranch
        : null;
}
