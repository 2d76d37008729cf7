namespace Mythloom.Game.Combat;

/// <summary>Which step of a battle an effect or a trigger belongs to. It travels by value: whoever changes it changes a copy.</summary>
public struct ExecuteStepData
{
    /// <summary>A chain of triggers that has come this deep goes no further.</summary>
    public const byte MAX_STEP = 10;

    /// <summary>Reaches no passive at all.</summary>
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

    /// <summary>Began anew for the effects of a passive.</summary>
    public bool splited;

    /// <summary>The passive whose trigger led here, or 0.</summary>
    public int idSourcePassive;
}
