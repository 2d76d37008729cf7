using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>What the save asks the quests while it makes or checks them. They join when the game starts.</summary>
public static class QuestRules
{
    /// <summary>The key of the counter that a task measures; empty for none.</summary>
    public static Func<ConfigTaskRecord, string> CounterKey { get; set; } = _ => "";

    /// <summary>Reads that counter out of a collection. One that is missing begins with what the game already shows.</summary>
    public static Func<Dictionary<string, int>, ConfigTaskRecord, int> ReadCounter { get; set; } = (_, _) => 0;

    /// <summary>Whether daily quests with this condition can be drawn.</summary>
    public static Func<QuestConditionRecord, bool> IsMet { get; set; } = condition => condition.type == ConditionExecuteType.AutoPass;
}
