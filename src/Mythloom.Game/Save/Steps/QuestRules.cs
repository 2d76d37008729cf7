using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>What the save asks the quests while it makes or checks them. They join when the game starts.</summary>
public static class QuestRules
{
    /// <summary>The key of the counter that a task measures; empty for none.</summary>
    [Joint]
    public static Func<ConfigTaskRecord, string> CounterKey { get; set; } = null!;

    /// <summary>Reads that counter out of a collection. One that is missing begins with what the game already shows.</summary>
    [Joint]
    public static Func<Dictionary<string, int>, ConfigTaskRecord, int> ReadCounter { get; set; } = null!;

    /// <summary>Whether daily quests with this condition can be drawn.</summary>
    [Joint]
    public static Func<QuestConditionRecord, bool> IsMet { get; set; } = null!;
}
