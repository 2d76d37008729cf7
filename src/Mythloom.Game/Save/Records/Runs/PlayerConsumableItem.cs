using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>A stack of gems or of other consumables.</summary>
public sealed class PlayerConsumableItem : SaveRecord<PlayerConsumableItem>
{
    public ConsumableItemType type;
    public int id;
    public int stack;

    public PlayerConsumableItem() { }

    public PlayerConsumableItem(ConsumableItemType type, int id, int stack)
    {
        this.type = type;
        this.id = id;
        this.stack = stack;
    }

    public static PlayerConsumableItem AttachmentGem(int id, int amount) => new(ConsumableItemType.AttachmentGem, id, amount);

    [UnusedByGame]
    public static PlayerConsumableItem operator +(PlayerConsumableItem a, PlayerConsumableItem b) => a.OfSameKind(b, a.stack + b.stack);

    [UnusedByGame]
    public static PlayerConsumableItem operator -(PlayerConsumableItem a, PlayerConsumableItem b) => a.OfSameKind(b, a.stack - b.stack);

    [UnusedByGame]
    public static PlayerConsumableItem operator *(PlayerConsumableItem item, int times) => new(item.type, item.id, item.stack * times);

    [UnusedByGame]
    public static PlayerConsumableItem operator /(PlayerConsumableItem item, int parts) =>
        parts == 0 ? throw new DivideByZeroException("mul cant be 0") : new(item.type, item.id, item.stack / parts);

    PlayerConsumableItem OfSameKind(PlayerConsumableItem other, int stack)
    {
        if (type != other.type) throw new ArgumentException("Items must have the same type");
        if (id != other.id) throw new ArgumentException("Items must have the same id");
        return new(type, id, stack);
    }
}
