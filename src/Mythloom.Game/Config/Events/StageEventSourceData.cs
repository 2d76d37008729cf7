namespace Mythloom.Game.Config;

/// <summary>An event that can occur at a stage, and how the weights change when one is chosen.</summary>
public sealed class StageEventSourceData
{
    public StageEventType eventType;
    public float initWeight;

    /// <summary>The weight that it loses when it is chosen, which is shared among the others.</summary>
    public float weightFactor;

    /// <summary>Its part when the weight lost by another event is shared.</summary>
    public float distributaryWeight;

    public StageEventSourceData() { }

    public StageEventSourceData(StageEventType eventType, float initWeight, float weightFactor, float distributaryWeight)
    {
        this.eventType = eventType;
        this.initWeight = initWeight;
        this.weightFactor = weightFactor;
        this.distributaryWeight = distributaryWeight;
    }

    /// <summary>Reads "event,weight,drop,share".</summary>
    public static StageEventSourceData FromString(string text)
    {
        Pieces parts = new(text, ',');
        return new((StageEventType)parts.Member(0, typeof(StageEventType)), parts.Decimal(1), parts.Decimal(2), parts.Decimal(3));
    }

    public static StageEventSourceData operator +(StageEventSourceData a, StageEventSourceData b) =>
        new(a.eventType, a.initWeight + b.initWeight, a.weightFactor + b.weightFactor, a.distributaryWeight + b.distributaryWeight);
}

public class JsonConvertStageEventSourceData() : EntriesConverter<StageEventSourceData>(StageEventSourceData.FromString, allowsGaps: false);
