namespace Mythloom.Game.Config;

/// <summary>The source of the events for a range of stages.</summary>
public sealed class StageEventPool(int stageRange, int idSource)
{
    /// <summary>The first stage of the range.</summary>
    public readonly int stageRange = stageRange;
    [Refers(typeof(ConfigStageEventSource))] public readonly int idSource = idSource;

    /// <summary>Reads "firstStage~source".</summary>
    public static StageEventPool FromString(string text)
    {
        Pieces parts = new(text, '~');
        return new(parts.Whole(0), parts.Whole(1));
    }
}

public class JsonConverterStageEventPool() : EntriesConverter<StageEventPool>(StageEventPool.FromString);
