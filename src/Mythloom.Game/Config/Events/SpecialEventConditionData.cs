namespace Mythloom.Game.Config;

/// <summary>A question about the run, with its numbers.</summary>
public sealed class SpecialEventConditionData(WorldConditionType type, List<int> paramaters)
{
    public readonly WorldConditionType type = type;
    public readonly List<int> paramaters = paramaters;

    /// <summary>Reads "type~number~number".</summary>
    public static SpecialEventConditionData FromString(string text)
    {
        int[] numbers = [.. text.Split('~').Select(int.Parse)];
        return new((WorldConditionType)numbers[0], [.. numbers[1..]]);
    }
}

/// <summary>Conditions joined by ";".</summary>
public class JsonConvertSpecialEventConditionData : CellConverter
{
    public override bool CanConvert(Type objectType) => objectType == typeof(SpecialEventConditionData);

    protected override object Read(string text, Type type, Action<string> report) =>
        text.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(SpecialEventConditionData.FromString).ToList();

    protected override string Write(object value) => throw new NotImplementedException();
}
