namespace Mythloom.Screens.Island;

/// <summary>How a region stands to the hero.</summary>
public enum RegionState
{
    /// <summary>Can be reached later.</summary>
    Ahead,

    /// <summary>Can be entered now.</summary>
    Open,

    Current,

    Passed,

    /// <summary>No road leads there any more.</summary>
    Missed,
}
