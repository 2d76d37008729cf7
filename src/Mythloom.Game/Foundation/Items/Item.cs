using System.Globalization;
using Newtonsoft.Json;

namespace Mythloom.Game.Foundation;

/// <summary>A kind of thing, which one, and how many: every reward, price and amount owned. Only a hero's amount may be negative.</summary>
public readonly struct Item : IComparable<Item>, IEquatable<Item>, IRewardShower
{
    public readonly ItemType itemType;
    public readonly int id;
    public readonly int amount;

    /// <summary>A price of nothing.</summary>
    public static readonly Item Free = new(ItemType.Currency, 0, 0);

    /// <summary>Names an item for the log. Set by the room that knows the names.</summary>
    [Joint]
    public static Func<Item, string> Describe { get; set; } = null!;

    [JsonConstructor]
    public Item(ItemType itemType, int id, int amount)
    {
        this.itemType = itemType;
        this.id = id;
        this.amount = amount < 0 && IsClampZero(itemType) ? 0 : amount;
    }

    public Item(ItemType type, int id) : this(type, id, 0) { }

    public static Item Currency(CurrencyType currencyType, int amount) => Currency((int)currencyType, amount);

    public static Item Currency(int id, int amount) => new(ItemType.Currency, id, amount);

    public static Item Hero(int id) => new(ItemType.Hero, id);

    public static Item Shard(int id, int amount) => new(ItemType.Shard, id, amount);

    public static Item ClassShard(int id, int amount) => new(ItemType.ClassShard, id, amount);

    public static Item ClassCurrency(int id, int amount) => new(ItemType.ClassCurrency, id, amount);

    public static Item Consumable(int id, int amount) => new(ItemType.ConsumableItem, id, amount);

    public static Item Consumable(UsableConsumableItemType type, int amount) => Consumable((int)type, amount);

    [UnusedByGame]
    public static Item CharacterSkin(int id) => new(ItemType.CharacterSkin, id);

    public static Item AutoModeItem(int id, int amount) => new(ItemType.AutoModeItem, id, amount);

    public static Item CardPackItem(int id, int amount) => new(ItemType.CardPackCurrency, id, amount);

    /// <summary>The last two digits of the item's id are the gem's.</summary>
    public static Item CardCollectionItem(int cardId, int gemId, int amount) => new(ItemType.CardCollection, cardId * 100 + gemId, amount);

    public static Item DungeonKey(int id, int amount) => new(ItemType.DungeonKey, id, amount);

    /// <summary>Reads "kind~id" or "kind~id~amount".</summary>
    public static Item FromString(string format)
    {
        string[] parts = format.Split('~');
        if (parts.Length < 2) throw new FormatException($"\"{format}\" is no item, which reads kind~id~amount");
        return FromParts(parts[0], parts[1], parts.Length > 2 ? int.Parse(parts[2], CultureInfo.InvariantCulture) : 0);
    }

    /// <summary>Kind and id by number or, as far as they have one, by name: "Currency" and "Gold".</summary>
    public static Item FromParts(string kind, string id, int amount)
    {
        var type = (ItemType)MemberNames.Read(typeof(ItemType), kind);
        return new(type, NamesOf(type) is { } names ? MemberNames.Read(names, id) : int.Parse(id, CultureInfo.InvariantCulture), amount);
    }

    static Type? NamesOf(ItemType type) => type switch
    {
        ItemType.Currency => typeof(CurrencyType),
        ItemType.ConsumableItem => typeof(UsableConsumableItemType),
        _ => null,
    };

    public static bool IsClampZero(ItemType type) => type != ItemType.Hero;

    public static bool IsOldEventCurrency(int id) => id is >= 100 and <= 199;

    public static bool IsGenericCurrency(int id) => id == (int)CurrencyType.GenericCoin;

    public static bool IsNewEventCurrency(int id) => id > 1000;

    public static Item operator +(Item a, int n) => new(a.itemType, a.id, AmountMath.Fit((long)a.amount + n));

    public static Item operator +(Item a, Item b) => a.Matching(b) + b.amount;

    [UnusedByGame]
    public static Item operator -(Item a, Item b) => a.Matching(b) + -b.amount;

    public static Item operator *(Item a, int n) => new(a.itemType, a.id, AmountMath.Fit((long)a.amount * n));

    /// <summary>Rounded to the nearest whole number, halves to the even one.</summary>
    [UnusedByGame]
    public static Item operator *(Item a, float f) => new(a.itemType, a.id, (int)MathF.Round(a.amount * f));

    [UnusedByGame]
    public static Item operator /(Item a, int n) => n != 0 ? new(a.itemType, a.id, a.amount / n) : throw new DivideByZeroException("mul cant be 0");

    public static bool operator ==(Item a, Item b) => a.Equals(b);

    public static bool operator !=(Item a, Item b) => !a.Equals(b);

    /// <summary>Whether both are the same thing, in whatever amount.</summary>
    public bool CompareKind(Item other) => itemType == other.itemType && id == other.id;

    public bool Equals(Item other) => CompareKind(other) && amount == other.amount;

    public override bool Equals(object? obj) => obj is Item other && Equals(other);

    public override int GetHashCode() => id ^ amount ^ (int)itemType;

    public override string ToString() => Describe(this);

    /// <summary>Describes the item by its numbers, for the log.</summary>
    public string ToNonLocalizedString() => itemType switch
    {
        ItemType.Currency => $"{(CurrencyType)id} {amount}",
        ItemType.Hero => $"Hero: {id:00}",
        ItemType.Shard => $"Shard: {id:00}",
        ItemType.ClassShard => $"Class: {id:00}",
        ItemType.DungeonKey => $"Dungeon Key: {id:00}",
        _ => "Cannot find item type",
    };

    /// <summary>By kind, then by id; amounts don't count.</summary>
    public int CompareTo(Item other) => itemType.CompareTo(other.itemType) * 100 + id.CompareTo(other.id);

    /// <summary>The higher kind first, as rewards are shown.</summary>
    public static int SortItemByType(Item a, Item b) => b.itemType.CompareTo(a.itemType);

    /// <summary>A new list in which the amounts of equal things are added up, in the order of <see cref="ItemCompare"/>.</summary>
    [UnusedByGame]
    public static List<Item> MergeThenSort(List<Item> items)
    {
        List<Item> merged = [];
        foreach (var item in items)
        {
            int i = merged.FindIndex(item.CompareKind);
            if (i < 0) merged.Add(item);
            else merged[i] += item;
        }
        merged.Sort(new ItemCompare());
        return merged;
    }

    Item Matching(Item other)
    {
        if (itemType != other.itemType) throw new InvalidOperationException("Items must have the same type");
        if (id != other.id) throw new InvalidOperationException("Items must have the same id");
        return this;
    }
}

/// <summary>By kind, then by id, then by amount.</summary>
public sealed class ItemCompare : IComparer<Item>
{
    public int Compare(Item x, Item y)
    {
        int kind = x.itemType.CompareTo(y.itemType);
        if (kind != 0) return kind;
        int id = x.id.CompareTo(y.id);
        return id != 0 ? id : x.amount.CompareTo(y.amount);
    }
}
