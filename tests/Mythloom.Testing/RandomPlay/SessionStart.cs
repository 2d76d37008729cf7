namespace Mythloom.Tests.RandomPlay;

/// <summary>
/// Where random play starts. All but the first use an advanced save with every mode unlocked. Every second one has a run, so that a few sessions with
/// successive seeds are enough to find what goes wrong in runs.
/// </summary>
public enum SessionStart
{
    NewSave,
    Campaign,
    Rich,
    Endless,
    Poor,
    Dungeon,
    Veteran,
    EndlessGate,

    /// <summary>With heroes and dungeons that are refused for various reasons, and with tools for the quarry.</summary>
    Refused,

    /// <summary>In a run that the next hit ends.</summary>
    Losing,

    /// <summary>With a server, an account and external links.</summary>
    Online,

    /// <summary>At home, with a save from an earlier build and three runs.</summary>
    EarlierBuild,
}
