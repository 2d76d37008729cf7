namespace Mythloom.Game.Config;

/// <summary>A condition about the run, with its parameters.</summary>
public sealed class SpecialEventConditionData(WorldConditionType type, List<int> paramaters)
{
    public readonly WorldConditionType type = type;
    public readonly List<int> paramaters = paramaters;

    /// <summary>The relic or quest item for <see cref="WorldConditionType.HoldingWorldItem"/>, which the hero must not have if there is a parameter 0.</summary>
    public string Key { get; init; } = "";

    /// <summary>Reads "type~number~number".</summary>
    public static SpecialEventConditionData FromString(string text)
    {
        Pieces parts = new(text, '~');
        return new((WorldConditionType)parts.Member(0, typeof(WorldConditionType)), [.. Enumerable.Range(1, parts.Count - 1).Select(i => parts.Whole(i))]);
    }
}

public class JsonConvertSpecialEventConditionData() : EntriesConverter<SpecialEventConditionData>(SpecialEventConditionData.FromString);
