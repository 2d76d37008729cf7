using Mythloom.Game.Config;

namespace Mythloom.Game.Events;

/// <summary>Questions about the run that relics, curses and stories ask.</summary>
public static class WorldCondition
{
    /// <summary>Whether each kind of question is answered with yes, from its numbers.</summary>
    public static Dictionary<WorldConditionType, Func<IReadOnlyList<int>, bool>> Answers { get; } = [];

    public static bool GetConditionValue(SpecialEventConditionData condition)
    {
        if (Answers.TryGetValue(condition.type, out var answer)) return answer(condition.paramaters);
        Log.Error($"Nobody answers the question {condition.type}.");
        return false;
    }
}
