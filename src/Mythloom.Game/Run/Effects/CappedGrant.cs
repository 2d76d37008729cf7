using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>Usable items of which effects may give only a limited number per run. The number given so far is saved under a key for the whole run.</summary>
static class CappedGrant
{
    public static string KeyOf(EffectSource source, float number) => $"{source}_{(int)number}";

    /// <summary>Returns how many of the wanted number may still be given, and counts them as given.</summary>
    public static int Reserve(string key, int wanted)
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
