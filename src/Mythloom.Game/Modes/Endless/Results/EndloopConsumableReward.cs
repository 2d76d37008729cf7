using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>Random usable items for the account.</summary>
/// <param name="onSeen">Runs when their popup has closed.</param>
public sealed class EndloopConsumableReward(IReadOnlyList<WeightElement> pool, int quantity, Action? onSeen = null) : IRewardHandler
{
    public void OnActive(Action<bool> callback)
    {
        List<Item> items = [];
        for (int roll = 0; roll < quantity; roll++) items.AddOrMergeAmount(Item.Consumable(RandomFromWeight<int>.GetRandomIndexFromListRate(pool), 1));
        DataInventoryAPI.AddItems(items);
        callback(true);
        IServicePresenter.Current.ShowRewards(items, [], onSeen);
    }
}
