using Mythloom.Game.Config;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>Summons one of the heroes met during an expedition, without a further choice.</summary>
/// <param name="onSeen">Runs when the popup with the results has closed.</param>
public sealed class FixPoolSummonReward(int amount, IReadOnlyList<int> pool, int stage, Action? onSeen = null) : IRewardHandler
{
    public void OnActive(Action<bool> callback)
    {
        var items = EndlessGachaPuller.PullRewards(EndlessGachaPuller.HeroesAmong(pool), ConfigController.ConfigEndlessGacha.GetRecordByStage(stage), amount);
        callback(true);
        IServicePresenter.Current.ShowRewards(items, [], onSeen);
    }
}
