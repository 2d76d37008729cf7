using Mythloom.Game.App;

namespace Mythloom.Game.Services;

/// <summary>
/// The contents of the reward popup. The popup only displays rewards. The caller grants them, but must create this object first, because a new hero would look
/// like a duplicate otherwise.
/// </summary>
public class RewardPopupParam : IPopupParam
{
    /// <summary>The rewards on the main page, in this order.</summary>
    public List<IRewardShower> listReward = [];

    /// <summary>Items of the run's world, which have a separate page.</summary>
    public List<IRewardShower> worldItem = [];

    /// <summary>If there are any, nothing else is shown.</summary>
    public List<CardCollectionData>? cardReward;

    /// <summary>Heroes, and the conversions of duplicates and surplus shards. They are shown one by one before the main page.</summary>
    public List<GachaResultData>? heroItem = [];

    /// <summary>Replaces the usual header.</summary>
    public string headerLocalizedText = "";

    /// <summary>Called when the popup has closed.</summary>
    public Action? onClose;

    /// <summary>Shows rewards without conversion; for the results of <see cref="ItemCollectionExtensions.FullConvertThenAdd(IReadOnlyList{Item})"/>.</summary>
    public RewardPopupParam(List<Item> listReward, List<GachaResultData>? heroItem)
    {
        this.listReward = [.. listReward];
        this.heroItem = heroItem;
    }

    /// <inheritdoc cref="RewardPopupParam(List{Item}, List{GachaResultData})"/>
    public RewardPopupParam(List<Item> listReward, List<GachaResultData>? heroItem, Action? onClose) : this(listReward, heroItem ?? [])
    {
        this.onClose = onClose;
    }

    public RewardPopupParam(IEnumerable<IWorldItemShower> listReward, Action? onClose)
    {
        worldItem = [.. listReward];
        this.onClose = onClose;
    }

    public RewardPopupParam(List<IRewardShower> listReward, Action? onClose)
    {
        this.listReward = listReward;
        this.onClose = onClose;
    }

    [UnusedByGame]
    public RewardPopupParam(List<IRewardShower> listReward, List<IRewardShower> worldItem, Action? onClose) : this(listReward, onClose)
    {
        this.worldItem = worldItem;
    }

    /// <summary>Converts duplicates and surplus shards for display. Call it before the rewards are granted.</summary>
    public RewardPopupParam(List<Item> listReward, Action? onClose)
    {
        this.onClose = onClose;
        List<Item> shown = [];
        List<GachaResultData> heroes = [];
        HashSet<int> seen = [];
        foreach (var reward in listReward)
        {
            if (reward.itemType == ItemType.Hero && !DataInventoryAPI.IsUnlockedCharacter(reward.id) && seen.Add(reward.id))
            {
                heroes.Add(new(Item.Hero(reward.id)));
                continue;
            }
            var converted = reward.itemType == ItemType.Hero ? Item.ConvertDuplicate(reward) : Item.Convert(reward);
            if (converted == reward)
            {
                shown.Add(reward);
                continue;
            }
            heroes.Add(new(reward, converted));
            shown.AddOrMergeAmount(converted);
        }
        this.listReward = [.. shown];
        heroItem = heroes;
    }

    /// <summary>Shows cards, with equal ones merged.</summary>
    public RewardPopupParam(IEnumerable<CardCollectionData> data, List<GachaResultData>? heroItem, Action? onClose)
    {
        (this.heroItem, this.onClose) = (heroItem, onClose);
        var stacks = data.GroupBy(card => card)
            .Select(same => new CardCollectionData(same.Key.id, same.Key.gemId, AmountMath.Total(same.Select(card => card.amount))));
        cardReward = [.. stacks.OrderBy(card => card.id.x)];
    }

    public PopupIndex Popup => PopupIndex.RewardPopup;

    public void SetHeaderText(string text) => headerLocalizedText = text;
}
