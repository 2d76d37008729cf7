namespace Mythloom.Game.Save;

/// <summary>A stack of relics, quest items, battle buffs or world effects.</summary>
public sealed class WorldItemData : SaveRecord<WorldItemData>
{
    public int stack;
    public string key = "";

    public WorldItemData() { }

    public WorldItemData(string key, int stack)
    {
        this.key = key;
        this.stack = stack;
    }

    [UnusedByGame]
    public static WorldItemData operator +(WorldItemData a, WorldItemData b) => new(SameKey(a, b), a.stack + b.stack);

    [UnusedByGame]
    public static WorldItemData operator -(WorldItemData a, WorldItemData b) => new(SameKey(a, b), a.stack - b.stack);

    [UnusedByGame]
    public static WorldItemData operator *(WorldItemData item, int times) => new(item.key, item.stack * times);

    [UnusedByGame]
    public static WorldItemData operator /(WorldItemData item, int parts) =>
        parts == 0 ? throw new DivideByZeroException("mul cant be 0") : new(item.key, item.stack / parts);

    static string SameKey(WorldItemData a, WorldItemData b) => a.key == b.key ? a.key : throw new ArgumentException("Items must have the same id");
}
