namespace Mythloom.Game.Config;

/// <summary>The shape of a dungeon.</summary>
public readonly struct DungeonLayout(int depthQuantity, int pathQuantity, List<WeightElement> roomQuantityPerDepth)
{
    public const int DEPTH_PER_SEGMENT = 5;
    public const int MAX_ROOM_PER_DEPTH = 3;

    /// <summary>The number of depths, including that of the boss.</summary>
    public readonly int depthQuantity = depthQuantity;

    /// <summary>The number of paths from the entrance to the boss.</summary>
    public readonly int pathQuantity = pathQuantity;

    /// <summary>How many rooms a depth may have, by weight.</summary>
    public readonly List<WeightElement> roomQuantityPerDepth = roomQuantityPerDepth;

    /// <summary>Reads "depths,paths,rooms~weight;rooms~weight".</summary>
    public static DungeonLayout FromString(string text)
    {
        Pieces parts = new(text, JsonConverter.FIELD_SEPARATOR);
        return new(parts.Whole(0), parts.Whole(1), JsonConverterWeightElement.Convert(parts.Text(2)));
    }

    public override string ToString() =>
        $"{depthQuantity},{pathQuantity},{string.Join(';', roomQuantityPerDepth.Select(rooms => $"{rooms.id}~{rooms.weight}"))}";

    public class JsonConverter() : EntryConverter<DungeonLayout>(FromString)
    {
        public const char FIELD_SEPARATOR = ',';

        protected override string Write(object value) => value.ToString()!;
    }
}
