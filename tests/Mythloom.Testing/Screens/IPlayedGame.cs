namespace Mythloom.Tests.Screens;

/// <summary>A running game, with or without a window.</summary>
public interface IPlayedGame
{
    Host Stage { get; }

    /// <summary>The warnings and errors of its log.</summary>
    IEnumerable<string> Complaints { get; }
}
