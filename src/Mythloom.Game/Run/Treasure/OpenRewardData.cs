using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>The kind of a reward in an opened treasure.</summary>
public enum TreasureType
{
    Currency = 0,
    ConsumableItem = 1,
    Card = 2,
    WorldItem = 3,
    ClassCurrency = 4,
    RandomClassCurrency = 5,
}

/// <summary>One reward of an opened treasure.</summary>
/// <param name="data">
/// By type: a currency and its amount, a <see cref="PlayerConsumableItem"/>, the ids of the cards of which one may be taken, a
/// <see cref="WorldItemData"/>, or an <see cref="Item"/>.
/// </param>
public sealed class OpenRewardData(TreasureType type, object data) : IRewardShower
{
    public readonly TreasureType type = type;
    public readonly object data = data;

    /// <summary>Whether the player has taken or refused it.</summary>
    public bool isCollected;

    /// <summary>Whether the player may leave it: a relic that also does harm.</summary>
    public bool CanBeRefused => data is WorldItemData item && ConfigController.ConfigWorldItem.GetItems(item.key) is { hasPrice: true };

    public static OpenRewardData Of(WorldItemData item) => new(TreasureType.WorldItem, item);

    /// <summary>The reward of a battle with all additions from the run. Call it once per treasure, because some additions are rolled and counted.</summary>
    public static List<OpenRewardData> TreasureFromCombatData(CombatRewardData data)
    {
        List<OpenRewardData> rewards = [.. data.rewardCurrency.Select(currency => new OpenRewardData(TreasureType.Currency, currency))];
        if (data.classDrop.x * data.classDrop.y != 0) rewards.Add(new(TreasureType.ClassCurrency, Item.ClassCurrency(data.classDrop.x, data.classDrop.y)));
        if (data.attachmentGem is { id: > 0 } gem) rewards.Add(new(TreasureType.ConsumableItem, gem));
        if (data.relic is { } relic) rewards.Add(Of(relic));
        WorldInformation.TryInsertReward(rewards);
        if (data.idCardReward.Count > 0) rewards.Add(new(TreasureType.Card, data.idCardReward));
        rewards.AddRange(data.listItemRewards.Select(Of).OfType<OpenRewardData>());
        return rewards;
    }

    public static IEnumerable<OpenRewardData> TreasureFromInsertData(InsertCombatTreasureData data) =>
        data.attachmentGem.Select(item => new OpenRewardData(TreasureType.ConsumableItem, item));

    static OpenRewardData? Of(Item item)
    {
        switch (item.itemType)
        {
            case ItemType.Currency:
                return new(TreasureType.Currency, ((CurrencyType)item.id, item.amount));
            case ItemType.ClassCurrency:
                return new(TreasureType.ClassCurrency, item);
            case ItemType.ConsumableItem:
                return new(TreasureType.ConsumableItem, new PlayerConsumableItem(ConsumableItemType.UsableConsumableItem, item.id, item.amount));
            case ItemType.ClassCurrencySummon:
                return new(TreasureType.RandomClassCurrency, item);
            default:
                Log.Error($"Not supporting {item.itemType}");
                return null;
        }
    }
}

/// <summary>The owner of an opened treasure: gives the player the chosen rewards, and continues the run afterwards.</summary>
public interface ITreasureContainer
{
    /// <summary>Whether the player may take only one reward.</summary>
    bool IsSelectReward { get; }

    bool IsAllowToSelectMore(List<OpenRewardData> rewards);

    /// <summary>Called when the player takes one reward.</summary>
    /// <param name="pos">The reward's position on the screen.</param>
    /// <param name="callback">Called when the reward was given.</param>
    /// <param name="onBack">Called instead if the player goes back.</param>
    void OnSelectReward(OpenRewardData data, Vector2 pos, Action? callback, Action? onBack);

    /// <summary>Called by the button: takes everything or, if only one reward may be taken, the one at the index.</summary>
    void OnSelectReward(List<OpenRewardData> datas, List<Vector2> pos, int index);

    void OnFinishSelectReward();
}
