using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>The player's named sets of supplies. They are numbered from 0 without gaps, and every change is saved at once.</summary>
public static class InventoryPresets
{
    /// <summary>The names of the presets that every player begins with: as they are saved, and in the player's language.</summary>
    static IEnumerable<(string Saved, string Shown)> FirstNames =>
        ConfigController.ConfigDefaultLoadout.Records.Select(static preset => (preset.presetName, Texts.General($"preset_{preset.presetName}")));

    /// <summary>Copies of all presets, in the order of their numbers.</summary>
    public static List<InventoryPresetData> All =>
    [
        .. DataAPIController.GetData<Dictionary<string, InventoryPresetData>>(DataPath.INVENTORY_PRESET_DATA)
            .OrderBy(static entry => int.TryParse(StringUtility.GetKey(entry.Key), out int number) ? number : int.MaxValue)
            .Select(static entry => new InventoryPresetData(ShownName(entry.Value.presetName), [.. entry.Value.items])),
    ];

    /// <returns>The number of the new preset.</returns>
    public static int Add(InventoryPresetData preset)
    {
        List<InventoryPresetData> presets = [.. All, new(preset.presetName, [.. preset.items])];
        Save(presets);
        return presets.Count - 1;
    }

    /// <summary>A blank name changes nothing.</summary>
    public static void Rename(int number, string name)
    {
        var presets = All;
        if (string.IsNullOrWhiteSpace(name) || presets.ElementAtOrDefault(number) is not { } preset) return;
        preset.presetName = name.Trim();
        Save(presets);
    }

    /// <summary>The numbers of the later presets decrease by one.</summary>
    public static void Delete(int number) => Save(All.Where((_, i) => i != number));

    /// <summary>The amounts of these stacks that are missing in the storage.</summary>
    public static List<Item> Missing(IEnumerable<Item> stacks) =>
        [.. stacks.Select(static stack => Item.Consumable(stack.id, stack.amount - Item.GetItemAmount(stack))).Where(static stack => stack.amount > 0)];

    /// <param name="currency">Gold or diamonds.</param>
    public static Item PriceOfMissing(IEnumerable<Item> stacks, CurrencyType currency) => Item.Currency(currency, Missing(stacks).Sum(stack =>
    {
        var record = ConfigController.ConfigConsumableItem.GetRecordByKeySearch(stack.id)!;
        return stack.amount * (currency == CurrencyType.Gold ? record.costGold : record.costDiamond);
    }));

    /// <summary>Buys everything that is missing, or nothing.</summary>
    public static bool TryBuyMissing(IReadOnlyList<Item> stacks, CurrencyType currency)
    {
        var price = PriceOfMissing(stacks, currency);
        if (!DataAPIController.IsHavingEnoughItem(InventoryAddess.General, price)) return false;
        DataInventoryAPI.AddItems(Missing(stacks));
        DataInventoryAPI.SubtractItem(price);
        return true;
    }

    static string ShownName(string saved) => FirstNames.Where(name => name.Saved == saved).Select(static name => name.Shown).FirstOrDefault(saved);

    static string SavedName(string shown) => FirstNames.Where(name => name.Shown == shown).Select(static name => name.Saved).FirstOrDefault(shown);

    static void Save(IEnumerable<InventoryPresetData> presets) => DataAPIController.SetData(
        presets.Index().ToDictionary(static entry => StringUtility.ToKey(entry.Index),
            static entry => new InventoryPresetData(SavedName(entry.Item.presetName), entry.Item.items)), DataPath.INVENTORY_PRESET_DATA);
}
