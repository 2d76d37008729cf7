namespace Mythloom.Game.Save;

/// <summary>The branching stories between the stages of a run.</summary>
public sealed class CurrentSpecialEventData : SaveRecord<CurrentSpecialEventData>
{
    /// <summary>The stories that can still occur.</summary>
    public List<SpecialEventData> currentPool = [];

    /// <summary>The current story; empty between stories.</summary>
    public List<SpecialEventData> activatingEvent = [];

    public SpecialEventState state;

    /// <summary>The choices made so far, in order.</summary>
    public int[] keyBranch = [];

    /// <summary>The seed of the story's random numbers, used again each time the player returns to it.</summary>
    public int seed;
}

/// <summary>The state of a running story; 0 if there is none.</summary>
public enum SpecialEventState
{
    AdvancingDialogue = 1,
    HandlingAction = 2,
    Battling = 3,
}

public sealed class SpecialEventData : SaveRecord<SpecialEventData>
{
    static readonly string[] FirstKeys = ["er_robbery", "er_blacksmith_request", "er_medusa_request", "er_tezcat's_sacrificial_ritual"];

    public string key = "";

    /// <summary>Number of stages before it can occur.</summary>
    public int unlockCooldown;

    /// <summary>After that, the number of stages until it must occur. Below 0, it never has to.</summary>
    public int forceExecuteIn;

    /// <summary>Whether another story added it.</summary>
    public bool isInserted;

    /// <summary>The value for <see cref="forceExecuteIn"/> from a story's script. Set by the room of the stories.</summary>
    [Joint]
    public static Func<string, int> ForceExecuteInOf { get; set; } = null!;

    /// <summary>The stories that belong to the pool of every endless run.</summary>
    [Joint]
    public static Func<IEnumerable<string>> OpeningKeys { get; set; } = null!;

    public static SpecialEventData FromConfig(string key, int cooldown) =>
        new() { key = key, unlockCooldown = cooldown, forceExecuteIn = ForceExecuteInOf(key) };

    /// <summary>The stories that can occur in an endless run from its start.</summary>
    public static List<SpecialEventData> InitEndless() => [.. FirstKeys.Union(OpeningKeys()).Select(key => FromConfig(key, 1))];

    [UnusedByGame]
    public SpecialEventData CloneObject() => Clone();
}
