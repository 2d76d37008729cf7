namespace Mythloom.Tests.RandomPlay;

/// <summary>Where random play begins. All but the first have a grown save with every mode open.</summary>
public enum SessionStart
{
    NewSave,
    Rich,
    Poor,
    Veteran,

    /// <summary>In a run, as the next four.</summary>
    Campaign,
    Dungeon,
    Endless,
    EndlessGate,

    /// <summary>One blow before the end of a run.</summary>
    Losing,

    /// <summary>With heroes and doors that are refused for one reason or another, and with tools for the quarry.</summary>
    Refused,

    /// <summary>With a server, an account and outside links.</summary>
    Online,

    /// <summary>With the save of an earlier build.</summary>
    EarlierBuild,
}
