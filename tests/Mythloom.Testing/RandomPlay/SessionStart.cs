namespace Mythloom.Tests.RandomPlay;

/// <summary>Where random play starts. All but the first use an advanced save with every mode unlocked.</summary>
public enum SessionStart
{
    NewSave,
    Rich,
    Poor,
    Veteran,

    /// <summary>This and the next four start in a run.</summary>
    Campaign,
    Dungeon,
    Endless,
    EndlessGate,

    /// <summary>The next hit ends the run.</summary>
    Losing,

    /// <summary>With heroes and dungeons that are refused for various reasons, and with tools for the quarry.</summary>
    Refused,

    /// <summary>With a server, an account and external links.</summary>
    Online,

    /// <summary>With a save from an earlier build.</summary>
    EarlierBuild,
}
