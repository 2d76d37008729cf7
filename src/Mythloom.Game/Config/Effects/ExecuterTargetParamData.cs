namespace Mythloom.Game.Config;

/// <summary>The numbers of an effect step, whose meaning depends on the executer. Steps may share one object.</summary>
public sealed class ExecuterTargetParamData(List<float> parameters, string feedbackEntity)
{
    public readonly List<float> parameters = parameters;

    /// <summary>The name of a feedback among the numbers; empty if there is none.</summary>
    public readonly string feedbackEntity = feedbackEntity;

    public ExecuterTargetParamData() : this([0], "") { }

    /// <summary>Reads numbers of which the last may be the name of a feedback instead. A text of one piece is always a number.</summary>
    /// <param name="shape">What the numbers mean, so that members of enumerations can be named.</param>
    public static ExecuterTargetParamData FromString(string text, char separator, string shape = "n*")
    {
        EffectNumberReader reader = new(shape);
        string[] pieces = text.Split(separator);
        if (pieces.Length == 1) return new([reader.Read(text)], "");

        List<float> numbers = new(pieces.Length);
        foreach (string piece in pieces.AsSpan(..^1))
            if (piece != "") numbers.Add(reader.Read(piece));
        // Feedbacks begin with a small letter, members of enumerations with a capital.
        bool isFeedback = pieces[^1] is "" or [>= 'a' and <= 'z', ..];
        if (!isFeedback) numbers.Add(reader.Read(pieces[^1]));
        if (numbers.Count == 0) numbers.Add(0);
        return new(numbers, isFeedback ? pieces[^1] : "");
    }
}
