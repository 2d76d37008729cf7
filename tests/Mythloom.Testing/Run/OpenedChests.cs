using Mythloom.Game.Run;

namespace Mythloom.Tests.Run;

/// <summary>Takes everything from each chest, and remembers what was in it.</summary>
public sealed class OpenedChests : UnseenRunView
{
    public List<TreasureType[]> Contents { get; } = [];

    public override void OpenTreasure(List<OpenRewardData> rewards, ITreasureContainer container, bool isShowAnim)
    {
        Contents.Add([.. rewards.Select(reward => reward.type)]);
        base.OpenTreasure(rewards, container, isShowAnim);
    }
}
