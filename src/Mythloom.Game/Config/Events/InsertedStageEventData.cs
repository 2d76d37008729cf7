namespace Mythloom.Game.Config;

/// <summary>The events that are inserted as the first choices of a stage.</summary>
public sealed class InsertedStageEventData(int stage, List<StageInserted> listInsertedEvent)
{
    public readonly int stage = stage;
    public readonly List<StageInserted> listInsertedEvent = listInsertedEvent;

    [UnusedByGame]
    public InsertedStageEventData(int stage) : this(stage, []) { }

    /// <summary>Reads "stage~event|special,event".</summary>
    public static InsertedStageEventData FromString(string text)
    {
        Pieces parts = new(text, '~');
        return new(parts.Whole(0), [.. parts.Text(1).Split(',').Select(StageInserted.FromString)]);
    }
}

/// <summary>One inserted event. For a battle the special id is an enemy, 0 for any of its tier.</summary>
public readonly record struct StageInserted(StageEventType StageEventType, int SpeicalId)
{
    public static StageInserted FromString(string text)
    {
        Pieces parts = new(text, '|');
        return new((StageEventType)parts.Member(0, typeof(StageEventType)), parts.Whole(1, 0));
    }
}

public class InsertedStageEventDataConverter() : EntriesConverter<InsertedStageEventData>(InsertedStageEventData.FromString);
