using Mythloom.Game.App;

namespace Mythloom.Game.Services;

/// <summary>Gives rewards of the account to the player. Mark a reward as claimed before you call this.</summary>
public static class RewardGiver
{
    /// <summary>Opens, converts, grants and shows rewards. Nothing happens for an empty list.</summary>
    /// <param name="onClose">Called when the player has seen them.</param>
    public static void Give(IReadOnlyList<Item> rewards, Action? onClose = null)
    {
        if (rewards.Count == 0)
        {
            onClose?.Invoke();
            return;
        }
        var (items, results) = ItemCollectionExtensions.FullConvertThenAdd(rewards);
        DataInventoryAPI.AddItems(items);
        AudioController.SPlayAudioCue(AudioController.instance.ClaimRewardAudioCue);
        IServicePresenter.Current.ShowRewards(items, results, onClose);
    }

    public static void Give(Item reward, Action? onClose = null) => Give([reward], onClose);

    /// <summary>Grants rewards without a popup.</summary>
    public static void GiveSilently(IReadOnlyList<Item> rewards)
    {
        DataInventoryAPI.AddItems(ItemCollectionExtensions.FullConvertThenAdd(rewards).Items);
        AudioController.SPlayAudioCue(AudioController.instance.ClaimRewardAudioCue);
    }
}
