namespace Mythloom.Screens.Island;

/// <summary>The state of a region during a run.</summary>
public enum RegionState
{
    /// <summary>Can be reached later.</summary>
    Ahead,

    /// <summary>Can be entered now.</summary>
    Open,

    Current,

    Passed,

    /// <summary>Can no longer be reached.</summary>
    Missed,
}
