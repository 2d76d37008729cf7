namespace Mythloom.Game.Services;

/// <summary>
/// Converts a list of rewards to what is granted: equal items are merged, summon items opened, duplicate heroes and surplus shards converted.
/// </summary>
public static class ItemCollectionExtensions
{
    /// <summary>Adds the amount to the entry of the same item. Heroes are never merged, and negative amounts are ignored.</summary>
    public static void AddOrMergeAmount(this List<Item> items, Item additionalItem)
    {
        if (additionalItem.amount < 0) return;
        int at = additionalItem.itemType == ItemType.Hero ? -1 : items.FindIndex(additionalItem.CompareKind);
        if (at < 0) items.Add(additionalItem);
        else items[at] += additionalItem;
    }

    public static void JoinAndMergeAmount(this List<Item> items, IReadOnlyList<Item> additionalItems)
    {
        foreach (var item in additionalItems) items.AddOrMergeAmount(item);
    }

    /// <summary>Opens the summon items in the list and appends their contents.</summary>
    [UnusedByGame]
    public static List<Item> Unbox(this List<Item> items)
    {
        for (int at = 0, left = items.Count; left > 0; left--)
        {
            List<Item> contents = [];
            if (Item.TryUnbox(items[at], contents))
            {
                items.RemoveAt(at);
                items.AddRange(contents);
            }
            else
            {
                at++;
            }
        }
        return items;
    }

    /// <summary>A new list, merged, converted and sorted for display. Converted items are not merged again.</summary>
    public static List<Item> Merge(this List<Item> items, bool isUnbox)
    {
        List<Item> merged = [];
        foreach (var item in items)
        {
            if (!isUnbox || !Item.TryUnbox(item, merged)) merged.AddOrMergeAmount(item);
        }
        merged = merged.ConvertAll(Item.Convert);
        merged.Sort(Item.SortItemByType);
        return merged;
    }

    /// <summary>The result of one reward. Shards are not converted.</summary>
    [UnusedByGame]
    public static IReadOnlyList<Item> FullConvert(Item dataReward)
    {
        List<Item> contents = [];
        if (Item.TryUnbox(dataReward, contents)) return contents;
        return [dataReward.itemType == ItemType.Hero ? Item.Convert(dataReward) : dataReward];
    }

    /// <summary>
    /// Converts and grants rewards. Returns the granted items and, for heroes and converted shards, the results. If a hero occurs twice, the second one is a
    /// duplicate, although the save does not contain the first one yet.
    /// </summary>
    public static (List<Item> Items, List<GachaResultData> Results) FullConvertThenAdd(IReadOnlyList<Item> dataRewards)
    {
        List<Item> items = [];
        List<GachaResultData> results = [];
        HashSet<int> seen = [];
        foreach (var reward in dataRewards)
        {
            if (Item.TryUnbox(reward, items)) continue;
            bool isNewHero = reward.itemType == ItemType.Hero && !DataInventoryAPI.IsUnlockedCharacter(reward.id) && seen.Add(reward.id);
            var converted = reward.itemType switch
            {
                ItemType.Hero when !isNewHero => Item.ConvertDuplicate(reward),
                ItemType.Shard => Item.ConvertShards(reward),
                _ => reward,
            };
            if (isNewHero) results.Add(new(reward));
            else if (converted != reward) results.Add(new(reward, converted));
            items.AddOrMergeAmount(converted);
        }
        return (items, results);
    }

    public static (List<Item> Items, List<GachaResultData> Results) FullConvertThenAdd(Item dataReward) => FullConvertThenAdd([dataReward]);
}
