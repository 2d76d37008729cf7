namespace Mythloom.Game.Save;

/// <summary>The reward of this battle. It is rolled when the enemy appears, so that leaving and returning does not roll again.</summary>
public sealed class CombatRewardData : SaveRecord<CombatRewardData>
{
    public bool isCollected;

    // The saved form names the two parts of an entry "Item1" and "Item2".
    public List<(CurrencyType, int)> rewardCurrency = [];
    public List<Int2> idCardReward = [];
    public List<int> idSkillReward = [];
    public List<Item> listItemRewards = [];

    /// <summary>The class currency and its amount.</summary>
    public Int2 classDrop;

    public PlayerConsumableItem? attachmentGem;
    public WorldItemData? relic;

    /// <summary>Offered skills alone do not count as a reward.</summary>
    public bool IsEmpty() =>
        rewardCurrency.Count == 0 && idCardReward.Count == 0 && listItemRewards.Count == 0 && attachmentGem is not { id: > 0 } &&
        classDrop.x * classDrop.y == 0 && relic is null;
}
