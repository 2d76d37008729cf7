using System.Globalization;

namespace Mythloom.Game.Foundation;

/// <summary>A stack of equal cards: which card, with which gem (0 for none), how many. Two stacks are equal when card and gem are.</summary>
public class CardCollectionData : ICloneable
{
    public Int2 id;
    public int gemId;
    public int amount;

    public CardCollectionData() { }

    public CardCollectionData(Int2 id, int gemId, int amount)
    {
        this.id = id;
        this.gemId = gemId;
        this.amount = amount;
    }

    public CardCollectionData(int cardNumber, int gemId, int amount) : this(MathUtility.ToVector2Int(cardNumber), gemId, amount) { }

    /// <summary>From the key under which the collection keeps the stack.</summary>
    public CardCollectionData(string key, int amount = 0)
    {
        (int card, gemId) = StringUtility.ToCardCollectionData(key);
        id = MathUtility.ToVector2Int(card);
        this.amount = amount;
    }

    public CardCollectionData(Item item) : this(item.id / 100, item.id % 100, item.amount) { }

    /// <summary>From card number, gem and amount.</summary>
    public static CardCollectionData FromString(string[] parts)
    {
        int Part(int i) => int.Parse(parts[i], CultureInfo.InvariantCulture);
        return new(Part(0), Part(1), Part(2));
    }

    public override bool Equals(object? obj) => obj is CardCollectionData other && other.id == id && other.gemId == gemId;

    public override int GetHashCode() => id.x ^ id.y << 2 ^ gemId;

    public object Clone() => new CardCollectionData(id, gemId, amount);
}
