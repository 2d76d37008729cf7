namespace Mythloom.Game.Combat;

/// <summary>Which step of a battle an effect or a trigger belongs to. Passed by value, so that a change stays with the callee.</summary>
public struct ExecuteStepData
{
    /// <summary>The depth at which a chain of triggers is cut off.</summary>
    public const byte MAX_STEP = 10;

    /// <summary>Triggers no passives.</summary>
    public static readonly ExecuteStepData STOP = new() { step = MAX_STEP };

    /// <summary>0 while the step has no identity of its own.</summary>
    public uint id;

    /// <summary>The place within an effect that repeats with a growing strength.</summary>
    public int geometricSequenceStep;

    /// <summary>The step that began the chain.</summary>
    public uint sourceUid;

    /// <summary>The place within a list of steps.</summary>
    public uint miniStep;

    /// <summary>How many triggers led here.</summary>
    public byte step;

    /// <summary>Set when a passive's effects start a step sequence of their own.</summary>
    public bool splited;

    /// <summary>The passive whose trigger led here, or 0.</summary>
    public int idSourcePassive;
}
