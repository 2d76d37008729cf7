using System.Globalization;

namespace Mythloom.Game.Foundation;

/// <summary>A kind of thing, which one, and how many: every reward, price and amount owned. Only a hero's amount may be negative.</summary>
public readonly partial struct Item : IComparable<Item>, IEquatable<Item>
{
    public readonly ItemType itemType;
    public readonly int id;
    public readonly int amount;

    /// <summary>What costs nothing.</summary>
    public static readonly Item Free = new(ItemType.Currency, 0, 0);

    public Item(ItemType type, int id, int amount)
    {
        itemType = type;
        this.id = id;
        this.amount = amount < 0 && IsClampZero(type) ? 0 : amount;
    }

    public Item(ItemType type, int id) : this(type, id, 0)
    {
    }

    public static bool IsClampZero(ItemType type) => type != ItemType.Hero;

    /// <summary>Reads "kind~id" or "kind~id~amount".</summary>
    public static Item FromString(string format)
    {
        string[] parts = format.Split('~');
        int Part(int i) => int.Parse(parts[i], CultureInfo.InvariantCulture);
        return new((ItemType)Part(0), Part(1), parts.Length > 2 ? Part(2) : 0);
    }

    /// <summary>The same thing, however many.</summary>
    public bool CompareKind(Item other) => itemType == other.itemType && id == other.id;

    public bool Equals(Item other) => CompareKind(other) && amount == other.amount;

    public override bool Equals(object? obj) => obj is Item other && Equals(other);

    public override int GetHashCode() => id ^ amount ^ (int)itemType;

    /// <summary>By kind, then by id; amounts don't count.</summary>
    public int CompareTo(Item other) => itemType.CompareTo(other.itemType) * 100 + id.CompareTo(other.id);

    public static bool operator ==(Item a, Item b) => a.Equals(b);

    public static bool operator !=(Item a, Item b) => !a.Equals(b);
}
