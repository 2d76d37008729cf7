using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>Things of which effects may give only so many in a run. What was given is counted under a key for as long as the run lasts.</summary>
static class CappedGrant
{
    public static string KeyOf(EffectSource source, float number) => $"{source}_{(int)number}";

    /// <summary>How many of those wanted may still be given. They count as given.</summary>
    public static int Take(string key, int wanted)
    {
        int most = WorldInformation.GetMaxUsabbleItemStackGainableByEffect(key);
        int given = (int)DataAPIController.GetData<float>(DataPath.WORLD_INFO_CACHE_DATA, key);
        int granted = Math.Min(most - given, wanted);
        if (granted < 1) return 0;
        DataAPIController.SetData((float)(given + granted), DataPath.WORLD_INFO_CACHE_DATA, key);
        return granted;
    }

    public static void Limit(UsableConsumableItemType thing, string key, int most)
    {
        UsableConsumableItem.SetUniqueKey(thing, key);
        WorldInformation.SetDefaultMaxUsableItemStackGainableByEffect(key, most);
    }

    public static void Unlimit(UsableConsumableItemType thing, string key)
    {
        UsableConsumableItem.SetUniqueKey(thing, "");
        WorldInformation.RemoveMaxUsableItemStackGainableByEffect(key);
    }
}
