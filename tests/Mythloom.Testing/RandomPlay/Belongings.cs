using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Tests.RandomPlay;

/// <summary>Everything that the player can pay with, in and outside of a run.</summary>
public static class Belongings
{
    /// <summary>The amounts by name; empty while no save is loaded.</summary>
    public static Dictionary<string, int> Read()
    {
        if (DataAPIController.IsModelNull) return [];
        var owned = DataAPIController.GetRefData<PlayerInventoryData>(DataPath.PLAYER_INVENTORY);
        List<(string Kind, Dictionary<string, int> Amounts)> balances =
        [
            ("", owned.currencyData.currency), ("books ", owned.currencyData.classShardCurrencyDatas), ("packs ", owned.currencyData.cardPackCurrencyDatas),
            ("class shards ", owned.classShardDatas), ("hero shards ", owned.heroShardDatas), ("cards ", owned.cardCollectionData),
            ("keys ", owned.dungeonKeys), ("supplies ", owned.consumableItemDatas.ToDictionary(static entry => entry.Key, static entry => entry.Value.amount)),
        ];
        if (WorldInformation.instance is not null
            && DataAPIController.TryGetData(DataPath.IN_RUN_CURRENCY_DATA, out Dictionary<string, int> inRun)) balances.Add(("run ", inRun));
        return balances.SelectMany(static balance => balance.Amounts.Select(entry => (balance.Kind + entry.Key, entry.Value))).ToDictionary();
    }

    /// <summary>What is less now than it was, and by how much.</summary>
    public static List<(string Name, int Amount)> LostSince(Dictionary<string, int> before)
    {
        var now = Read();
        return [.. before.Where(entry => now.GetValueOrDefault(entry.Key) < entry.Value)
            .Select(entry => (entry.Key, entry.Value - now.GetValueOrDefault(entry.Key)))];
    }
}
