namespace Mythloom.Game.Combat;

/// <summary>Identifies the step of a battle to which an effect or trigger belongs. Passed by value, so that changes do not affect the caller.</summary>
public struct ExecuteStepData
{
    /// <summary>The maximum depth of a chain of triggers.</summary>
    public const byte MAX_STEP = 10;

    /// <summary>A step that triggers no passives.</summary>
    public static readonly ExecuteStepData STOP = new() { step = MAX_STEP };

    /// <summary>0 if the step has no id yet.</summary>
    public uint id;

    /// <summary>The index of the repetition, for effects whose strength grows with each one.</summary>
    public int geometricSequenceStep;

    /// <summary>The first step of the chain.</summary>
    public uint sourceUid;

    /// <summary>The index in a list of steps.</summary>
    public uint miniStep;

    /// <summary>The depth in the chain of triggers.</summary>
    public byte step;

    /// <summary>Set when the effects of a passive have started a new sequence.</summary>
    public bool splited;

    /// <summary>The passive whose trigger caused this step, or 0.</summary>
    public int idSourcePassive;
}
