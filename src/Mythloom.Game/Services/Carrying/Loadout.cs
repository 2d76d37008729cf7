using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>The supplies chosen for a run, and what remains in storage. It changes nothing in the save.</summary>
public sealed class Loadout
{
    /// <summary>The number of kinds, from the start of the table, that a preset can hold.</summary>
    const int PresetKinds = 15;

    readonly List<Item> _stock, _carried;

    Loadout(IEnumerable<Item> stock, List<Item> carried, int maxWeight, bool isUnlimited)
    {
        _stock = [.. stock];
        _carried = carried;
        MaxWeight = maxWeight;
        IsUnlimited = isUnlimited;
        if (!isUnlimited) carried.ForEach(stack => Change(_stock, stack.id, -stack.amount));
        _stock.Sort(ByRarity);
        _carried.Sort(ByRarity);
    }

    public IReadOnlyList<Item> Stock => _stock;

    public IReadOnlyList<Item> Carried => _carried;

    public int MaxWeight { get; }

    /// <summary>Whether the stock is unlimited, because a preset is being edited.</summary>
    public bool IsUnlimited { get; }

    public int Weight => WeightOf(_carried);

    public bool IsOverweight => Weight > MaxWeight;

    /// <param name="carried">The items carried, which this object changes directly.</param>
    public static Loadout ForRun(int idHero, List<Item> carried)
    {
        // What was spent since it was chosen would not go along, so it has no weight either.
        var stored = InStorage(carried);
        carried.Clear();
        carried.AddRange(stored);
        return new(DataAPIController.GetData<Dictionary<string, Item>>(DataPath.CONSUMABLE_ITEM_DATA).Values, carried, CapacityOf(idHero), isUnlimited: false);
    }

    /// <summary>The limit is the capacity of the hero who can carry most. <inheritdoc cref="ForRun"/></summary>
    public static Loadout ForPreset(List<Item> carried) => new(
        ConfigController.ConfigConsumableItem.Records.Take(PresetKinds).Select(static kind => Item.Consumable(kind.id, int.MaxValue)), carried,
        ConfigController.ConfigCharacter.Records.Where(static hero => !hero.isNPC).Max(static hero => CapacityOf(hero.id)), isUnlimited: true);

    public static int CapacityOf(int idHero) => (int)ConfigController.ConfigCharacter.GetRecordByKeySearch(idHero)!.weight.FirstOrDefault();

    public static int WeightOf(IEnumerable<Item> stacks) =>
        AmountMath.Fit(stacks.Sum(static stack => (long)stack.amount * ConfigConsumableItem.GetWeight(stack.id)));

    /// <summary>As much of these stacks as the storage contains.</summary>
    public static List<Item> InStorage(IEnumerable<Item> stacks) =>
        [.. stacks.Select(static stack => Item.Consumable(stack.id, Math.Min(stack.amount, Item.GetItemAmount(stack))))
            .Where(static stack => stack.amount > 0)];

    /// <summary>The largest amount of a stack of the stock that can be chosen; at least 1.</summary>
    public int Largest(Item stack) =>
        IsUnlimited ? Math.Max(1, (MaxWeight - Weight) / Math.Max(1, ConfigConsumableItem.GetWeight(stack.id))) : stack.amount;

    /// <summary>Moves items from the stock to the hero. False if they are too heavy or not in stock.</summary>
    public bool Put(Item item)
    {
        if (!Holds(_stock, item) || WeightOf([item]) > MaxWeight - Weight) return false;
        if (!IsUnlimited) Change(_stock, item.id, -item.amount);
        Change(_carried, item.id, item.amount);
        return true;
    }

    /// <summary>Moves items back. False if they are not carried.</summary>
    public bool Remove(Item item)
    {
        if (!Holds(_carried, item)) return false;
        Change(_carried, item.id, -item.amount);
        if (!IsUnlimited) Change(_stock, item.id, item.amount);
        return true;
    }

    public void ResetAll()
    {
        foreach (var stack in _carried.ToArray()) Remove(stack);
    }

    static bool Holds(List<Item> stacks, Item item) => item.amount > 0 && stacks.Exists(stack => stack.id == item.id && stack.amount >= item.amount);

    static int ByRarity(Item a, Item b) => Item.SortItemByRarity(a, b) is not 0 and var order ? order : a.id.CompareTo(b.id);

    static void Change(List<Item> stacks, int id, int by)
    {
        int at = stacks.FindIndex(stack => stack.id == id), amount = by + (at < 0 ? 0 : stacks[at].amount);
        if (at >= 0 && amount < 1) stacks.RemoveAt(at);
        else if (at >= 0) stacks[at] = Item.Consumable(id, amount);
        else if (amount > 0) stacks.Add(Item.Consumable(id, amount));
    }
}
