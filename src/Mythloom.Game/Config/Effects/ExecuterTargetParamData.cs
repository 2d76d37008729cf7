namespace Mythloom.Game.Config;

/// <summary>The numbers of an effect step, whose meaning depends on the executer. Steps may share one object.</summary>
public sealed class ExecuterTargetParamData(List<float> parameters, string feedbackEntity)
{
    public readonly List<float> parameters = parameters;

    /// <summary>The name of a feedback among the numbers; empty if there is none.</summary>
    public readonly string feedbackEntity = feedbackEntity;

    public ExecuterTargetParamData() : this([0], "")
    {
    }

    /// <summary>Reads numbers of which the last may be the name of a feedback instead. A text of one piece is always a number.</summary>
    public static ExecuterTargetParamData FromString(string text, char separator)
    {
        string[] pieces = text.Split(separator);
        if (pieces.Length == 1) return new([float.Parse(text)], "");

        List<float> numbers = [.. pieces[..^1].Where(piece => piece != "").Select(float.Parse)];
        bool endsInNumber = float.TryParse(pieces[^1], out float last);
        if (endsInNumber) numbers.Add(last);
        if (numbers.Count == 0) numbers.Add(0);
        return new(numbers, endsInNumber ? "" : pieces[^1]);
    }
}
