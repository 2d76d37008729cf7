namespace Mythloom.Game.Config;

/// <summary>The consumables of runs.</summary>
public sealed class ConfigConsumableItem : KeyedTable<ConfigConsumableItemRecord>
{
    public static Dictionary<int, int> dictItemWeight = [];
    public static Dictionary<int, ItemRarity> dictItemRarity = [];

    public override string KeyCompare => nameof(ConfigConsumableItemRecord.id);

    public void Init()
    {
        dictItemWeight = records.ToDictionary(item => item.id, item => item.weight);
        dictItemRarity = records.ToDictionary(item => item.id, item => item.itemRarity);
    }

    public static int GetWeight(int id) => dictItemWeight[id];

    public static ItemRarity GetRarity(int id) => dictItemRarity[id];
}
