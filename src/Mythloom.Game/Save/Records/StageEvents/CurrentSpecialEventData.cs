namespace Mythloom.Game.Save;

/// <summary>The stories that branch, between the stages of a run.</summary>
public sealed class CurrentSpecialEventData : SaveRecord<CurrentSpecialEventData>
{
    /// <summary>What may still come.</summary>
    public List<SpecialEventData> currentPool = [];

    /// <summary>What is told now; empty in between.</summary>
    public List<SpecialEventData> activatingEvent = [];

    public SpecialEventState state;

    /// <summary>The choices made so far, in order.</summary>
    public int[] keyBranch = [];

    /// <summary>Each return to the story starts its chances from here again.</summary>
    public int seed;
}

/// <summary>Where a running story stands; 0 while there is none.</summary>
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

    /// <summary>Stages before it may happen.</summary>
    public int unlockCooldown;

    /// <summary>From then on, stages until it must happen. Below 0 it never must.</summary>
    public int forceExecuteIn;

    /// <summary>Another story brought it in.</summary>
    public bool isInserted;

    /// <summary>What a story says about <see cref="forceExecuteIn"/>. The room that has the stories joins when the game starts.</summary>
    [Joint]
    public static Func<string, int> ForceExecuteInOf { get; set; } = null!;

    /// <summary>The stories that ask to be in the pool of every endless run.</summary>
    [Joint]
    public static Func<IEnumerable<string>> OpeningKeys { get; set; } = null!;

    public static SpecialEventData FromConfig(string key, int cooldown) =>
        new() { key = key, unlockCooldown = cooldown, forceExecuteIn = ForceExecuteInOf(key) };

    /// <summary>What may happen in an endless run from its start.</summary>
    public static List<SpecialEventData> InitEndless() => [.. FirstKeys.Union(OpeningKeys()).Select(key => FromConfig(key, 1))];

    public SpecialEventData CloneObject() => Clone();
}
