using System.Globalization;

namespace Mythloom.Game.Config;

/// <summary>"kind~id~amount". An empty cell is the empty item.</summary>
public class JsonConverterItem : CellConverter
{
    protected override object Read(string text, Type type, Action<string> report) => text.Length == 0 ? default : Item.FromString(text);
}

/// <summary>"kind~id~amount;kind~id~amount".</summary>
public class JsonConverterItems : CellConverter
{
    protected override object Read(string text, Type type, Action<string> report) =>
        text.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(Item.FromString).ToList();
}

/// <summary>Groups of items, divided by "/". An item that can't be read ends its group.</summary>
public class JsonConverterNestedListItem : CellConverter
{
    protected override object Read(string text, Type type, Action<string> report) => text.Split('/').Select(group => Group(group, report)).ToList();

    static ListCollect<Item> Group(string text, Action<string> report)
    {
        ListCollect<Item> group = new();
        if (text.Length == 0) return group;
        foreach (string piece in text.Split(';'))
        {
            try
            {
                group.Add(Item.FromString(piece));
            }
            catch (Exception error) when (error is FormatException or OverflowException or IndexOutOfRangeException)
            {
                report($"\"{piece}\" is not an item; its group ends before it");
                break;
            }
        }
        return group;
    }
}

/// <summary>"hero~weight", "hero~shards~weight" or "kind~id~amount~weight~spread", divided by ";".</summary>
public class JsonConverterItemWeight : CellConverter
{
    protected override object Read(string text, Type type, Action<string> report) =>
        text.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(Entry).ToList();

    static ItemWeight Entry(string text)
    {
        string[] parts = text.Split('~');
        int Whole(int i) => int.Parse(parts[i], CultureInfo.InvariantCulture);
        float Weight(int i) => float.Parse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture);
        return parts.Length switch
        {
            2 => new(new(ItemType.Hero, Whole(0), 0), Weight(1), 0),
            3 => new(new(ItemType.Shard, Whole(0), Whole(1)), Weight(2), 0),
            _ => new(Item.FromParts(parts[0], parts[1], Whole(2)), Weight(3), parts.Length > 4 ? Whole(4) : 0),
        };
    }
}

/// <summary>"card~gem~amount": stacks of cards, divided by ";".</summary>
public class JsonConverterListCardCollection : CellConverter
{
    protected override object Read(string text, Type type, Action<string> report) =>
        text.Length == 0 ? new List<CardCollectionData>() : text.Split(';').Select(stack => CardCollectionData.FromString(stack.Split('~'))).ToList();
}
