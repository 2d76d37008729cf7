namespace Mythloom.Game.Services;

/// <summary>
/// From a list of rewards to what is really granted: equal things are summed up, summon items opened, duplicate heroes and surplus shards converted.
/// </summary>
public static class ItemCollectionExtensions
{
    /// <summary>Adds to the entry of the same thing. Heroes always stand alone, and a negative amount is no reward.</summary>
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

    /// <summary>Opens the summon items of the list; their contents go to its end.</summary>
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

    /// <summary>A new list, summed up, converted and sorted for the eye. What was converted is not summed up again.</summary>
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

    /// <summary>What becomes of one reward. Shards stay shards.</summary>
    public static IReadOnlyList<Item> FullConvert(Item dataReward)
    {
        List<Item> contents = [];
        if (Item.TryUnbox(dataReward, contents)) return contents;
        return [dataReward.itemType == ItemType.Hero ? Item.Convert(dataReward) : dataReward];
    }

    /// <summary>
    /// What to grant, and for heroes and converted shards what became of them. Of a hero that comes twice the second copy is a duplicate,
    /// although the save does not know the first one yet.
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
