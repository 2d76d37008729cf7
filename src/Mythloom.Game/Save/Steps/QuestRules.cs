using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>Questions about quests that the save needs answered when it creates or checks them. Set by the room of the quests.</summary>
public static class QuestRules
{
    /// <summary>The key of the counter that a task measures; empty for none.</summary>
    [Joint]
    public static Func<ConfigTaskRecord, string> CounterKey { get; set; } = null!;

    /// <summary>Reads that counter from a collection. A missing one begins with the value that the game's state shows.</summary>
    [Joint]
    public static Func<Dictionary<string, int>, ConfigTaskRecord, int> ReadCounter { get; set; } = null!;

    /// <summary>Whether daily quests with this condition can be drawn.</summary>
    [Joint]
    public static Func<QuestConditionRecord, bool> IsMet { get; set; } = null!;
}
