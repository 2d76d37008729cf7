namespace Mythloom.Tests.Months;

/// <summary>A finished run on a map of the campaign.</summary>
/// <param name="Stage">The stage at which it ended.</param>
/// <param name="IsPaid">Whether the map paid a reward that it had not paid before.</param>
/// <param name="Level">The hero's level during the run, as it is stored.</param>
public sealed record MapAttempt(int Map, bool IsWon, int Stage, bool IsPaid, int Level);
