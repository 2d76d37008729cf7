using System.Runtime.CompilerServices;

namespace Mythloom.Game.Gacha;

/// <summary>The random source of a banner and its weighted picks. Every pick uses exactly one random number, and nothing else may use this source.</summary>
public sealed class GachaResultGetter
{
    public GachaResultGetter(IGachaResultWeight weight) => (this.weight, weight.Getter) = (weight, this);

    public IGachaResultWeight weight { get; }

    public SeededRandom Random { get; private set; } = new(0);

    public int Seed { set => Random = new(value); }

    public (Item Item, bool IsPity) Gacha(GachaPityManager? pitySystem, int[] wishList, out int tier) =>
        (weight.Gacha(pitySystem, wishList, out tier, out bool isPity), isPity);

    public (Item Item, bool IsPity) Gacha(GachaPityManager? pitySystem, out int tierIndex) =>
        (weight.Gacha(pitySystem, out tierIndex, out bool isPity), isPity);

    public ItemWeight? GetRandomItemWeightFromListRate(List<ItemWeight> entries) => Pick(entries, static entry => entry.weight);

    public Item GetRandomItemFromListRate(List<ItemWeight> entries) => GetRandomItemWeightFromListRate(entries)?.item ?? default;

    /// <typeparam name="T">An int, or an enumeration over one.</typeparam>
    public T GetRandomIndexFromListRate<T>(List<WeightElement> elements) where T : struct =>
        Unsafe.BitCast<int, T>(Pick(elements, static element => element.weight)?.id ?? 0);

    /// <summary>Changes the amount by a random whole number from -error to error, but not to less than 1.</summary>
    public Item Spread(Item item, int error) =>
        new(item.itemType, item.id, Math.Max(item.amount + Random.Next(-error, error + 1), Math.Min(item.amount, 1)));

    T? Pick<T>(List<T> entries, Func<T, float> weightOf) where T : class
    {
        if (entries.Count == 0)
        {
            Log.Error("List data wieght = 0");
            return null;
        }
        float total = 0;
        foreach (var entry in entries) total += weightOf(entry);
        float left = Random.Next(0, (int)total);
        foreach (var entry in entries)
        {
            left -= weightOf(entry);
            if (left < 0) return entry;
        }
        return entries[^1];
    }
}
