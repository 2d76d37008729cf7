namespace Mythloom.Game.Config;

/// <summary>A condition about the run, with its parameters.</summary>
public sealed class SpecialEventConditionData(WorldConditionType type, List<int> paramaters)
{
    public readonly WorldConditionType type = type;
    public readonly List<int> paramaters = paramaters;

    /// <summary>The relic or quest item for <see cref="WorldConditionType.HoldingWorldItem"/>.</summary>
    public string Key { get; init; } = "";

    /// <summary>Reads "type~number~number".</summary>
    public static SpecialEventConditionData FromString(string text)
    {
        int[] numbers = [.. text.Split('~').Select(int.Parse)];
        return new((WorldConditionType)numbers[0], [.. numbers[1..]]);
    }
}

public class JsonConvertSpecialEventConditionData() : EntriesConverter<SpecialEventConditionData>(SpecialEventConditionData.FromString);
